/*
 * Checks how the support key is obtained and renewed, how picked pictures queue for upload, and
 * how attachments are parsed. Before each test the storage is emptied, a session token stored and
 * a user named, since asking for a key sends all of these. The hook tests keep promises open and
 * settle them by hand, to look at the state between two steps.
 */
import AsyncStorage from '@react-native-async-storage/async-storage';
import { act, renderHook } from '@testing-library/react-native';
import { ZendeskAPI } from '../main/platform/support';
import { storeToken } from '../main/storage/authStorage';
import { type Asked, playService } from '../main/testing/service';
import { getFileExtension, useAttachments } from './attachments';
import { CustomerSupportAttachment } from './customerSupportAttachment';
import { CustomerSupportComment } from './customerSupportComment';

// Jest lifts this call above the imports, so the modules imported there already get the web
// variant.
jest.mock('../main/storage/secrets', () => jest.requireActual('../main/storage/secrets.web'));

const service = playService();
beforeEach(async () => {
  await AsyncStorage.clear();
  await storeToken('session');
  ZendeskAPI.authentifyUser('ana@example.org', 'Ana Roy');
});

test('a key is asked for once, and once more when it has ended', async () => {
  let key = 0;
  service.answers = {
    'POST support/identity': () => ({ key: `key${++key}` }),
    'GET support/requests': ({ token }: { token?: string }) => (token === 'key1' ? 401 : []),
  };
  // Both calls share key1, and its 401 leads to a single renewal that they share too: two identity
  // requests, not four.
  await Promise.all([ZendeskAPI.fetchAllRequests(), ZendeskAPI.fetchAllRequests()]);
  expect(service.asked[0]).toMatchObject({ token: 'session', body: { email: 'ana@example.org', name: 'Ana Roy' } });
  expect(service.asked.filter(({ line }) => line.endsWith('identity'))).toHaveLength(2);
  // key2 is still held, so this call asks for no third one.
  await ZendeskAPI.fetchAllRequests();
  expect(key).toBe(2);
});

test('the support is told the address of today, which may have been confirmed since the login', async () => {
  service.answers = {
    'POST support/identity': ({ body }: Asked) => (body.email === 'ana@new.org' ? { key: 'key' } : 403),
    'GET api/v2.1/session': { account: { email: 'ana@new.org' } },
    'GET support/requests': [],
  };
  // The address named in beforeEach gets 403 here, so the list can arrive only after the session's
  // address has been read and tried.
  await expect(ZendeskAPI.fetchAllRequests()).resolves.toEqual([]);
});

test('what comes for somebody who has left reaches nobody', async () => {
  const answer = service.hold('POST support/identity');
  service.answers['GET support/requests'] = [{ id: '1' }];
  const former = ZendeskAPI.fetchAllRequests();
  ZendeskAPI.clearUser();
  ZendeskAPI.authentifyUser('ben@example.org', 'Ben Holt');
  // The first user's key arrives when another user is already set. The old call must reject
  // instead of going on to the list, which has an answer ready.
  answer({ key: 'ana' });
  await expect(former).rejects.toThrow();
});

// A given type wins over the file name. Without one the ending is lowercased, and both jpg and a
// missing ending give image/jpeg.
test.each([
  [{ type: 'image/webp', fileName: 'a.png' }, 'image/webp'],
  [{ type: '', fileName: 'a.PNG' }, 'image/png'],
  [{ type: '', fileName: 'a.JPG' }, 'image/jpeg'],
  [{ type: '', fileName: 'a' }, 'image/jpeg'],
])('%j is sent as %s', (picture, type) => {
  expect(getFileExtension(picture)).toBe(type);
});

