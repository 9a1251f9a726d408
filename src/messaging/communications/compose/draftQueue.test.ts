import { forgetChanges, sendChange } from '../../../main/rest/changes';
import { DraftMessage } from './draftMessage';
import { DraftQueue } from './draftQueue';

type Fate = 'accepted' | 'refused' | 'request lost' | 'answer lost';

/** The service's side: what it holds, and what becomes of the requests to come. */
function playDrafts(fates: Iterator<Fate> = [][Symbol.iterator](), delay = () => 50) {
  const held = new Map<number, string>();
  const sent: string[] = [];
  const sentTexts = new Map<number, string>();
  const asked: string[] = [];
  const wait = () => new Promise((resolve) => setTimeout(resolve, delay()));

  const ask = async <Result>(name: string, work: () => Result): Promise<Result> => {
    asked.push(name);
    const fate = fates.next().value ?? 'accepted';
    await wait();
    if (fate === 'refused' || fate === 'request lost') throw new Error(fate);
    const result = work();
    await wait();
    if (fate === 'answer lost') throw new Error(fate);
    return result;
  };
  const draftOf = (id = 0) => {
    if (!held.has(id)) throw new Error('No draft any more');
    return id;
  };
  const create = (text: string) => {
    const id = held.size + sent.length + 1;
    held.set(id, text);
    return id;
  };
  return {
    held,
    sent,
    asked,
    requests: {
      create: ({ text }: DraftMessage) => ask(`create "${text}"`, () => create(text)),
      update: ({ id, text }: DraftMessage) =>
        ask(`update "${text}"`, () => held.has(id ?? 0) && !!held.set(id ?? 0, text)),
      send: ({ id, text }: DraftMessage, hasArrived: () => Promise<boolean>) => {
        const send = () => {
          held.delete(draftOf(id));
          sentTexts.set(id ?? 0, text);
          sent.push(text);
        };
        return sendChange(
          `message draft ${id} try ${asked.length}: send`,
          () => ask(`send "${text}"`, send),
          hasArrived,
        );
      },
      remove: (id: number) => ask('remove', () => held.delete(id)),
      fetch: (id: number) =>
        ask('fetch', () => (sentTexts.has(id) ? undefined : new DraftMessage({ id, text: held.get(draftOf(id)) }))),
      findSent: (id: number, tries: DraftMessage[]) =>
        ask('look', () => tries.findLast(({ text }) => text === sentTexts.get(id))),
    },
  };
}

const draft = (text: string) => new DraftMessage({ text });
const later = (milliseconds: number) => jest.advanceTimersByTimeAsync(milliseconds);
const fail = (...fates: Fate[]) => fates.values();

beforeEach(() => {
  jest.useFakeTimers();
  forgetChanges();
});
afterEach(() => jest.useRealTimers());

interface Case {
  name: string;
  fates?: Fate[];
  write: (queue: DraftQueue, held: Map<number, string>) => Promise<unknown>;
  asked: string[];
  held?: string[];
  sent?: string[];
}

