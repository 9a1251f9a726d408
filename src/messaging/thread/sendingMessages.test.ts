import AsyncStorage from '@react-native-async-storage/async-storage';
import { AppState } from 'react-native';
import { Alert } from '../../main/components/overlays/Alert';
import { SnackBar } from '../../main/components/overlays/SnackBar';
import { setCurrentScene } from '../../main/navigation/navigationState';
import { files } from '../../main/platform/files';
import { forgetChanges } from '../../main/rest/changes';
import { TERMS_REFUSED } from '../../main/rest/client';
import { signals } from '../../main/rest/events';
import { loggedOut, storeCleared, validSession } from '../../main/session/authenticationState';
import { loadFailedMessages } from '../../main/storage/failedMessages';
import { type Asked, playService, signedInStore } from '../../main/testing/service';
import { Attachment } from '../../models/attachment';
import { ana } from '../../models/examples';
import type { Json } from '../../models/record';
import { ConversationMessage } from '../conversations/conversationMessage';
import { messageJson, withBenJson } from '../examples';
import {
  getConversationMessages,
  getPendingActionsByConversationId,
  getShownMessages,
  messageAdded,
  resetConversationThreadState,
} from './conversationThreadState';
import { addFailedMessageToPendingAction, keepSending } from './outbox';
import {
  newHandshake,
  retryFailedMessages,
  retrySendingMessage,
  sendMessage,
  sendMessageWithFiles,
  sendWaiting,
} from './sendingMessages';
import { fetchConversationMessages, fetchMissedMessages, selectConversation } from './threadActions';
import { messageCame } from './threadNews';

const service = playService();
const POST = 'POST api/v2/conversations/7005';
const THREAD = 'GET api/v2/conversations/7005/thread';

let store: ReturnType<typeof signedInStore>;
beforeEach(async () => {
  await AsyncStorage.clear();
  store = signedInStore();
  store.dispatch(selectConversation(7005));
});

const stored = async () =>
  JSON.parse((await AsyncStorage.getItem('failedMessages')) ?? '[]').map(
    (record: { messageText: string }) => record.messageText,
  );
/** Until what was asked for is answered and stored. */
const settle = async () => {
  for (let turns = 0; turns < 20; turns++) await new Promise(setImmediate);
};
const pending = () =>
  getPendingActionsByConversationId(store.getState()).addMessage.map(
    ({ entity, status }) => `${entity?.text} ${status}`,
  );
/** The application ends and begins anew, for the same user. */
const restart = async (isNewLogin = false) => {
  store.dispatch(loggedOut());
  forgetChanges();
  store = signedInStore();
  // Nothing waits for what the former one has under way.
  store.dispatch(validSession(`token ${newHandshake()}`));
  store.dispatch(addFailedMessageToPendingAction(await loadFailedMessages(), isNewLogin));
  store.dispatch(selectConversation(7005));
};
const posted = () => service.asked.filter(({ line }) => line === POST).map(({ body }: Asked) => body);
const texts = () => posted().map(({ messageText }) => messageText);
const echo = (handshake: string, messageId = 1) => ({
  ...messageJson,
  authorAccountInfo: ana,
  accountId: ana.id,
  messageId,
  handshake,
});

test('each message has a handshake of its own, also within one millisecond', () => {
  jest.spyOn(Date, 'now').mockReturnValue(1_700_000_000_000);
  expect([newHandshake(ana), newHandshake(ana)]).toEqual(['loyw3v28-1', 'loyw3v29-1']);
});

test('a text shows at once, is kept until the service has it, and goes out without the blanks around it', async () => {
  const give = service.hold(POST);
  const sending = store.dispatch(sendMessage(7005, '  ok  ', 'urgent'));
  expect(pending()).toEqual(['  ok   sending']);
  await new Promise(setImmediate);
  expect(await stored()).toEqual(['  ok  ']);
  give({});
  expect(await sending).toBe(true);
  expect(await stored()).toEqual([]);
  expect(posted()).toMatchObject([{ messageText: 'ok', messageType: 'urgent', mentions: [] }]);
});

