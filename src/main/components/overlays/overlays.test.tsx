import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { DeviceEventEmitter, Text } from 'react-native';
import { SafeAreaInsetsContext, SafeAreaProvider } from 'react-native-safe-area-context';
import { closeMenus } from '../../navigation/menus';
import { useHardwareBack } from '../../navigation/useHardwareBack';
import { Alert, showAlert } from './Alert';
import { Backdrop } from './Backdrop';
import { BottomMenuDialog } from './BottomMenuDialog';
import { Dialog } from './Dialog';
import { dotsMenuOptions } from './DotsMenu';
import { closeOverlays, OverlayHost, showOverlay } from './OverlayHost';
import { SnackBar } from './SnackBar';

jest.useFakeTimers();
// The native driver is not there to keep the time of the animations.
jest.mock('../../platform/system', () => ({ ...jest.requireActual('../../platform/system'), useNativeDriver: false }));

jest.mock('@react-navigation/native', () => ({
  ...jest.requireActual('@react-navigation/native'),
  useIsFocused: () => true,
}));

const metrics = { frame: { x: 0, y: 0, width: 390, height: 844 }, insets: { top: 0, right: 0, bottom: 0, left: 0 } };
const pass = (milliseconds: number) => act(() => jest.advanceTimersByTimeAsync(milliseconds));
const press = async (text: string) => {
  fireEvent.press(screen.getByText(text));
  await pass(0);
};

beforeEach(() => {
  render(
    <SafeAreaProvider initialMetrics={metrics}>
      <OverlayHost>
        <Text>The screen</Text>
      </OverlayHost>
    </SafeAreaProvider>,
  );
});

afterEach(async () => {
  SnackBar.hide();
  await pass(1000);
});

describe('the snack bar', () => {
  const commit = jest.fn();
  const undo = jest.fn();
  const show = (text: string) =>
    SnackBar.show({
      text,
      hasButton: true,
      buttonText: 'Undo',
      buttonAction: undo,
      onHiddenByTimeAction: () => commit(text),
      duration: SnackBar.durations.LONG,
    });
  beforeEach(() => jest.clearAllMocks());

  test('commits when its time is over, and not before', async () => {
    act(() => void show('Archived'));
    await pass(5300);
    expect(commit).not.toHaveBeenCalled();
    await pass(300);
    expect(commit).toHaveBeenCalledWith('Archived');
    expect(screen.queryByText('Archived')).toBeNull();
  });

  test('never commits what was undone, tapped again or moved by the keyboard as it goes', async () => {
    act(() => void show('Archived'));
    await pass(100);
    await press('UNDO');
    await press('UNDO');
    act(() => DeviceEventEmitter.emit('keyboardDidShow', { endCoordinates: { screenY: 500 } }));
    await pass(10_000);
    expect(undo).toHaveBeenCalledTimes(1);
    expect(commit).not.toHaveBeenCalled();
    expect(screen.queryByText('Archived')).toBeNull();
  });

  test.each([
    ['while it waits', 3000],
    ['while it fades out', 5300],
  ])('gives its place to another %s, which has its full time', async (_when, moment) => {
    act(() => void show('First'));
    await pass(moment);
    act(() => void show('Second'));
    await pass(5000);
    expect(screen.getByText('Second')).toBeTruthy();
    await pass(1000);
    expect(commit.mock.calls).toEqual([['Second']]);
  });

  test('stays away once hidden', async () => {
    act(() => void show('First'));
    await pass(1000);
    act(SnackBar.hide);
    act(() => void show('Second'));
    await pass(4500);
    expect(screen.getByText('Second')).toBeTruthy();
    expect(commit).not.toHaveBeenCalled();
  });

  test('is over when everything above the screens goes', async () => {
    const bar = { text: 'Archived', hasButton: false };
    act(() => void SnackBar.show(bar));
    await pass(1000);
    act(closeOverlays);
    await pass(300);
    expect(screen.queryByText('Archived')).toBeNull();
    expect(SnackBar.isShown(bar)).toBe(false);
  });
});

