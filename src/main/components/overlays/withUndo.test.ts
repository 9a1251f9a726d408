import type { UnknownAction } from '@reduxjs/toolkit';
import type { AppDispatch } from '../../../app/store';
import { signedInStore } from '../../testing/service';
import { SnackBar } from './SnackBar';
import { withUndo } from './withUndo';

/** What the service was asked, what it refuses, and what the store was told. */
let sent: string[];
let refused: string[];
/** What it has done, though its answer never came. */
let lost: string[];
let done: string[];

const { getState } = signedInStore();
const dispatch = ((change: UnknownAction | ((...store: unknown[]) => unknown)) =>
  typeof change === 'function' ? change(dispatch, getState) : done.push(change.type)) as AppDispatch;

const ask = (request: string) => ({
  key: `message ${request}: trashed` as const,
  isMade: async () => lost.includes(request),
  send: async (token: string) => {
    sent.push(`${request} ${token}`);
    if (lost.includes(request)) throw new Error('lost');
    if (refused.includes(request)) throw { status: 403 };
  },
  done: { type: request },
});
const remove = (id: number, addsTo?: string) =>
  dispatch(
    withUndo({ ...ask(`delete ${id}`), text: (count) => `${count} deleted`, undo: [ask(`restore ${id}`)], addsTo }),
  );

const show = jest.spyOn(SnackBar, 'show').mockImplementation();
const isShown = jest.spyOn(SnackBar, 'isShown');
const bar = () => show.mock.lastCall?.[0];
const cancel = () => {
  bar()?.buttonAction?.();
  return new Promise(setImmediate);
};

beforeEach(() => {
  [sent, refused, lost, done] = [[], [], [], []];
  isShown.mockImplementation((options) => options === bar());
});

test('a change counts once the service has accepted it, and so does its undoing', async () => {
  expect(await remove(1)).toBe(true);
  expect([bar()?.text, done]).toEqual(['1 deleted', ['delete 1']]);
  await cancel();
  expect(sent).toEqual(['delete 1 token', 'restore 1 token']);
  expect(done).toEqual(['delete 1', 'restore 1']);
});

test('a change whose answer got lost can be taken back like any other', async () => {
  lost = ['delete 1', 'restore 1'];
  expect(await remove(1)).toBe(true);
  await cancel();
  expect(done).toEqual(['delete 1', 'restore 1']);
});

test('a refused change, and a refused undoing, say so and change nothing', async () => {
  refused = ['delete 1', 'restore 2'];
  expect(await remove(1)).toBe(false);
  expect(bar()).toMatchObject({ text: 'Oops. An unexpected error occurred.', hasButton: false });
  await remove(2);
  await cancel();
  expect(bar()?.hasButton).toBe(false);
  expect(done).toEqual(['delete 2']);
});

test('what can be taken back is what was done last, also when an earlier answer is slow', async () => {
  let answer = () => {};
  const slow = new Promise<void>((resolve) => {
    answer = resolve;
  });
  const first = dispatch(
    withUndo({ ...ask('delete 1'), send: () => slow, text: () => 'slow', undo: [ask('restore 1')] }),
  );
  await remove(2);
  answer();
  expect(await first).toBe(true);
  await cancel();
  expect(done).toEqual(['delete 2', 'delete 1', 'restore 2']);
});

test('changes that add up are taken back together, while their bar shows', async () => {
  refused = ['restore 2'];
  await remove(1, 'deletions');
  await remove(2, 'deletions');
  await remove(3, 'deletions');
  expect(bar()?.text).toBe('3 deleted');
  await cancel();
  expect(done.slice(3)).toEqual(['restore 1', 'restore 3']);

  await remove(4, 'deletions');
  expect(bar()?.text).toBe('1 deleted');
  isShown.mockReturnValue(false);
  await remove(5, 'deletions');
  expect(bar()?.text).toBe('1 deleted');
  isShown.mockReturnValue(true);
  await remove(6);
  expect(bar()?.text).toBe('1 deleted');
});
