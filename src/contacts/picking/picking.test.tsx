import { NavigationContainer } from '@react-navigation/native';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import { ask } from '../../main/navigation/ask';
import { navigationContainer, setRootNavigator } from '../../main/navigation/NavigationService';
import { stack } from '../../main/navigation/navigators';
import type { ParamsOf } from '../../main/navigation/routes';
import { playService, signedInStore } from '../../main/testing/service';
import { ben, benJson, cardiologyJson, cleoJson, danJson } from '../../models/examples';
import PeoplePicker from './PeoplePicker';

const service = playService();
const root = stack({ messaging: () => null, PeoplePickerNavigator: stack({ peoplePicker: PeoplePicker }) });
const attendees = 'GET api/v2/event/attendees/search';

/** Ben's id is also that of a group and of a list. */
const others = {
  groups: [{ ...cardiologyJson, id: benJson.id }],
  distributionLists: [{ id: benJson.id, name: 'Journal club', accountsCount: 5 }],
};
const answer = (...accounts: object[]) => ({ accounts, totalAccounts: accounts.length, ...others });

async function open(params: Partial<ParamsOf<'peoplePicker'>> = {}) {
  setRootNavigator(root);
  render(
    <Provider store={signedInStore()}>
      <NavigationContainer ref={navigationContainer}>
        <root.Container />
      </NavigationContainer>
    </Provider>,
  );
  let picked: ReturnType<typeof ask<'peoplePicker'>> | undefined;
  act(() => {
    picked = ask('peoplePicker', { title: 'Guests', useEventAPI: true, ...params });
  });
  await screen.findByText('Ben Holt');
  return { picked };
}

/** Also behind another tab. */
const pick = (name: string) =>
  act(async () => fireEvent.press(screen.getAllByText(name, { includeHiddenElements: true }).at(-1) as never));
/** Nobody taps rows that have just come. */
const wait = (milliseconds: number) => act(() => new Promise((over) => setTimeout(over, milliseconds)));
const remove = (name: string) => act(async () => fireEvent.press(screen.getByLabelText(`Remove ${name}`)));
const type = (text: string) => fireEvent.changeText(screen.getByLabelText('Recipients'), text);
const lastQuery = () => service.asked.at(-1)?.query;
const canConfirm = () => !screen.getByRole('button', { name: 'Confirm' }).props.accessibilityState?.disabled;

beforeEach(() => {
  service.answers[attendees] = answer(benJson, cleoJson);
});

test('a pick makes a chip and takes only its own row away; the others of its id stay', async () => {
  const { picked } = await open();
  await pick('Ben Holt');
  expect(screen.getAllByText('Ben Holt')).toHaveLength(1);
  expect(lastQuery()).toMatchObject({ excluded_accounts: '2' });
  await pick('CARD');
  expect(lastQuery()).toMatchObject({ excluded_accounts: '2', excluded_groups: '2' });
  await remove('Ben Holt');
  expect(lastQuery()).not.toHaveProperty('excluded_accounts');
  await pick('Journal club');
  await act(async () => fireEvent.press(screen.getByText('Confirm')));
  expect(await picked).toMatchObject({ accounts: [], groups: [{ id: 2 }], lists: [{ id: 2 }] });
});

test('a pick calls off the search that waits, empties the field and shows the suggestions at once', async () => {
  await open();
  service.answers[attendees] = answer(danJson);
  type('dan');
  await screen.findByText('Dan Falk');
  expect(screen.queryByText('Cleo Diaz')).toBeNull();
  await wait(400);

  const release = service.hold(attendees);
  type('dan f');
  await pick('Dan Falk');
  expect(screen.getByText('Cleo Diaz')).toBeTruthy();
  expect(screen.getByLabelText('Recipients').props.value).toBe('');
  await act(async () => release(answer(benJson)));
  await wait(450);
  expect(service.asked.filter(({ query }) => query.query === 'dan f')).toEqual([]);
});

test('a failed search shows nobody else, and can be tried again', async () => {
  await open();
  service.answers[attendees] = 500;
  type('dan');
  await screen.findAllByText('Retry');
  expect(screen.queryByText('Ben Holt')).toBeNull();
  service.answers[attendees] = answer(danJson);
  fireEvent.press(screen.getAllByText('Retry')[0] as never);
  await screen.findByText('Dan Falk');

  service.answers[attendees] = 500;
  type('dani');
  await screen.findAllByText('Retry');
  type('');
  expect(screen.getByText('Ben Holt')).toBeTruthy();
});

test('only another choice can be confirmed, whatever its order', async () => {
  await open({ contacts: [ben] });
  expect(canConfirm()).toBe(false);
  await remove('Ben Holt');
  expect(canConfirm()).toBe(true);
  await pick('Ben Holt');
  expect(canConfirm()).toBe(false);
});

test('recipients of a message are searched among all that can be written to', async () => {
  service.answers['GET api/v2/search'] = {
    ...answer(benJson),
    distribution_lists: [{ id: 41, name: 'Journal club', allHasMessaging: false }],
  };
  await open({ useEventAPI: false, messagingContext: true });
  expect(lastQuery()).toMatchObject({ show_groups: 'true', include_current_user: 'true', page: '1' });
  await pick('Journal club');
  expect(canConfirm()).toBe(false);
});
