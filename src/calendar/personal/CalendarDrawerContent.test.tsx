import { fireEvent, render, screen } from '@testing-library/react-native';
import type { ComponentProps } from 'react';
import { Provider } from 'react-redux';
import { configureStore } from '../../app/store';
import { setAccount } from '../../main/session/sessionState';
import { ana } from '../../models/examples';
import { GroupCalendarMenuItem } from '../groups/groupCalendarMenuItem';
import { groupCalendarsLoaded } from '../groups/groupState';
import { CalendarDrawerContent } from './CalendarDrawerContent';

jest.mock('react-native-safe-area-context', () => ({ useSafeAreaInsets: () => ({ top: 0 }) }));
jest.mock('../../main/navigation/NavigationService', () => ({ openRoute: jest.fn() }));

type Props = ComponentProps<typeof CalendarDrawerContent>;

test('the calendar that is shown is marked, also where an account and a group have the same id', () => {
  const store = configureStore();
  store.dispatch(setAccount(ana));
  store.dispatch(groupCalendarsLoaded([new GroupCalendarMenuItem({ id: ana.id, label: 'Cardiology' })]));
  const menuBeside = (name: string) => {
    const drawer = { navigation: { closeDrawer: jest.fn() }, state: { index: 0, routes: [{ name }] } };
    return (
      <Provider store={store}>
        <CalendarDrawerContent {...(drawer as unknown as Props)} />
      </Provider>
    );
  };
  const expectMarked = (name: string) =>
    expect(screen.getAllByRole('button', { selected: true })).toEqual([screen.getByRole('button', { name })]);

  render(menuBeside('personalCalendarRoot'));
  expectMarked('My calendar');
  fireEvent.press(screen.getByRole('button', { name: 'Cardiology' }));
  screen.rerender(menuBeside('groupCalendarRoot'));
  expectMarked('Cardiology');
  // A link has led to a meeting.
  screen.rerender(menuBeside('personalCalendarRoot'));
  expectMarked('My calendar');
});
