import { KeyboardAvoidingView, type ViewProps } from 'react-native';
import { useSafeAreaFrame } from 'react-native-safe-area-context';
import { useKeyboardHeight } from '../../platform/keyboard';
import { system } from '../../platform/system';

/** Keeps its content above the keyboard. To be placed right in a screen, beside its header or around it. */
export function KeyboardAwareView({ style, ...rest }: ViewProps) {
  // The phone says where the keyboard stands in the window; on iOS the screens begin below a band.
  const { y } = useSafeAreaFrame();
  const isShown = useKeyboardHeight() > 0;
  return (
    <KeyboardAvoidingView
      {...rest}
      behavior="padding"
      keyboardVerticalOffset={y}
      // Of a hidden keyboard Android says that it stands where the phone's own bars do: a gap would stay.
      enabled={system === 'ios' || isShown}
      style={[{ flex: 1 }, style]}
    />
  );
}