test('after a lost answer the message stands there once, and nothing is left to send', async () => {
  service.answers[POST] = 'lost';
  expect(await store.dispatch(sendMessage(7005, 'Hello'))).toBe(false);
  expect([pending(), await stored()]).toEqual([['Hello failure'], ['Hello']]);
  service.answers[THREAD] = [echo(posted()[0].handshake)];
  await store.dispatch(fetchConversationMessages(7005));
  await new Promise(setImmediate);
  expect([pending(), await stored()]).toEqual([[], []]);
  expect(getConversationMessages(store.getState())).toHaveLength(1);
});

const newTerms = () => Response.json({ error: TERMS_REFUSED }, { status: 403 });

test.each(['lost', 500, 503, 429, 408, 401, newTerms] as const)(
  'without an answer no text is overtaken: %p',
  async (answer) => {
    service.answers[POST] = answer;
    await Promise.all(['Give 10 mg', 'Stop'].map((text) => store.dispatch(sendMessage(7005, text))));
    expect(pending()).toEqual(['Stop failure', 'Give 10 mg failure']);
    service.answers[POST] = {};
    await store.dispatch(sendMessage(7005, 'Thanks'));
    expect(texts()).toEqual(['Give 10 mg', 'Give 10 mg', 'Stop', 'Thanks']);
    expect(posted()[1]).toEqual(posted()[0]);
    expect(await stored()).toEqual([]);
  },
);

test('what is refused stands aside until its thread opens, and until it is tapped once something later has gone', async () => {
  service.answers = { [POST]: ({ body }: Asked) => (body.messageText === 'Bad' ? 403 : {}), '*': withBenJson };
  expect(await store.dispatch(sendMessage(7005, 'Bad'))).toBe(false);
  await store.dispatch(retryFailedMessages(7005));
  expect(await store.dispatch(sendMessage(7005, 'Good'))).toBe(true);
  expect([texts(), await stored()]).toEqual([['Bad', 'Bad', 'Good'], ['Bad']]);
  await restart();
  await store.dispatch(retryFailedMessages(7005));
  expect(texts()).toHaveLength(3);
  for (const message of getShownMessages(store.getState())) await store.dispatch(retrySendingMessage(message));
  await store.dispatch(retryFailedMessages(7005));
  expect(texts().slice(3)).toEqual(['Bad']);
});

test('what was refused doesn’t follow what is under way when its thread opens again', async () => {
  service.answers[POST] = 403;
  await store.dispatch(sendMessage(7005, 'Give 10 mg'));
  const answer = service.hold(POST);
  const sending = store.dispatch(sendMessage(7005, 'Stop'));
  const opening = store.dispatch(retryFailedMessages(7005));
  service.answers[POST] = {};
  answer({});
  await Promise.all([sending, opening]);
  expect(texts()).toEqual(['Give 10 mg', 'Stop']);
});

test('what has waited for a new login goes by a tap alone, and new texts pass it', async () => {
  const ask = jest.spyOn(Alert, 'alert').mockImplementation();
  service.answers[POST] = 'lost';
  for (const text of ['One', 'Two']) await store.dispatch(sendMessage(7005, text));
  await restart(true);
  service.answers[POST] = {};
  service.asked = [];
  await store.dispatch(retryFailedMessages(7005));
  await store.dispatch(sendMessage(7005, 'New'));
  const [, , first] = getShownMessages(store.getState());
  if (first) await store.dispatch(retrySendingMessage(first));
  expect([texts(), await stored()]).toEqual([['New', 'One'], ['Two']]);
  expect(ask).toHaveBeenCalledTimes(1);
});

