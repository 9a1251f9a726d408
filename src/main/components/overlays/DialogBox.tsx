import { type ReactNode, useContext, useState } from 'react';
import {
  Animated,
  ScrollView,
  type StyleProp,
  StyleSheet,
  Text,
  type TextStyle,
  View,
  type ViewStyle,
} from 'react-native';
import { warnMessage } from '../../reporting/errorReporter';
import { ApplicationStyles, Colors, Fonts, Metrics } from '../../theme';
import { Touchable } from '../buttons/Touchable';
import { HoldContext } from './Modal';
import { useAppearance } from './OverlayHost';

export interface DialogButton {
  text: string;
  /** May complete later. Until then the box takes no further press, and can't be left. */
  onPress?: () => unknown;
  disabled?: boolean;
}

interface DialogBoxProps {
  title?: string;
  titleStyle?: StyleProp<TextStyle>;
  description?: string;
  buttons?: readonly DialogButton[];
  /** The buttons stand below each other. */
  verticalButtons?: boolean;
  style?: StyleProp<ViewStyle>;
  /** What stands between the texts and the buttons; it scrolls when it is too long. */
  children?: ReactNode;
}

const run = async ({ onPress }: DialogButton) => onPress?.();

/** The white box in the middle of a `ModalLayer`. */
export function DialogBox(props: DialogBoxProps) {
  const { title, titleStyle, description, buttons = [], verticalButtons, style, children } = props;
  const { progress } = useAppearance();
  const [busy, setBusy] = useState(false);
  const hold = useContext(HoldContext);

  const press = async (button: DialogButton) => {
    const work = (isUnderWay: boolean) => {
      setBusy(isUnderWay);
      hold(isUnderWay);
    };
    work(true);
    await run(button).catch(warnMessage);
    work(false);
  };

  return (
    <Animated.View
      style={[
        styles.box,
        style,
        {
          opacity: progress,
          transform: [{ scale: progress.interpolate({ inputRange: [0, 1], outputRange: [0.94, 1] }) }],
        },
      ]}
    >
      {title && (
        <Text role="heading" style={[styles.title, titleStyle]}>
          {title}
        </Text>
      )}
      <ScrollView style={styles.middle} showsVerticalScrollIndicator={false} keyboardShouldPersistTaps="handled">
        {description && <Text style={[styles.description, !title && styles.alone]}>{description}</Text>}
        {children}
      </ScrollView>
      <View
        style={[styles.buttons, verticalButtons && styles.verticalButtons, buttons.length === 0 && { paddingTop: 0 }]}
      >
        {buttons.map((button) => {
          const disabled = button.disabled || busy;
          return (
            <Touchable
              key={button.text}
              disabled={disabled}
              onPress={() => press(button)}
              style={styles.button}
              pressedStyle={styles.pressed}
            >
              <Text style={[styles.buttonText, disabled && styles.disabledText]}>{button.text.toUpperCase()}</Text>
            </Touchable>
          );
        })}
      </View>
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  box: {
    width: Metrics.dialog.width,
    maxWidth: '90%',
    // A refusal is said below it, and must leave its buttons free.
    maxHeight: '70%',
    paddingTop: 24,
    borderRadius: Metrics.radius.bubble,
    backgroundColor: Colors.primary,
    ...ApplicationStyles.shadow.basic,
  },
  title: {
    ...Fonts.secondary('medium'),
    color: Colors.primaryText,
    lineHeight: 26,
    paddingHorizontal: 24,
    marginBottom: 8,
  },
  middle: { flexGrow: 0, flexShrink: 1, paddingHorizontal: 24 },
  description: { ...Fonts.sub(), lineHeight: 23, opacity: 0.9 },
  alone: { opacity: 1 },
  buttons: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'flex-end', gap: 4, padding: 8, paddingTop: 12 },
  verticalButtons: { flexDirection: 'column', flexWrap: 'nowrap', alignItems: 'flex-end', gap: 0 },
  button: {
    minHeight: Metrics.button,
    justifyContent: 'center',
    paddingHorizontal: Metrics.regularMargin,
    borderRadius: Metrics.radius.buttonCorners * 2,
  },
  pressed: { backgroundColor: Colors.hexToRGBA(Colors.linkBlue, 0.12) },
  buttonText: { ...Fonts.small('medium'), color: Colors.newAccent, letterSpacing: 0.4, textAlign: 'right' },
  disabledText: { color: Colors.disabled },
});
