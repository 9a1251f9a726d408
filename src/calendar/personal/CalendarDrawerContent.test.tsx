import { act, fireEvent, render, screen } from '@testing-library/react-native';
import type { ComponentProps } from 'react';
import { Provider } from 'react-redux';
import { signals } from '../../main/rest/events';
import { playService, signedInStore } from '../../main/testing/service';
import { ana } from '../../models/examples';
import { GroupCalendarMenuItem } from '../groups/groupCalendarMenuItem';
import { groupCalendarsLoaded } from '../groups/groupState';
import { CalendarDrawerContent } from './CalendarDrawerContent';
import { menuFetched } from './calendarMenuState';

jest.mock('react-native-safe-area-context', () => ({ useSafeAreaInsets: () => ({ top: 0 }) }));
jest.mock('../../main/navigation/NavigationService', () => ({ openRoute: jest.fn() }));

type Props = ComponentProps<typeof CalendarDrawerContent>;
const service = playService();

const menuBeside = (name: string, store: ReturnType<typeof signedInStore>) => {
  const drawer = { navigation: { closeDrawer: jest.fn() }, state: { index: 0, routes: [{ name }] } };
  return (
    <Provider store={store}>
      <CalendarDrawerContent {...(drawer as unknown as Props)} />
    </Provider>
  );
};

test('groups that couldn’t be loaded come quietly as soon as there may be a better line', async () => {
  const line = `GET api/v2/accounts/${ana.id}/calendars`;
  service.answers = { [line]: 500 };
  render(menuBeside('personalCalendarRoot', signedInStore()));
  await screen.findByRole('button', { name: 'My calendar' });
  service.answers = { [line]: { schedule: [{ id: 11, label: 'Cardiology' }] } };
  act(() => signals.emit('outdated'));
  expect(screen.getByRole('button', { name: 'My calendar' })).toBeTruthy();
  expect(await screen.findByRole('button', { name: 'Cardiology' })).toBeTruthy();
});

test('the calendar that is shown is marked, also where an account and a group have the same id', () => {
  const store = signedInStore();
  store.dispatch(menuFetched());
  store.dispatch(groupCalendarsLoaded([new GroupCalendarMenuItem({ id: ana.id, label: 'Cardiology' })]));
  const expectMarked = (name: string) =>
    expect(screen.getAllByRole('button', { selected: true })).toEqual([screen.getByRole('button', { name })]);

  render(menuBeside('personalCalendarRoot', store));
  expectMarked('My calendar');
  fireEvent.press(screen.getByRole('button', { name: 'Cardiology' }));
  screen.rerender(menuBeside('groupCalendarRoot', store));
  expectMarked('Cardiology');
  // A link has led to a meeting.
  screen.rerender(menuBeside('personalCalendarRoot', store));
  expectMarked('My calendar');
});
