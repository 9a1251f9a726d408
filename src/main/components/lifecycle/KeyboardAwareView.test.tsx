import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { DeviceEventEmitter, Text } from 'react-native';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { KeyboardAwareView } from './KeyboardAwareView';

const metrics = { frame: { x: 0, y: 50, width: 390, height: 750 }, insets: { top: 0, right: 0, bottom: 0, left: 0 } };
const tell = (event: string, screenY: number) =>
  act(async () => DeviceEventEmitter.emit(event, { endCoordinates: { screenY } }));

test('the content makes room for as much of the keyboard as covers it, and takes it back', async () => {
  render(
    <SafeAreaProvider initialMetrics={metrics}>
      <KeyboardAwareView testID="content">
        <Text>A form</Text>
      </KeyboardAwareView>
    </SafeAreaProvider>,
  );
  const content = screen.getByTestId('content');
  await act(async () =>
    fireEvent(content, 'layout', { persist() {}, nativeEvent: { layout: { y: 60, height: 690 } } }),
  );
  await tell('keyboardDidShow', 500);
  expect(content).toHaveStyle({ paddingBottom: 300 });
  // Android's visible part of the window, without the status bar and the buttons.
  await tell('keyboardDidHide', 728);
  expect(content).toHaveStyle({ paddingBottom: 0 });
});