const cases: Case[] = [
  {
    name: 'one save for each pause, and none while another is under way',
    async write(queue) {
      queue.change(draft('B'));
      await later(150);
      queue.change(draft('Be'));
      await later(220);
      queue.change(draft('Bed'));
      await later(1000);
    },
    asked: ['create ""', 'update "Be"', 'update "Bed"'],
    held: ['Bed'],
  },
  {
    name: 'what was refused is saved with the next change',
    fates: ['refused', 'request lost'],
    async write(queue) {
      await later(500);
      queue.change(draft('Bed'));
      await later(500);
      queue.change(draft('Bed 4'));
      await later(500);
    },
    asked: ['create ""', 'create "Bed"', 'create "Bed 4"'],
    held: ['Bed 4'],
  },
  {
    name: 'sending drops what is due, and nothing is saved after it',
    async write(queue) {
      queue.change(draft('Bed 4'));
      await queue.send();
      await later(1000);
    },
    asked: ['create ""', 'send "Bed 4"'],
    sent: ['Bed 4'],
  },
  {
    name: 'a refused message stays a draft, with all that stands in it',
    fates: ['accepted', 'refused'],
    async write(queue) {
      queue.change(draft('Bed 4'));
      await expect(queue.send()).rejects.toThrow();
      await later(1000);
    },
    asked: ['create ""', 'send "Bed 4"', 'look', 'look', 'update "Bed 4"'],
    held: ['Bed 4'],
  },
  {
    name: 'a message whose answer was lost isn’t sent again',
    fates: ['accepted', 'answer lost', 'request lost'],
    async write(queue) {
      queue.change(draft('Bed 4'));
      await expect(queue.send()).rejects.toThrow();
      await queue.send();
      await later(1000);
    },
    asked: ['create ""', 'send "Bed 4"', 'look', 'look'],
    sent: ['Bed 4'],
  },
  {
    name: 'what was typed and taken back after it doesn’t send it again either',
    fates: ['accepted', 'answer lost', 'request lost'],
    async write(queue) {
      queue.change(draft('Bed 4'));
      await expect(queue.send()).rejects.toThrow();
      await later(200);
      queue.change(draft('Bed 4 a'));
      queue.change(draft('Bed 4'));
      await queue.send();
    },
    asked: ['create ""', 'send "Bed 4"', 'look', 'look'],
    sent: ['Bed 4'],
  },
  {
    name: 'nobody is told of a failure when the message has arrived',
    fates: ['accepted', 'answer lost'],
    async write(queue) {
      queue.change(draft('Bed 4'));
      await queue.send();
    },
    asked: ['create ""', 'send "Bed 4"', 'look'],
    sent: ['Bed 4'],
  },
  {
    name: 'what is added after a send without an answer isn’t lost with it',
    fates: ['accepted', 'answer lost', 'request lost'],
    async write(queue) {
      queue.change(draft('Bed 4'));
      await expect(queue.send()).rejects.toThrow();
      await later(200);
      queue.change(draft('Bed 4 and 5'));
      await later(500);
    },
    asked: ['create ""', 'send "Bed 4"', 'look', 'look', 'create "Bed 4 and 5"'],
    held: ['Bed 4 and 5'],
    sent: ['Bed 4'],
  },
  {
    name: 'what was corrected after a send without an answer reaches the others too',
    fates: ['accepted', 'answer lost', 'request lost'],
    async write(queue) {
      queue.change(draft('Give 10 mg'));
      await expect(queue.send()).rejects.toThrow();
      queue.change(draft('Give 5 mg'));
      await queue.send();
    },
    asked: ['create ""', 'send "Give 10 mg"', 'look', 'look', 'create "Give 5 mg"', 'send "Give 5 mg"'],
    sent: ['Give 10 mg', 'Give 5 mg'],
  },
  {
    name: 'what is written in a draft that another device has deleted begins a new one',
    async write(queue, held) {
      await later(500);
      held.clear();
      queue.change(draft('Bed 4'));
      await later(1000);
    },
    asked: ['create ""', 'update "Bed 4"', 'create "Bed 4"'],
    held: ['Bed 4'],
  },
  {
    name: 'a message whose draft another device has deleted goes with the second try',
    async write(queue, held) {
      queue.change(draft('Bed 4'));
      await later(500);
      held.clear();
      await expect(queue.send()).rejects.toThrow();
      await queue.send();
    },
    asked: [
      'create ""',
      'update "Bed 4"',
      'send "Bed 4"',
      'look',
      'look',
      'update "Bed 4"',
      'create "Bed 4"',
      'look',
      'send "Bed 4"',
    ],
    sent: ['Bed 4'],
  },
  {
    name: 'an empty draft is deleted, also when its id comes after the form has gone',
    async write(queue) {
      queue.remove();
      await later(1000);
    },
    asked: ['create ""', 'remove'],
  },
  {
    name: 'what was written on another device is taken over, unless one writes on here',
    async write(queue, held) {
      await later(500);
      held.set(1, 'Bed 4 and 5');
      await queue.follow();
      queue.change(draft('Bed 4, 5 and 6'));
      await queue.follow();
      await later(500);
    },
    asked: ['create ""', 'fetch', 'update "Bed 4, 5 and 6"'],
    held: ['Bed 4, 5 and 6'],
  },
  {
    name: 'what was thrown away with its form isn’t saved later, also when it can’t be deleted',
    fates: ['accepted', 'refused'],
    async write(queue) {
      queue.change(draft('Bed 4'));
      queue.remove().catch(() => {});
      queue.stop();
      await later(1000);
    },
    asked: ['create ""', 'remove'],
    held: [''],
  },
];

test.each(cases)('$name', async ({ fates = [], write, asked, held = [], sent = [] }) => {
  const service = playDrafts(fail(...fates));
  const queue = new DraftQueue(service.requests, new DraftMessage(), () => {});
  queue.save().catch(() => {});
  await later(10);
  // Requests go on by the clock, which runs as long as somebody waits.
  let isDone = false;
  const writing = write(queue, service.held).finally(() => {
    isDone = true;
  });
  while (!isDone) await later(10);
  await writing;
  expect(service).toMatchObject({ asked, sent });
  expect([...service.held.values()]).toEqual(held);
});

