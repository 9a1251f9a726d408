import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import { configureStore } from '../../../app/store';
import { ana } from '../../../models/examples';
import { DocumentAPI } from '../../documents/DocumentAPI';
import * as asking from '../../navigation/ask';
import { permissions } from '../../platform/permissions';
import { photos } from '../../platform/photos';
import { validSession } from '../../session/authenticationState';
import { setAccount } from '../../session/sessionState';
import { SnackBar } from '../overlays/SnackBar';
import * as toasts from '../overlays/ToastMessage';
import { AddAttachmentsOptionsMenu } from './AddAttachmentsOptionsMenu';

jest.mock('../../navigation/ask');
jest.mock('../overlays/ToastMessage');

const picture = { fileName: 'door.jpeg', type: 'image/jpeg', uri: 'file:///door.jpeg', width: 4, height: 3 };
const pictures = [picture, { ...picture, fileName: 'bed.jpeg' }];
let received: (string | undefined)[];

async function press(openingType: 'camera' | 'gallery') {
  const store = configureStore();
  store.dispatch(setAccount(ana));
  store.dispatch(validSession('token'));
  const receive = (attachments: { name?: string }[]) => received.push(...attachments.map(({ name }) => name));
  const { unmount } = render(
    <Provider store={store}>
      <AddAttachmentsOptionsMenu openingType={openingType} addAttachments={receive} />
    </Provider>,
  );
  await act(async () => fireEvent.press(screen.getByTestId('attachmentButton')));
  return unmount;
}

beforeEach(() => {
  jest.clearAllMocks();
  received = [];
  jest.spyOn(permissions, 'statusOf').mockResolvedValue('granted');
  jest.spyOn(photos, 'pick').mockResolvedValue(pictures);
  jest.spyOn(SnackBar, 'show').mockReturnValue(undefined as never);
  jest.spyOn(DocumentAPI, 'storeAttachments').mockImplementation(async (_token, _account, list) => list);
});
afterEach(() => jest.restoreAllMocks());

test('the pictures picked are uploaded and handed over together, in their order', async () => {
  await press('gallery');
  expect(received).toEqual(['door.jpeg', 'bed.jpeg']);
});

test('leaving the picker uploads nothing and says so', async () => {
  jest.mocked(photos.pick).mockResolvedValue([]);
  await press('gallery');
  expect(DocumentAPI.storeAttachments).not.toHaveBeenCalled();
  expect(SnackBar.show).toHaveBeenCalledTimes(1);
});

test('a failed upload says so once, and hands over nothing', async () => {
  jest.mocked(DocumentAPI.storeAttachments).mockRejectedValue({ status: 500 });
  await press('gallery');
  expect(received).toEqual([]);
  expect(toasts.ToastMessage).toHaveBeenCalledTimes(1);
  expect(SnackBar.show).not.toHaveBeenCalled();
});

test('a form that has closed gets nothing, nor does the next one', async () => {
  let arrive = (_answers: object[]) => {};
  jest.mocked(DocumentAPI.storeAttachments).mockReturnValue(
    new Promise((resolve) => {
      arrive = resolve;
    }),
  );
  const close = await press('gallery');
  const isWanted = jest.mocked(DocumentAPI.storeAttachments).mock.lastCall?.[4];
  expect(isWanted?.()).toBe(true);
  close();
  expect(isWanted?.()).toBe(false);
  await act(async () => arrive(pictures));
  expect(received).toEqual([]);
});

test('the camera learns that its photo could not be uploaded, and may hand it over again', async () => {
  await press('camera');
  const handOver = jest.mocked(asking.ask).mock.lastCall?.[2] as (photo: typeof picture) => Promise<void>;

  jest.mocked(DocumentAPI.storeAttachments).mockRejectedValueOnce({ status: 500 });
  await act(() => expect(handOver(picture)).rejects.toEqual({ status: 500 }));
  expect(toasts.ToastMessage).toHaveBeenCalledTimes(1);

  await act(() => handOver(picture));
  expect(received).toEqual(['door.jpeg']);
});
