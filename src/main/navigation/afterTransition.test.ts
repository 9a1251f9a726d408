import { afterTransition, stackListeners, startMovement } from './afterTransition';

jest.useFakeTimers();

test('work waits until everything on the screen has come to rest', () => {
  const work = jest.fn();
  const end = [startMovement(), startMovement()];
  afterTransition(work);
  jest.runAllTimers();
  end[0]?.();
  end[0]?.();
  expect(work).not.toHaveBeenCalled();
  end[1]?.();
  expect(work).toHaveBeenCalledTimes(1);
});

test('a screen that has just been opened waits for its transition', () => {
  const open = (...keys: string[]) =>
    stackListeners.state({ data: { state: { key: 'stack', routes: keys.map((key) => ({ key })) } } });
  const load = jest.fn();
  open('list');
  afterTransition(load);
  jest.advanceTimersByTime(0);
  expect(load).toHaveBeenCalledTimes(1);

  afterTransition(load);
  open('list', 'detail');
  jest.advanceTimersByTime(300);
  expect(load).toHaveBeenCalledTimes(1);
  stackListeners.transitionEnd();
  expect(load).toHaveBeenCalledTimes(2);
});

test('what was called off never runs', () => {
  const work = jest.fn();
  afterTransition(work)();
  jest.runAllTimers();
  expect(work).not.toHaveBeenCalled();
});
