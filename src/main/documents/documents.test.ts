/*
 * Follows files from the service to the screen and back: opening, downloading and uploading, with
 * the platform's file functions replaced by mocks. The mocks share two lists, one of the paths
 * that the phone holds and one of events in their order, and most expectations compare the events.
 * Both lists are renewed before each test.
 */
import { Attachment } from '../../models/attachment';
import { SnackBar } from '../components/overlays/SnackBar';
import { navigationContainer } from '../navigation/NavigationService';
import { files } from '../platform/files';
import { setupApiAndWebSocketUrl } from '../rest/environment';
import { DocumentAPI } from './DocumentAPI';
import { doesLocalFileExists, open } from './openAttachment';

const plan = new Attachment({ id: 7, name: 'plan.pdf', url: 'https://files.example/7' });
/**
 * The folder in the name is there to be removed: the upload test expects "door.jpg".
 */
const picture = { fileName: 'DCIM/door.jpg', type: 'image/jpeg', uri: 'file:///door.jpg' };

/** Paths that the phone holds, and what happened. */
let kept: string[];
let events: string[];
/**
 * Returns a callback, so that it can be handed over as beforeOpen or onDismiss and leaves its mark
 * only when called.
 */
const note = (event: string) => () => {
  events.push(event);
};

// The mocks read the variables when they are called, so a test may assign a new list to either and
// they will use it.
beforeEach(() => {
  kept = [];
  events = [];
  setupApiAndWebSocketUrl('localhost');
  jest.spyOn(files, 'exists').mockImplementation(async (path) => kept.includes(path));
  jest.spyOn(files, 'download').mockImplementation(async (address, path) => {
    events.push(`load ${address}`);
    kept.push(path);
  });
  jest.spyOn(files, 'open').mockImplementation(async (path) => {
    events.push(`show ${path}`);
  });
  jest.spyOn(SnackBar, 'show').mockImplementation(note('told') as never);
});
afterEach(() => jest.restoreAllMocks());

test('a file is downloaded once, and shown from the phone from then on', async () => {
  expect(await doesLocalFileExists(plan)).toBe(false);
  // Neither call finds the file, yet one download serves both, since they ask for the same path at
  // the same time.
  await Promise.all([open(plan), open(plan)]);
  expect(events).toEqual(['load https://files.example/7', 'show 7/plan.pdf', 'show 7/plan.pdf']);

  events = [];
  await open(plan, undefined, note('counted'), note('closed'));
  // open doesn't wait for the showing of a file that the phone already has, so the test lets
  // pending promises finish first.
  await new Promise(setImmediate);
  expect(events).toEqual(['counted', 'show 7/plan.pdf', 'closed']);
});

test.each([
  ['that cannot be downloaded', 'download'],
  ['that nothing on the phone can show', 'open'],
] as const)('a file %s says so, and its row is free again', async (_case, step) => {
  // Only the last two events are compared, because a file that fails at "open" has been loaded
  // before.
  jest.mocked(files[step]).mockRejectedValue(new Error());
  await open(plan, undefined, undefined, note('closed'));
  expect(events.slice(-2)).toEqual(['closed', 'told']);
});

test('a file stays closed when its opening could not be recorded', async () => {
  kept = ['7/plan.pdf'];
  // The callback rejects twice: before the file would be shown, and again after the message, where
  // the failure is swallowed.
  await open(plan, undefined, () => Promise.reject(), note('closed'));
  await new Promise(setImmediate);
  expect(events).toEqual(['closed', 'told']);
});

test.each(['comes', 'fails'])('who has left sees and hears nothing of a file that %s', async (outcome) => {
  let view = {};
  navigationContainer.current = { getCurrentRoute: () => view } as never;
  jest.mocked(files.download).mockImplementation(async () => {
    // A new object as the current route means that the view has changed while the file was
    // loading. Neither the callback before opening nor the message may follow, but onDismiss still
    // runs.
    view = {};
    if (outcome === 'fails') throw new Error();
  });
  await open(plan, undefined, note('counted'), note('closed'));
  // This was assigned and not spied on, so restoreAllMocks wouldn't put it back.
  navigationContainer.current = null;
  expect(events).toEqual(['closed']);
});

test('a file without a name cannot be opened', async () => {
  // The path is worked out before show and its try block, so this error reaches the caller, unlike
  // a failed download.
  await expect(open(new Attachment({ id: 7 }))).rejects.toThrow();
});

test('files are sent under their own names, and answered in their order', async () => {
  // Answers with the name it was sent, which shows both the cleaned name and the order.
  const upload = jest.spyOn(files, 'upload').mockImplementation(async (_address, _headers, _fields, { fileName }) => ({
    status: 201,
    body: JSON.stringify({ name: fileName }),
  }));
  expect(await DocumentAPI.storeAttachments('token', 101, [picture, { ...picture, fileName: 'b.jpg' }])).toEqual([
    { name: 'door.jpg' },
    { name: 'b.jpg' },
  ]);
  expect(upload.mock.calls[0]?.slice(0, 3)).toEqual([
    'http://localhost:3000/api/v2/accounts/101/attachments',
    { Authorization: 'Bearer token' },
    { preview: 'true' },
  ]);

  await DocumentAPI.storeAttachment('token', 101, picture, true);
  expect(upload.mock.lastCall?.[0]).toBe('http://localhost:3000/api/v2/public_attachments');
});

test('files go one after the other, and no further once nobody wants them', async () => {
  const begun: string[] = [];
  // Each upload puts its own resolve here, so the test decides when the current one ends.
  let finish = () => {};
  jest.spyOn(files, 'upload').mockImplementation((_address, _headers, _fields, { fileName }) => {
    begun.push(fileName);
    return new Promise((resolve) => {
      finish = () => resolve({ status: 201, body: '{}' });
    });
  });
  let isWanted = true;
  const list = ['a', 'b', 'c'].map((fileName) => ({ ...picture, fileName }));
  const stored = DocumentAPI.storeAttachments('token', 101, list, false, () => isWanted);
  await new Promise(setImmediate);
  expect(begun).toEqual(['a']);
  finish();
  await new Promise(setImmediate);
  expect(begun).toEqual(['a', 'b']);
  // The question is asked before each file: "b" is already under way and finishes, "c" never
  // begins.
  isWanted = false;
  finish();
  await stored;
  expect(begun).toEqual(['a', 'b']);
});

test('a refused upload fails instead of becoming an attachment', async () => {
  jest.spyOn(files, 'upload').mockResolvedValue({ status: 413, body: '{"error":"api.errors.invalid"}' });
  // What is thrown is a plain object with status and message, not an Error, so its status is
  // matched.
  await expect(DocumentAPI.storeAttachment('token', 101, picture)).rejects.toMatchObject({ status: 413 });
});