test('while a save stands still those to come are one, and who leaves waits for ten seconds', async () => {
  const service = playDrafts(undefined, () => 60_000);
  const queue = new DraftQueue(service.requests, new DraftMessage(), () => {});
  queue.saveIfPossible();
  for (const text of ['B', 'Be', 'Bed']) {
    queue.change(draft(text));
    await later(300);
  }
  const answers: boolean[] = [];
  for (const _press of [1, 2]) {
    queue.saveSoon().then((isSaved) => answers.push(isSaved));
    expect(answers).toEqual([]);
    await later(5000);
  }
  expect(answers).toEqual([false, false]);
  await later(600_000);
  expect(service.asked).toEqual(['create "B"', 'update "Bed"']);
});

test('what was corrected and saved stays when the first try arrives after all', async () => {
  jest.useRealTimers();
  const service = playDrafts(fail('accepted', 'request lost', 'request lost'));
  const queue = new DraftQueue(service.requests, new DraftMessage(), () => {});
  await queue.save();
  queue.change(draft('Give 5 mg'));
  await expect(queue.send()).rejects.toThrow();
  queue.change(draft('Give 50 mg'));
  await queue.save();
  await service.requests.send(draft('Give 5 mg').set('id', 1), async () => false);
  expect(await queue.saveSoon()).toBe(true);
  expect([service.sent, [...service.held.values()]]).toEqual([['Give 5 mg'], ['Give 50 mg']]);
});

test('who leaves a saved draft doesn’t wait for what another device may have written', async () => {
  const service = playDrafts(undefined, () => 60_000);
  const queue = new DraftQueue(service.requests, new DraftMessage({ id: 2 }), () => {});
  queue.follow();
  const left = jest.fn();
  queue.saveSoon().then(left);
  await later(10);
  expect(left).toHaveBeenCalledWith(true);
});

test('what was thrown away and arrives late isn’t taken for news from another device', async () => {
  const service = playDrafts();
  const saved = new DraftMessage({ id: 3, text: 'Bed 4' });
  service.held.set(3, saved.text);
  const open = () => new DraftQueue(service.requests, saved, () => {});
  const left = open();
  left.change(draft('Bed 5'));
  await later(210);
  left.stop();
  const queue = open();
  await later(500);
  queue.follow();
  await later(500);
  expect([service.held.get(3), queue.draft.text]).toEqual(['Bed 5', 'Bed 4']);
  // What is written there from then on is.
  service.held.set(3, 'Bed 6');
  queue.follow();
  await later(500);
  expect(queue.draft.text).toBe('Bed 6');
});

test('whatever becomes of single requests, no text is lost and none is sent twice', async () => {
  for (let seed = 1; seed <= 300; seed++) {
    forgetChanges();
    let state = seed;
    const chance = () => {
      state = (state * 48_271) % 2_147_483_647;
      return state / 2_147_483_647;
    };
    let isDisturbed = true;
    let lostAnswers = 0;
    const fates = {
      next() {
        const others = ['refused', 'request lost', 'answer lost'] as const;
        const fate = isDisturbed && chance() < 0.4 ? others[Math.floor(chance() * 3)] : undefined;
        if (fate === 'answer lost') lostAnswers++;
        return { value: fate ?? ('accepted' as const), done: false as const };
      },
    };
    const service = playDrafts(fates, () => chance() * 300);
    let isSent = false;
    const queue = new DraftQueue(service.requests, new DraftMessage(), () => {
      isSent = true;
    });
    const end = async (work: Promise<unknown>) => {
      let isOver = false;
      const accepted = work.then(
        () => true,
        () => false,
      );
      accepted.finally(() => {
        isOver = true;
      });
      while (!isOver) await later(50);
      return accepted;
    };

    queue.save().catch(() => {});
    let text = '';
    for (let step = 0; step < 12 && !isSent; step++) {
      text += step;
      queue.change(draft(text));
      await later(chance() * 400);
      if (isSent || chance() > 0.2) continue;
      if (await end(queue.send())) isSent = true;
    }
    isDisturbed = false;
    if (!isSent) await end(queue.save());
    await later(2000);

    const outcome = {
      seed,
      asked: service.asked,
      sent: service.sent,
      kept: [...service.held.values(), ...service.sent],
    };
    expect(outcome).toMatchObject({ sent: [...new Set(service.sent)], kept: expect.arrayContaining([text]) });
    expect(service.held.size + service.sent.length).toBeLessThanOrEqual(1 + lostAnswers);
  }
});