test('a message waits for its picture from the moment it is picked', async () => {
  const { result } = renderHook(useAttachments);
  let leave = () => {};
  const picked = new Promise<undefined>((resolve) => {
    leave = () => resolve(undefined);
  });
  // The count goes up before the first await in add, so a synchronous act is enough to see it.
  act(() => void result.current.add(picked));
  expect(result.current.isUploading).toBe(true);
  // Resolving with undefined means that no picture was picked: nothing is uploaded, yet the count
  // returns to 0.
  await act(async () => leave());
  expect(result.current).toMatchObject({ isUploading: false, attachments: [] });
});

test('pictures go one after the other, also after one that failed, and none once the form has closed', async () => {
  // Holds one function per started upload, in order of start; calling it with an error makes that
  // upload fail.
  const ends: ((failure?: Error) => void)[] = [];
  const upload = jest.spyOn(ZendeskAPI, 'uploadAttachment').mockImplementation(
    (uploadToken) =>
      new Promise((resolve, reject) => {
        ends.push((failure) => (failure ? reject(failure) : resolve({ uploadToken })));
      }),
  );
  const { result, unmount } = renderHook(useAttachments);
  const add = (fileName: string) => void result.current.add(Promise.resolve({ fileName, uri: 'file:///1' } as never));
  // setImmediate fires after the pending promise steps, so the queue has moved as far as it can.
  const settle = () => act(() => new Promise(setImmediate));
  act(() => ['1', '2', '3'].forEach(add));
  await settle();
  expect(upload).toHaveBeenCalledTimes(1);
  // The rejection is caught inside add, so the second picture still starts. The count falls from 3
  // to 2, which keeps isUploading true.
  ends[0]?.(new Error());
  await settle();
  expect(upload).toHaveBeenCalledTimes(2);
  expect(result.current.isUploading).toBe(true);
  unmount();
  // The third picture now gets its turn, but isOpen is asked just before the upload and the form
  // has gone.
  ends[1]?.();
  await settle();
  expect(upload).toHaveBeenCalledTimes(2);
});

test('what was added since a message has arrived without an answer is left for another one', async () => {
  jest.spyOn(ZendeskAPI, 'uploadAttachment').mockImplementation(async (fileName) => ({ uploadToken: fileName }));
  const { result } = renderHook(useAttachments);
  const add = (fileName: string) =>
    act(() => result.current.add(Promise.resolve({ fileName, type: 'image/jpeg', uri: 'file:///1' } as never)));
  await add('Image1.jpg');
  // What looks for the message has begun with the first try.
  const { removeSent } = result.current;
  await add('Image2.jpg');
  const arrived = (...names: string[]) => [
    CustomerSupportComment.parse({ attachments: names.map((name) => ({ name })) }),
  ];
  // This older removeSent reads the list from the ref, so it also sees Image2.jpg and reports that
  // something is left.
  act(() => expect(removeSent(arrived('Image1.jpg'))).toBe(false));
  expect(result.current.join()).toEqual([{ uploadToken: 'Image2.jpg', attachment: undefined }]);
  act(() => expect(removeSent(arrived('Image1.jpg', 'Image2.jpg'))).toBe(true));
});

test('a picture takes its address from the upload, and a file of a message from itself', () => {
  const upload = { uploadToken: 'u', attachment: { contentUrl: 'https://support/1' } };
  const picture = { fileName: 'C:\\Image1.jpg', type: 'image/jpeg', uri: 'file:///1', fileSize: 9 };
  // The upload's contentUrl comes before the picture's own uri, and the path is cut from the name.
  expect(CustomerSupportAttachment.parse(picture, upload)).toMatchObject({
    name: 'Image1.jpg',
    contentType: 'image/jpeg',
    url: 'https://support/1',
    attachmentToken: 'u',
    rawAttachment: upload.attachment,
  });
  // Without an upload, url prefers the url key and uri the uri key; each falls back on the other.
  expect(CustomerSupportAttachment.parse({ attachmentId: '7', uri: 'a', url: 'b' })).toMatchObject({
    id: '7',
    url: 'b',
    uri: 'a',
  });
});
