import {
  areChangesWaiting,
  failureText,
  findMade,
  forgetChanges,
  isGone,
  Outdated,
  sendChange,
  sendWaitingChanges,
  tellUntilNextTry,
} from './changes';
import { signals } from './events';
import { Silence } from './send';

const mockNetwork = jest.fn(() => true);
jest.mock('../platform/network', () => ({ hasNetwork: () => mockNetwork() }));
const mockIsInView = jest.fn();
jest.mock('../navigation/watchView', () => ({ watchView: () => mockIsInView }));

const refused = { status: 403 };
const lost = new Error('Network request failed');
const send = jest.fn();
const look = jest.fn();
const change = () => sendChange('meeting 45: edit', send, look);
const told = (failure: unknown) => failureText(failure, 'It failed');
const toldOf = (asked: Promise<unknown>) => asked.then(() => 'made', told);

beforeEach(() => {
  jest.resetAllMocks();
  mockNetwork.mockReturnValue(true);
  forgetChanges();
});

test('a change whose answer got lost has been made: nobody hears of a failure', async () => {
  send.mockRejectedValueOnce(lost);
  look.mockResolvedValueOnce('found');
  expect(await change()).toBe('found');
  // The next one of that name is another change.
  send.mockResolvedValueOnce('answered');
  expect(await change()).toBe('answered');
  expect(look).toHaveBeenCalledTimes(1);
});

test.each([
  ['was refused', refused, true, 0],
  ['never arrived', lost, true, 2],
  ['never left the phone', lost, false, 0],
])('one that %s fails, and can be sent again', async (_, failure, hasNetwork, looks) => {
  mockNetwork.mockReturnValue(hasNetwork);
  send.mockRejectedValueOnce(failure);
  await expect(change()).rejects.toBe(failure);
  expect(told(failure)).toBe('It failed');
  send.mockResolvedValueOnce('answered');
  expect(await change()).toBe('answered');
  expect(look).toHaveBeenCalledTimes(looks);
});

test('what the service may still be at is in doubt, and looked for before it is sent again', async () => {
  send.mockRejectedValueOnce(new Silence());
  expect(await toldOf(change())).toMatch('No answer');
  look.mockResolvedValueOnce('found');
  expect(await change()).toBe('found');
  expect(send).toHaveBeenCalledTimes(1);
});

test.each([
  ['whose answer got lost is in doubt', lost, true, 'No answer'],
  ['that was refused fails', refused, true, 'It failed'],
  ['pressed without a network fails', lost, false, 'It failed'],
])('a change that nobody can look for %s, and can be sent again', async (_, failure, hasNetwork, text) => {
  mockNetwork.mockReturnValue(hasNetwork);
  send.mockRejectedValueOnce(failure).mockResolvedValueOnce('answered');
  const press = () => sendChange('account password: new', send);
  expect(await toldOf(press())).toMatch(text);
  expect(await press()).toBe('answered');
});

test('what was said of a failure goes with the next try, also in other words, and with nothing else', async () => {
  const takeBack = jest.fn();
  send.mockRejectedValueOnce(refused).mockResolvedValue('answered');
  await sendChange('message 45 answer: Hello', send).catch((failure) => tellUntilNextTry(failure, takeBack));
  await sendChange('message 46 answer: Hello', send);
  expect(takeBack).not.toHaveBeenCalled();
  await sendChange('message 45 answer: Hello Ana', send);
  await sendChange('message 45 answer: Hello Ana', send);
  expect(takeBack).toHaveBeenCalledTimes(1);
});

test('while nobody can look, it is neither called a failure nor sent again', async () => {
  send.mockRejectedValue(lost);
  look.mockRejectedValue({ status: 502 });
  for (let tries = 0; tries < 2; tries++) expect(await toldOf(change())).toMatch('No answer');
  expect(send).toHaveBeenCalledTimes(1);
  // How things were before only the first look knows.
  look.mockResolvedValueOnce('found');
  expect(await sendChange('meeting 45: edit', send, () => Promise.resolve(undefined))).toBe('found');
  expect(send).toHaveBeenCalledTimes(1);
});

test('what isn’t any more as the user has seen it is not sent, unless it was made before', async () => {
  const answer = () => sendChange('meeting 45: edit', send, look, () => Promise.reject(new Outdated()));
  expect(await toldOf(answer())).toMatch('changed');
  expect(send).not.toHaveBeenCalled();
  send.mockRejectedValueOnce(lost);
  look.mockRejectedValueOnce(lost).mockResolvedValueOnce('found');
  expect(await toldOf(change())).toMatch('No answer');
  expect(await answer()).toBe('found');
});

