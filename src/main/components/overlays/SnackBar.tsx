import { useEffect, useRef, useState, useSyncExternalStore } from 'react';
import {
  AccessibilityInfo,
  Animated,
  Easing,
  type StyleProp,
  StyleSheet,
  Text,
  type TextStyle,
  useWindowDimensions,
  type ViewStyle,
} from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useKeyboardHeight } from '../../platform/keyboard';
import { system, useNativeDriver } from '../../platform/system';
import { tellUntilNextTry } from '../../rest/changes';
import { ApplicationStyles, Colors, Fonts, Metrics } from '../../theme';
import { Touchable } from '../buttons/Touchable';
import { type OverlayHandle, showOverlay } from './OverlayHost';
import { readWords, type Words } from './words';

const FADE = 200;
/** The bar itself and its distance from the tab bar. */
const ROOM = 52;

export interface SnackBarOptions extends Words {
  hasButton: boolean;
  buttonText?: string;
  buttonAction?: () => void;
  /** Runs when the bar hides by itself; never when it was replaced, hidden or answered by its button. */
  onHiddenByTimeAction?: () => void;
  /** Time between the fades; 0 keeps the bar until it is hidden. */
  duration?: number;
  delay?: number;
  animation?: boolean;
  opacity?: number;
  backgroundColor?: string;
  textColor?: string;
  textStyle?: StyleProp<TextStyle>;
  containerStyle?: StyleProp<ViewStyle>;
}

let live: OverlayHandle | undefined;
let content: SnackBarOptions | undefined;
const listeners = new Set<() => void>();

function setContent(options?: SnackBarOptions) {
  content = options;
  for (const listener of listeners) listener();
}
/** Counts what was shown: the bar that is live has the latest number. */
let shown = 0;

/** The one bar near the bottom of the screen that says what has just happened, and often offers to undo it. */
export const SnackBar = {
  durations: { LONG: 5000, SHORT: 2000, VERYSHORT: 1000 },

  /** Shows the bar; one that is live takes the new content and starts its time again. */
  show(options: SnackBarOptions) {
    setContent(options);
    const { text, time } = readWords(options, options.duration ?? SnackBar.durations.SHORT);
    const bar = <SnackBarContainer {...options} text={text} duration={time} number={++shown} />;
    if (live) live.update(bar);
    else live = showOverlay(bar);
    tellUntilNextTry(options.failure, () => SnackBar.isShown(options) && SnackBar.hide());
    return live;
  },

  /** Whether what was shown with these options still stands there. */
  isShown: (options: SnackBarOptions) => content === options,

  hide() {
    live?.remove();
    live = undefined;
    setContent();
  },
};

const subscribe = (listener: () => void) => {
  listeners.add(listener);
  return () => listeners.delete(listener);
};

/** How high the bar reaches above a tab bar while one shows, for what floats there too. */
export const useSnackBarRoom = () => useSyncExternalStore(subscribe, () => (content ? ROOM : 0));

function SnackBarContainer({
  number,
  text,
  hasButton,
  buttonText = '',
  buttonAction,
  onHiddenByTimeAction,
  duration = 0,
  delay = 0,
  animation = true,
  opacity = 1,
  backgroundColor,
  textColor,
  textStyle,
  containerStyle,
}: SnackBarOptions & { number: number }) {
  const [fade] = useState(() => new Animated.Value(0));
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  /** The bar whose button was pressed: the button stays there while it fades out. */
  const pressed = useRef(0);
  const { width } = useWindowDimensions();
  const keyboardHeight = useKeyboardHeight();
  const { bottom } = useSafeAreaInsets();

  const fadeTo = (toValue: number, whenDone: () => void) =>
    Animated.timing(fade, {
      toValue,
      duration: animation ? FADE : 0,
      easing: toValue > 0 ? Easing.out(Easing.ease) : Easing.in(Easing.ease),
      useNativeDriver,
    }).start(({ finished }) => finished && whenDone());

  // The time starts again with new content, and when the bar moves above an opening keyboard.
  // biome-ignore lint/correctness/useExhaustiveDependencies: a redraw alone must not restart the time
  useEffect(() => {
    const hideByItself = () =>
      fadeTo(0, () => {
        onHiddenByTimeAction?.();
        if (number === shown) SnackBar.hide();
      });
    const appear = () =>
      fadeTo(opacity, () => {
        if (duration > 0) timer.current = setTimeout(hideByItself, duration);
      });
    // One whose button was pressed stays on its way out.
    if (pressed.current === number) fadeTo(0, SnackBar.hide);
    else timer.current = setTimeout(appear, delay);
    return () => {
      clearTimeout(timer.current);
      fade.stopAnimation();
    };
  }, [number, width, keyboardHeight]);

  // A bar that went with the session it told of is over: nothing makes room for it any more, and nothing adds to it.
  useEffect(
    () => () => {
      if (number === shown) SnackBar.hide();
    },
    [number],
  );

  // biome-ignore lint/correctness/useExhaustiveDependencies: each bar is said once
  useEffect(() => {
    // Android says it by itself.
    if (system === 'ios') AccessibilityInfo.announceForAccessibility(text);
  }, [number]);

  const press = () => {
    if (pressed.current === number) return;
    pressed.current = number;
    clearTimeout(timer.current);
    buttonAction?.();
    if (number === shown) fadeTo(0, SnackBar.hide);
  };

  return (
    <Animated.View
      accessibilityLiveRegion="polite"
      role="status"
      style={[
        styles.bar,
        { opacity: fade, bottom: keyboardHeight + bottom + Metrics.navBarHeight },
        { justifyContent: hasButton ? 'space-between' : 'center' },
        backgroundColor ? { backgroundColor } : undefined,
        containerStyle,
      ]}
    >
      <Text
        numberOfLines={2}
        style={[
          styles.text,
          hasButton ? styles.besideButton : undefined,
          textColor ? { color: textColor } : undefined,
          textStyle,
        ]}
      >
        {text}
      </Text>
      {hasButton && (
        <Touchable onPress={press} style={styles.button}>
          <Text style={styles.buttonText}>{buttonText.toUpperCase()}</Text>
        </Touchable>
      )}
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  bar: {
    position: 'absolute',
    left: Metrics.smallMargin,
    right: Metrics.smallMargin,
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 44,
    paddingHorizontal: 16,
    borderRadius: 2,
    backgroundColor: Colors.tertiaryBackground,
    ...ApplicationStyles.shadow.basic,
  },
  text: { ...Fonts.xsmall(), lineHeight: 14, textAlign: 'center', marginVertical: 8 },
  besideButton: { flexShrink: 1, textAlign: 'left' },
  button: { minHeight: 44, justifyContent: 'center', paddingLeft: Metrics.largeMargin },
  buttonText: { ...Fonts.small('bold'), color: Colors.linkBlue },
});