describe('the dialog', () => {
  const onSubmit = jest.fn();
  const options = (...texts: string[]) => texts.map((text) => ({ text }));
  beforeEach(() => onSubmit.mockReset());
  afterEach(async () => {
    if (screen.queryByText('CANCEL')) await press('CANCEL');
  });

  test('with one option asks for a confirmation', async () => {
    const destroyMenuComponent = jest.fn();
    act(() => void Dialog.show({ buttons: options('Leave'), onSubmit, destroyMenuComponent }));
    await pass(300);
    await press('LEAVE');
    expect(onSubmit).toHaveBeenCalledWith({ text: 'Leave' });
    await pass(300);
    expect(destroyMenuComponent).toHaveBeenCalledTimes(1);
    expect(screen.queryByText('LEAVE')).toBeNull();
  });

  test('stays open when the submit fails, and takes no second tap while it runs', async () => {
    let fail = () => {};
    onSubmit.mockReturnValue(new Promise((_, reject) => (fail = () => reject(new Error('Refused')))));
    jest.spyOn(console, 'warn').mockImplementation();
    act(() => void Dialog.show({ buttons: options('Leave'), onSubmit }));
    await pass(300);
    await press('LEAVE');
    await press('LEAVE');
    expect(onSubmit).toHaveBeenCalledTimes(1);
    await act(async () => fail());
    await press('LEAVE');
    expect(onSubmit).toHaveBeenCalledTimes(2);
  });

  test('can’t be left while its work runs, whose end closes no other question', async () => {
    let end = () => {};
    onSubmit.mockReturnValue(new Promise<void>((resolve) => (end = resolve)));
    act(() => void Dialog.show({ buttons: options('Leave'), onSubmit }));
    await pass(300);
    await press('LEAVE');
    act(() => DeviceEventEmitter.emit('hardwareBackPress'));
    fireEvent.press(screen.getByTestId('outside', { includeHiddenElements: true }));
    await pass(300);
    expect(screen.getByText('LEAVE')).toBeTruthy();
    act(() => void Dialog.show({ buttons: options('Rename'), onSubmit }));
    await act(async () => end());
    await pass(300);
    expect(screen.getByText('RENAME')).toBeTruthy();
  });

  test('keeps of the selection what the new options still have', async () => {
    const before = { text: 'Bell', file: 'old' };
    const after = { text: 'Bell', file: 'new' };
    act(() => void Dialog.show({ buttons: [...options('None'), before], onSubmit }));
    await pass(300);
    await press('Bell');
    act(() => void Dialog.show({ buttons: [...options('None', 'Sonar'), after], onSubmit }));
    await press('SAVE');
    expect(onSubmit.mock.lastCall?.[0]).toBe(after);

    await pass(300);
    act(() => void Dialog.show({ buttons: options('None', 'Bell'), onSubmit }));
    await pass(300);
    await press('Bell');
    act(() => void Dialog.show({ buttons: options('Sonar', 'Magic'), onSubmit }));
    await press('SAVE');
    expect(onSubmit.mock.lastCall?.[0]).toEqual({ text: 'Sonar' });
  });

  test('gives several options in the order in which they were chosen', async () => {
    const preSelection = { text: 'Monday' };
    const buttons = options('Monday', 'Tuesday', 'Friday');
    act(() => void Dialog.show({ buttons, onSubmit, multipleSelection: true, preSelection }));
    await pass(300);
    await press('Friday');
    await press('Tuesday');
    await press('Friday');
    await press('Friday');
    await press('SAVE');
    expect(onSubmit).toHaveBeenCalledWith(options('Monday', 'Tuesday', 'Friday'));
  });

  test('with nothing selected submits nothing', async () => {
    act(() => void Dialog.show({ buttons: options('Monday', 'Friday'), onSubmit, multipleSelection: true }));
    await pass(300);
    await press('SAVE');
    await pass(300);
    expect(onSubmit).not.toHaveBeenCalled();
    expect(screen.getByText('SAVE')).toBeTruthy();
  });
});

test('the action of a menu runs when the menu has gone, and the menu leaves nothing behind', async () => {
  const events: string[] = [];
  const note = (event: string) => () => void events.push(event);
  act(() => {
    BottomMenuDialog.show({
      options: [{ title: 'Move', onPress: note('moved') }],
      onClose: note('closes'),
      destroyMenuComponent: note('gone'),
    });
  });
  await pass(300);
  await press('Move');
  expect(events).toEqual(['closes']);
  await pass(300);
  expect(events).toEqual(['closes', 'gone', 'moved']);
  expect(screen.queryByText('Move')).toBeNull();
});

test.each([
  ['everything', { onEdit: jest.fn(), onMove: jest.fn(), canDelete: true }, ['Edit', 'Delete', 'Move to', 'Cancel']],
  ['deleting only', { canDelete: true }, ['Delete', 'Cancel']],
  [
    'own options first',
    { customOptions: [{ title: 'Own' }], customOptionsFirst: true, onEdit: jest.fn(), canDelete: true },
    ['Own', 'Delete', 'Edit', 'Cancel'],
  ],
  ['own options', { customOptions: [{ title: 'Own' }], onEdit: jest.fn() }, ['Edit', 'Own', 'Cancel']],
])('a menu of dots with %s', (_name, props, titles) => {
  expect(dotsMenuOptions(props).map(({ title }) => title)).toEqual(titles);
});