test('a text that the next shift would take for new waits for a tap, and its user is told', async () => {
  const ask = jest.spyOn(Alert, 'alert').mockImplementation();
  const answer = service.hold(POST);
  const sending = store.dispatch(sendMessage(7005, 'Give 10 mg now'));
  await settle();
  jest.spyOn(Date, 'now').mockReturnValue(Date.now() + 9 * 3_600_000);
  const comeBack = async () => {
    const end = store.dispatch(keepSending());
    await settle();
    end();
  };
  // The phone was put away in the midst of it.
  await comeBack();
  answer('lost');
  await sending;
  // There nobody would read it.
  const { currentState } = AppState;
  AppState.currentState = 'background';
  await comeBack();
  expect(ask).not.toHaveBeenCalled();
  AppState.currentState = currentState;
  await comeBack();
  expect([texts(), await stored()]).toEqual([['Give 10 mg now'], ['Give 10 mg now']]);
  // Who has tapped isn't asked again.
  service.answers[POST] = 'lost';
  for (const message of getShownMessages(store.getState())) await store.dispatch(retrySendingMessage(message));
  service.answers[POST] = {};
  await comeBack();
  expect([texts().length, await stored()]).toEqual([3, []]);
  expect(ask).toHaveBeenCalledTimes(1);
});

test('nor does a text go out that has waited so long behind another one', async () => {
  const answer = service.hold(POST);
  const sending = ['First', 'Give 10 mg now'].map((text) => store.dispatch(sendMessage(7005, text)));
  await settle();
  jest.spyOn(Date, 'now').mockReturnValue(Date.now() + 9 * 3_600_000);
  service.answers[POST] = {};
  answer({});
  await Promise.all(sending);
  expect([texts(), await stored()]).toEqual([['First'], ['Give 10 mg now']]);
});

test('a text on which the service always breaks holds up the next one for ten minutes', async () => {
  service.answers = { [POST]: ({ body }: Asked) => (body.messageText === 'Bad' ? 500 : {}), '*': withBenJson };
  let now = Date.now();
  jest.spyOn(Date, 'now').mockImplementation(() => now);
  await store.dispatch(sendMessage(7005, 'Bad'));
  // Each text that is written asks for a try of its own.
  await store.dispatch(sendMessage(7005, 'Good'));
  for (let minute = 1; minute < 9; minute++) {
    now += 60_000;
    await store.dispatch(sendWaiting(7005));
  }
  expect(texts()).not.toContain('Good');
  now += 60_000;
  await store.dispatch(sendWaiting(7005));
  expect([texts().at(-1), await stored()]).toEqual(['Good', ['Bad']]);
});

test('what was written offline goes out once each, in its order and as it was, also by a new start', async () => {
  service.answers[POST] = 'lost';
  for (const text of ['One', 'Two', 'Three']) await store.dispatch(sendMessage(7005, text, 'urgent'));
  const [first] = posted();
  await restart();
  expect(pending()).toEqual(['Three failure', 'Two failure', 'One failure']);
  service.answers[POST] = {};
  service.asked = [];
  await Promise.all([store.dispatch(retryFailedMessages(7005)), store.dispatch(retryFailedMessages(7005))]);
  expect([texts(), posted()[0], await stored()]).toEqual([['One', 'Two', 'Three'], first, []]);
});

/** The same numbers below a limit for the same seed. */
const diceOf = (seed: number) => (limit: number) => {
  seed = (seed * 48_271) % 2_147_483_647;
  return seed % limit;
};