test('pressed twice it is one change, but not for whoever signs in next', async () => {
  send.mockReturnValueOnce(new Promise(() => {}));
  expect(change()).toBe(change());
  await new Promise(setImmediate);
  expect(send).toHaveBeenCalledTimes(1);
  forgetChanges();
  send.mockResolvedValueOnce('answered');
  expect(await change()).toBe('answered');
});

const [yes, no, other, both] = [
  'invitation 4: yes',
  'invitation 4: no',
  'invitation 5: no',
  'invitation 4,5: no',
] as const;

test.each([
  ['the contrary waits for its answer', [yes, no], [yes], [yes, no]],
  ['who wants it again after all is heard', [yes, no, yes], [yes], [yes, no, yes]],
  ['what concerns something else goes at once', [yes, other], [yes, other], [yes, other]],
  ['what concerns several things waits for each', [yes, both, other], [yes], [yes, both, other]],
])('while a change is under way, %s', async (_, pressed, atOnce, inTheEnd) => {
  const sent: string[] = [];
  const answers: (() => void)[] = [];
  for (const key of pressed) {
    sendChange(key, () => {
      sent.push(key);
      return new Promise<void>((resolve) => answers.push(resolve));
    });
  }
  await new Promise(setImmediate);
  expect(sent).toEqual(atOnce);
  for (const answer of answers) {
    answer();
    await new Promise(setImmediate);
  }
  expect(sent).toEqual(inTheEnd);
});

test('put away, the last wish goes at once, and once more when an earlier one has come after it', async () => {
  let now = '';
  let arrive = () => {};
  const sendLate = () =>
    new Promise<void>((resolve) => {
      arrive = () => {
        now = yes;
        resolve();
      };
    });
  const sendLast = async () => {
    now = no;
  };
  sendChange(yes, sendLate);
  const last = sendChange(no, sendLast, async () => now === no);
  sendWaitingChanges();
  await new Promise(setImmediate);
  expect(now).toBe(no);
  arrive();
  await last;
  expect(now).toBe(no);
});

test('what waits for its turn is never sent after a logout', async () => {
  sendChange(yes, () => new Promise(() => {}));
  sendChange(no, send);
  expect(areChangesWaiting()).toBe(true);
  forgetChanges();
  sendWaitingChanges();
  await new Promise(setImmediate);
  expect(send).not.toHaveBeenCalled();
});

test('a late request that a look has taken for done must not undo what is wanted next', async () => {
  let arrive = () => {};
  const late = new Promise<void>((resolve) => {
    arrive = resolve;
  });
  await sendChange(
    yes,
    () => Promise.reject(new Silence(late)),
    async () => true,
  );
  sendChange(no, send);
  await new Promise(setImmediate);
  expect(send).not.toHaveBeenCalled();
  arrive();
  await new Promise(setImmediate);
  expect(send).toHaveBeenCalledTimes(1);
});

test('what was made without an answer is found before something else is made of the same', async () => {
  look.mockResolvedValueOnce(undefined).mockResolvedValueOnce('found');
  await toldOf(sendChange(yes, () => Promise.reject(new Silence()), look));
  send.mockResolvedValueOnce('answered');
  const found: unknown[] = [];
  await sendChange(no, send, undefined, async () => found.push(await findMade('invitation 4')));
  expect(found).toEqual([['found']]);
  expect(await findMade('invitation 4')).toEqual([]);
});

test('one whose answer is late is only looked for and sent again when that has come', async () => {
  let arrive = () => {};
  const late = new Promise<void>((resolve) => {
    arrive = resolve;
  });
  send.mockRejectedValueOnce(new Silence(late));
  expect(await toldOf(change())).toMatch('No answer');
  const again = change();
  await new Promise(setImmediate);
  look.mockResolvedValueOnce('found');
  expect(look).toHaveBeenCalledTimes(1);
  arrive();
  expect(await again).toBe('found');
  expect(send).toHaveBeenCalledTimes(1);
});

test.each([
  ['stays as it is', true, 0],
  ['is loaded anew', false, 1],
])('when a late answer comes, what the user looks at %s where it was pressed: %p', async (_, isInView, loads) => {
  const load = jest.fn();
  const end = signals.on('outdated', load);
  mockIsInView.mockReturnValue(isInView);
  await toldOf(sendChange(yes, () => Promise.reject(new Silence(Promise.resolve('answered')))));
  await new Promise(setImmediate);
  end();
  expect(load).toHaveBeenCalledTimes(loads);
});

test('what was to go has gone when the service knows it no more, or as over', async () => {
  expect(await isGone(Promise.reject({ status: 404 }))).toBe(true);
  expect(await isGone(Promise.resolve({ holder: 2 }), ({ holder }) => holder !== 1)).toBe(true);
  expect(await isGone(Promise.resolve({ holder: 1 }))).toBe(false);
  await expect(isGone(Promise.reject(lost))).rejects.toBe(lost);
});
