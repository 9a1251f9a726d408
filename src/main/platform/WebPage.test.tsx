import { render } from '@testing-library/react-native';
import { Linking } from 'react-native';
import { WebPage } from './WebPage';

type Handler = 'onMessage' | 'onHttpError' | 'onOpenWindow' | 'onShouldStartLoadWithRequest';
let mockView: Record<Handler, (event: object) => unknown>;
jest.mock('react-native-webview', () => ({
  WebView: (props: typeof mockView) => {
    mockView = props;
    return null;
  },
}));

test.each([
  ['https://login.tolvix.example/en?done', true],
  ['https://login.tolvix.example.evil.example/en', false],
  ['http://login.tolvix.example/en', false],
  ['https://evil.example/?https://login.tolvix.example', false],
  ['about:blank', false],
])('takes what %s says: %s', (url, taken) => {
  const onMessage = jest.fn();
  render(<WebPage address="https://login.tolvix.example/en?mobile=true" onMessage={onMessage} />);
  mockView.onMessage({ nativeEvent: { url, data: 'token' } });
  expect(onMessage.mock.calls).toEqual(taken ? [['token']] : []);
});

test('what wants a window of its own opens outside, and the page stays', () => {
  const openURL = jest.spyOn(Linking, 'openURL').mockResolvedValue(true);
  render(<WebPage address="https://login.tolvix.example/en" />);
  mockView.onOpenWindow({ nativeEvent: { targetUrl: 'https://tolvix.example/terms' } });
  expect(openURL).toHaveBeenCalledWith('https://tolvix.example/terms');
});

test.each([
  ['https://login.tolvix.example/en/password', true, false],
  ['about:srcdoc', true, false],
  ['mailto:help@tolvix.example', false, true],
  ['intent://scan/#Intent;scheme=zxing;end', false, false],
])('%s stays in the page: %s, is handed to the phone: %s', (url, stays, opens) => {
  const openURL = jest.spyOn(Linking, 'openURL').mockReset().mockResolvedValue(true);
  render(<WebPage address="https://login.tolvix.example/en" />);
  expect(mockView.onShouldStartLoadWithRequest({ url })).toBe(stays);
  expect(openURL.mock.calls).toEqual(opens ? [[url]] : []);
});

test('a server that is down is a failure, a refused password is not', () => {
  const onError = jest.fn();
  render(<WebPage address="https://login.tolvix.example/en" onError={onError} />);
  mockView.onHttpError({ nativeEvent: { statusCode: 422 } });
  expect(onError).not.toHaveBeenCalled();
  mockView.onHttpError({ nativeEvent: { statusCode: 503 } });
  expect(onError).toHaveBeenCalledTimes(1);
});