test.each(Array.from({ length: 20 }, (_, index) => 1000 + index))(
  'whatever happens on the way, texts arrive once and in their order: seed %i',
  async (seed) => {
    const roll = diceOf(seed);
    const pass = async (turns: number) => {
      for (let turn = 0; turn < turns; turn++) await new Promise(setImmediate);
    };
    const arrived = new Map<string, string>();
    let isBad = true;
    const arrive = ({ handshake, messageText }: Json) => {
      arrived.set(handshake, messageText);
      if (roll(2)) store.dispatch(messageCame(7005, ConversationMessage.parse(echo(handshake, arrived.size))));
    };
    service.answers[POST] = async ({ body }: Asked) => {
      await pass(roll(10));
      const failure = (['lost', 503, 429, 401] as const)[roll(4)];
      if (isBad && roll(2)) return failure;
      arrive(body);
      await pass(roll(10));
      return isBad && roll(2) ? failure : {};
    };
    const written: string[] = [];
    const write = () => {
      written.push(`${written.length}`);
      store.dispatch(sendMessage(7005, written.at(-1) ?? ''));
    };
    const open = () => {
      store.dispatch(selectConversation(7005));
      store.dispatch(retryFailedMessages(7005));
    };
    const events = [write, write, open, () => store.dispatch(resetConversationThreadState()), () => restart()];
    for (let step = 0; step < 30; step++) {
      await events[roll(events.length)]?.();
      await pass(roll(10));
    }
    isBad = false;
    await store.dispatch(retryFailedMessages(7005));
    expect([[...arrived.values()], await stored()]).toEqual([written, []]);
  },
);

test('the next user’s texts don’t wait for the former one’s, and those that wait go no more', async () => {
  const give = service.hold(POST);
  const former = ['One', 'Two'].map((text) => store.dispatch(sendMessage(7005, text)));
  await settle();
  for (const change of [loggedOut(), storeCleared(), validSession('next')]) store.dispatch(change);
  await store.dispatch(sendMessage(7005, 'Mine'));
  give({});
  await Promise.all(former);
  expect(texts()).toEqual(['One', 'Mine']);
});

describe('what was handed over with files', () => {
  const message = {
    handshake: 'h-1',
    messageText: 'Look',
    attachments: [Attachment.parse({ id: 5, name: 'wound.png' })],
  };
  const recording = {
    handshake: '17.mp4',
    messageText: '',
    attachments: [Attachment.parse({ name: '17.mp4', contentType: 'mp4', url: 'file:///17', duration: 2000 })],
  };
  /** The thread is opened again. */
  const reopen = () => {
    store.dispatch(resetConversationThreadState());
    store.dispatch(selectConversation(7005));
  };

  test('stays in its field when it is refused, and waits in the thread once that has closed', async () => {
    service.answers[POST] = 500;
    await expect(store.dispatch(sendMessageWithFiles(7005, message))).rejects.toMatchObject({ status: 500 });
    expect(pending()).toEqual([]);
    reopen();
    expect(pending()).toEqual(['Look failure']);
    service.answers[POST] = {};
    await store.dispatch(retryFailedMessages(7005));
    expect(posted()).toEqual([posted()[0], posted()[0]]);
    expect(posted()[0]).toMatchObject({ messageText: 'Look', attachmentIds: [5], handshake: 'h-1' });
    expect(await stored()).toEqual([]);
  });

  test('is known by the name of its file when it is a recording, also when its answer was lost', async () => {
    const upload = jest.spyOn(files, 'upload').mockRejectedValue(new TypeError('Network request failed'));
    jest.spyOn(files, 'discard').mockImplementation();
    const hasFile = jest.spyOn(files, 'sizeOf').mockResolvedValue(1000);
    service.answers[THREAD] = 500;
    await expect(store.dispatch(sendMessageWithFiles(7005, recording))).rejects.toThrow();
    await restart();
    expect(pending()).toHaveLength(1);
    service.answers[THREAD] = [{ ...echo('', 3), attachments: [{ id: 6, name: '17.mp4' }] }];
    await store.dispatch(retryFailedMessages(7005));
    expect([upload.mock.calls.length, await stored()]).toEqual([1, []]);
    await store.dispatch(fetchConversationMessages(7005));
    expect(pending()).toEqual([]);

    upload.mockResolvedValue({ status: 403, body: '' });
    const refused = store.dispatch(sendMessageWithFiles(7005, { ...recording, handshake: '18.mp4' }));
    await expect(refused).rejects.toMatchObject({ status: 403 });
    hasFile.mockResolvedValue(0);
    reopen();
    await store.dispatch(retryFailedMessages(7005));
    expect([pending(), await stored()]).toEqual([[], []]);
  });

  test('lets a text pass when it is a recording that has broken in three minutes', async () => {
    jest.spyOn(files, 'upload').mockRejectedValue(new TypeError('Network request failed'));
    jest.spyOn(files, 'sizeOf').mockResolvedValue(1000);
    let now = Date.now();
    jest.spyOn(Date, 'now').mockImplementation(() => now);
    service.answers = { [THREAD]: [], '*': withBenJson };
    await expect(store.dispatch(sendMessageWithFiles(7005, recording))).rejects.toThrow();
    reopen();
    await store.dispatch(sendMessage(7005, 'Stop'));
    for (let minute = 1; minute < 3; minute++) {
      expect(texts()).toEqual([]);
      now += 60_000;
      await store.dispatch(sendWaiting(7005));
    }
    expect([texts(), pending()]).toEqual([['Stop'], ['Stop complete', ' failure']]);
  });

  test('is looked for with the renewed token before a recording is sent again', async () => {
    const upload = jest.spyOn(files, 'upload').mockResolvedValue({ status: 500, body: '' });
    jest.spyOn(files, 'discard').mockImplementation();
    const found = [{ ...echo('', 3), attachments: [{ id: 6, name: '17.mp4' }] }];
    service.answers[THREAD] = ({ token }: Asked) => (token === 'renewed' ? found : 401);
    await expect(store.dispatch(sendMessageWithFiles(7005, recording))).rejects.toThrow();
    store.dispatch(validSession('renewed'));
    await store.dispatch(sendMessageWithFiles(7005, recording));
    expect(upload).toHaveBeenCalledTimes(1);
  });
});

