import NetInfo from '@react-native-community/netinfo';
import { renderHook } from '@testing-library/react-native';
import { act } from 'react';
import { signals } from '../rest/events';
import { send } from '../rest/send';
import { useNetworkInfo, watchNetwork } from './network';

const request = jest.spyOn(globalThis, 'fetch');
const connection = () => jest.mocked(NetInfo.addEventListener).mock.calls.at(-1)?.[0] as (state: object) => void;
const pass = (time: number) => act(() => jest.advanceTimersByTimeAsync(time));

const [known, unknown] = [
  (hasNetwork: boolean) => ({ hasNetState: true, hasNetwork }),
  { hasNetState: false, hasNetwork: false },
];

test('whether there is a network is what the service answers, and is asked again', async () => {
  jest.useFakeTimers();
  const { result } = renderHook(useNetworkInfo);
  // Wireless, but nothing behind it.
  request.mockReturnValueOnce(new Promise(() => {}));
  watchNetwork('https://api.tolvix.example');
  await pass(7000);
  expect(result.current).toEqual(unknown);
  await pass(1000);
  expect(result.current).toEqual(known(false));

  // Any answer will do.
  request.mockResolvedValue(new Response('', { status: 404 }));
  await pass(5000);
  expect(result.current).toEqual(known(true));

  // One lost answer doesn't count, a second one does.
  request.mockRejectedValueOnce(new TypeError());
  await pass(62_000);
  expect(result.current).toEqual(known(true));
  request.mockRejectedValueOnce(new TypeError()).mockRejectedValueOnce(new TypeError());
  await pass(62_000);
  expect(result.current).toEqual(known(false));
  await pass(5000);
  expect(result.current).toEqual(known(true));

  await act(async () => connection()({ isConnected: false }));
  expect(result.current).toEqual(known(false));
  request.mockClear();
  await pass(60_000);
  expect(request).not.toHaveBeenCalled();
  await act(async () => connection()({ isConnected: true }));
  expect(result.current).toEqual(known(true));
});

test('an answer proves the network, however late it comes and whatever it is about', async () => {
  const { result } = renderHook(useNetworkInfo);
  await act(async () => connection()({ isConnected: false }));
  const answerAfter = (time: number) => () =>
    new Promise<Response>((resolve) => setTimeout(() => resolve(new Response('')), time));
  request.mockImplementation(answerAfter(9000));
  await act(async () => connection()({ isConnected: true }));
  await pass(8500);
  expect(result.current).toEqual(known(false));
  await pass(500);
  expect(result.current).toEqual(known(true));

  // In use the question may take as long as any other request.
  request.mockImplementation(answerAfter(19_000));
  await pass(120_000);
  expect(result.current).toEqual(known(true));

  // Those about the network are lost, but something else is answered.
  request.mockImplementation(async (_, init) => {
    if (init?.method === 'HEAD') throw new TypeError();
    return new Response('');
  });
  await pass(150_000);
  expect(result.current).toEqual(known(false));
  await act(async () => void (await send('https://api.tolvix.example/api/v2/ping', {})));
  expect(result.current).toEqual(known(true));
});

test('what waits for the network hears once that it is back', async () => {
  request.mockResolvedValue(new Response(''));
  await act(async () => connection()({ isConnected: false }));
  const tryAgain = jest.fn();
  const end = signals.on('outdated', tryAgain);
  expect(tryAgain).not.toHaveBeenCalled();
  await act(async () => connection()({ isConnected: true }));
  await pass(120_000);
  expect(tryAgain).toHaveBeenCalledTimes(1);
  end();
});

test('a lost request makes it ask at once: a short outage is noticed, and its end', async () => {
  request.mockResolvedValue(new Response(''));
  await pass(60_000);
  const tryAgain = jest.fn();
  const end = signals.on('outdated', tryAgain);
  request.mockRejectedValue(new TypeError());
  signals.emit('lost');
  await pass(3000);
  request.mockResolvedValue(new Response(''));
  await pass(5000);
  expect(tryAgain).toHaveBeenCalledTimes(1);
  end();
});
