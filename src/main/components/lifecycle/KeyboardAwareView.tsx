import { KeyboardAvoidingView, type KeyboardAvoidingViewProps } from 'react-native';

/** Keeps its content above the keyboard. */
export function KeyboardAwareView({
  behavior = 'padding',
  keyboardVerticalOffset = 65,
  style,
  ...rest
}: KeyboardAvoidingViewProps) {
  return (
    <KeyboardAvoidingView
      {...rest}
      behavior={behavior}
      keyboardVerticalOffset={keyboardVerticalOffset}
      style={[{ flex: 1 }, style]}
    />
  );
}