describe('what hasn’t been sent when one looks elsewhere', () => {
  const CONVERSATION = 'GET api/v2/conversations/7005';
  let tell: jest.SpyInstance;
  let end: () => void;
  beforeEach(() => {
    tell = jest.spyOn(SnackBar, 'show').mockImplementation();
    service.answers[CONVERSATION] = withBenJson;
    store.dispatch(setCurrentScene('conversationThread'));
  });
  afterEach(() => {
    jest.useRealTimers();
    end();
  });
  const lookElsewhere = async () => {
    store.dispatch(resetConversationThreadState());
    end = store.dispatch(keepSending());
    await settle();
  };
  const outdate = () => {
    signals.emit('outdated');
    return settle();
  };

  test.each([
    ['lost', 'It will be sent as soon as possible.'],
    [403, 'Oops'],
  ] as const)('is told of when its try ends after one has left: %s', async (answer, told) => {
    service.answers[POST] = answer;
    end = store.dispatch(keepSending());
    store.dispatch(setCurrentScene('calendar'));
    for (const text of ['One', 'Two']) await store.dispatch(sendMessage(7005, text));
    const call = [expect.objectContaining({ text: expect.stringContaining(told) })];
    expect(tell.mock.calls).toEqual([call, call]);
  });

  test('goes out after a minute when nobody has noticed a break', async () => {
    jest.useFakeTimers({ doNotFake: ['setImmediate', 'nextTick'] });
    service.answers[POST] = 'lost';
    await store.dispatch(sendMessage(7005, 'Hello'));
    await lookElsewhere();
    service.answers[POST] = {};
    jest.advanceTimersByTime(60_000);
    await settle();
    expect(await stored()).toEqual([]);
  });

  test('goes out as soon as it gets through, in its order and as it was', async () => {
    service.answers[POST] = 'lost';
    await Promise.all(['One', 'Two'].map((text) => store.dispatch(sendMessage(7005, text))));
    const [first] = posted();
    await lookElsewhere();
    service.answers[POST] = {};
    service.asked = [];
    await outdate();
    await outdate();
    expect([texts(), posted()[0], await stored()]).toEqual([['One', 'Two'], first, []]);
    expect(tell).not.toHaveBeenCalled();
  });

  test.each([
    ['waits in its thread', withBenJson, ['Hello']],
    ['goes with a thread that can’t be opened any more', 403, []],
  ])('is asked and told of once when it is refused, and %s', async (_case, conversation, left) => {
    service.answers[POST] = 'lost';
    await store.dispatch(sendMessage(7005, 'Hello'));
    Object.assign(service.answers, { [POST]: 403, [CONVERSATION]: conversation });
    service.asked = [];
    await lookElsewhere();
    await outdate();
    expect([posted().length, tell.mock.calls.length, await stored()]).toEqual([1, 1, left]);
  });

  test('stays in an open thread that can’t be opened any more', async () => {
    Object.assign(service.answers, { [POST]: 403, [CONVERSATION]: 403 });
    await store.dispatch(sendMessage(7005, 'Hello'));
    await new Promise(setImmediate);
    expect([pending(), await stored()]).toEqual([['Hello failure'], ['Hello']]);
  });

  test('stays where it is while it stands in the field of an open thread', async () => {
    service.answers[POST] = 'lost';
    end = store.dispatch(keepSending());
    const message = { handshake: 'h-1', messageText: 'Look', attachments: [Attachment.parse({ id: 5 })] };
    await expect(store.dispatch(sendMessageWithFiles(7005, message))).rejects.toThrow();
    await outdate();
    expect([posted().length, await stored()]).toEqual([1, ['Look']]);
  });
});