test('an overlay that is leaving comes back with its new content', async () => {
  const gone = jest.fn();
  const overlay = await act(async () => showOverlay(<Text>Old</Text>, { modal: true }));
  await pass(300);
  act(() => overlay.close(gone));
  await pass(100);
  act(() => overlay.update(<Text>New</Text>));
  await pass(1000);
  expect(screen.getByText('New')).toBeTruthy();
  expect(gone).not.toHaveBeenCalled();
  act(() => overlay.close(gone));
  await pass(300);
  expect(gone).toHaveBeenCalledTimes(1);
});

test('what is asked goes when something else comes in front, what is told stays until it is read', async () => {
  act(() => void BottomMenuDialog.show({ title: 'Notify the guests?', options: [{ title: 'Notify' }] }));
  act(() => void Alert.ask('Delete this event?', [{ text: 'Delete' }]));
  act(() => void Alert.alert('Not saved'));
  await pass(300);
  act(closeMenus);
  await pass(300);
  expect([screen.queryByText('Notify'), screen.queryByText('Delete this event?')]).toEqual([null, null]);
  await press('OK');
});

test('what was closed with everything else can be shown again', async () => {
  act(() => void Dialog.show({ buttons: [{ text: 'Leave' }], onSubmit: jest.fn() }));
  act(() => void SnackBar.show({ text: 'Archived', hasButton: false }));
  await pass(300);
  act(closeOverlays);
  await pass(300);
  expect([screen.queryByText('LEAVE'), screen.queryByText('Archived')]).toEqual([null, null]);

  act(() => void Dialog.show({ buttons: [{ text: 'Stay' }], onSubmit: jest.fn() }));
  act(() => void SnackBar.show({ text: 'Welcome', hasButton: false }));
  await pass(300);
  expect(screen.getByText('Welcome')).toBeTruthy();
  await press('CANCEL');
  await pass(300);
  expect(screen.queryByText('STAY')).toBeNull();
});

test('screen readers reach only the highest dialog', async () => {
  const reached = (text: string) => screen.queryByText(text, { includeHiddenElements: false }) !== null;
  act(() => Alert.alert('First', [{ text: 'Yes' }]));
  act(() => Alert.alert('Second', [{ text: 'Yes again' }]));
  await pass(300);
  expect([reached('The screen'), reached('First'), reached('Second')]).toEqual([false, false, true]);
  await press('YES AGAIN');
  await pass(300);
  await press('YES');
  await pass(300);
  expect(reached('The screen')).toBe(true);
});

test('a sheet over the whole screen leaves the clock of the phone free, though its screen lies below it', async () => {
  const insets = { ...metrics.insets, top: 47 };
  render(
    <SafeAreaProvider initialMetrics={{ ...metrics, insets }}>
      <OverlayHost>
        <SafeAreaInsetsContext value={metrics.insets}>
          <Backdrop visible title="Voice message" content={null} onClose={() => {}} />
        </SafeAreaInsetsContext>
      </OverlayHost>
    </SafeAreaProvider>,
  );
  await pass(500);
  expect(JSON.stringify(screen.toJSON())).toContain('"paddingTop":47');
});

function LaterScreen({ onBack }: { onBack: () => boolean }) {
  useHardwareBack(onBack);
  return null;
}

test('the back button closes the highest dialog, and does not choose for the user', async () => {
  const answer = jest.fn();
  const leaveScreen = jest.fn(() => true);
  const pressBack = async () => {
    act(() => DeviceEventEmitter.emit('hardwareBackPress'));
    await pass(300);
  };

  act(() => showAlert({ message: 'Delete it?', buttons: [{ text: 'No', onPress: answer }, { text: 'Yes' }] }));
  act(() => showAlert({ message: 'It failed', buttons: [{ text: 'Fine', onPress: answer }] }));
  const later = await act(async () => showOverlay(<LaterScreen onBack={leaveScreen} />));
  await pass(300);
  await pressBack();
  expect(screen.queryByText('It failed')).toBeNull();
  await pressBack();
  expect(screen.queryByText('Delete it?')).toBeNull();
  expect([answer.mock.calls.length, leaveScreen.mock.calls.length]).toEqual([1, 0]);
  await pressBack();
  expect(leaveScreen).toHaveBeenCalledTimes(1);
  act(later.remove);
});
