import { KeyboardAvoidingView, type ViewProps } from 'react-native';

/** Keeps its content above the keyboard. To be placed right in a screen, beside its header or around it. */
export function KeyboardAwareView({ style, ...rest }: ViewProps) {
  return <KeyboardAvoidingView {...rest} behavior="padding" style={[{ flex: 1 }, style]} />;
}
