import { render } from '@testing-library/react-native';
import { WebPage } from './WebPage';

let mockSay: (event: object) => void;
jest.mock('react-native-webview', () => ({
  WebView: ({ onMessage }: { onMessage: typeof mockSay }) => {
    mockSay = onMessage;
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
  mockSay({ nativeEvent: { url, data: 'token' } });
  expect(onMessage.mock.calls).toEqual(taken ? [['token']] : []);
});