test('a retry of what has gone does nothing', async () => {
  await store.dispatch(retrySendingMessage(ConversationMessage.parse({ conversationId: 7005, handshake: 'gone-1' })));
  expect(service.asked).toEqual([]);
});

describe('what was written during a break', () => {
  const all = Array.from({ length: 160 }, (_, index) => echo(`${index}-1`, index + 1)).reverse();
  const answer = (messages: object[]) => {
    service.answers[THREAD] = ({ query }: { query: Record<string, unknown> }) =>
      messages.slice((Number(query.page) - 1) * 50, Number(query.page) * 50);
  };
  const ids = () => getConversationMessages(store.getState()).map(({ id }) => id);
  const newest = (count: number) => all.slice(0, count).map(({ messageId }) => messageId);

  beforeEach(async () => {
    answer(all.slice(60));
    await store.dispatch(fetchConversationMessages(7005));
    service.asked = [];
  });
  afterEach(() => jest.useRealTimers());

  test('is loaded until it meets what is held', async () => {
    answer(all);
    await store.dispatch(fetchMissedMessages(7005));
    expect(ids()).toEqual(newest(110));
    expect(service.asked.map(({ query }) => query.page)).toEqual(['1', '2']);
  });

  test('is asked for again after a failure, whatever has been told meanwhile, until the thread closes', async () => {
    jest.useFakeTimers();
    service.answers[THREAD] = 500;
    const loading = store.dispatch(fetchMissedMessages(7005));
    await jest.advanceTimersByTimeAsync(1000);
    store.dispatch(messageAdded(ConversationMessage.parse(all[0] ?? {})));
    answer(all);
    await jest.advanceTimersByTimeAsync(10_000);
    await loading;
    expect(ids()).toEqual(newest(110));

    service.answers[THREAD] = 500;
    const closing = store.dispatch(fetchMissedMessages(7005));
    store.dispatch(resetConversationThreadState());
    service.asked = [];
    await jest.advanceTimersByTimeAsync(20_000);
    await closing;
    expect(service.asked).toEqual([]);
  });
});

test('answers for a conversation that was left are dropped', async () => {
  const give = service.hold(THREAD);
  const loading = store.dispatch(fetchConversationMessages(7005));
  store.dispatch(selectConversation(7006));
  give([echo('a-1')]);
  await loading;
  expect(getConversationMessages(store.getState())).toEqual([]);
});
