import { useRef, useState } from 'react';
import { Animated, Dimensions, StyleSheet, Text, View } from 'react-native';
import { t } from '../../../i18n';
import { Colors, Fonts, Metrics } from '../../theme';
import { CircleButton } from '../buttons/CircleButton';
import { Floating } from '../buttons/Floating';
import { Touchable } from '../buttons/Touchable';
import { IconTolvix, type TolvixGlyph } from '../icons/glyphs';
import { Modal, ModalLayer } from './Modal';
import { type Frame, measureForOverlay, useAppearance } from './OverlayHost';

interface MoreOption {
  name: string;
  iconName: TolvixGlyph;
  /** A few letters over the pictogram. */
  iconInnerText?: string;
  onPress: () => void;
}

interface Props {
  moreOptionsItems: readonly MoreOption[];
  circleButtonColor: string;
  circleButtonIcon: TolvixGlyph;
  /** Makes room while a hand scrolls down. */
  away?: boolean;
}

/** As wide as an eighth of the window, within what a finger hits and what looks like a button. */
const size = Math.min(Math.max(Dimensions.get('window').width / 8, Metrics.button), Metrics.icons.larger);

/** Floats at the lower right of its parent, and opens a column of things that can be made. */
export function MoreOptionsButton({ moreOptionsItems, circleButtonColor, circleButtonIcon, away }: Props) {
  const button = useRef<View>(null);
  const [frame, setFrame] = useState<Frame>();
  const close = () => setFrame(undefined);

  return (
    <Floating away={away}>
      {/* It may still rise or sink with the snack bar, away from the menu's own button. */}
      <View ref={button} style={frame && styles.hidden}>
        <CircleButton
          icon={{ name: circleButtonIcon, color: Colors.primary, size: Metrics.icons.small }}
          label={t('spoken.add')}
          color={circleButtonColor}
          onPress={() => measureForOverlay(button.current, setFrame)}
          style={styles.circle}
        />
      </View>
      <Modal visible={frame !== undefined}>
        {frame && (
          <ModalLayer isMenu label={t('spoken.add')} onClose={close} dim={Colors.overlay}>
            <View style={[styles.column, { width: frame.x + frame.width, height: frame.y + frame.height }]}>
              {moreOptionsItems.map((item, index) => (
                <MoreOptionsItem
                  key={item.name}
                  {...item}
                  fromButton={moreOptionsItems.length - index}
                  onPress={() => {
                    item.onPress();
                    close();
                  }}
                />
              ))}
              <CircleButton
                icon={{ name: 'close', color: Colors.primary, size: Metrics.icons.tiny }}
                label={t('actions.close')}
                color={Colors.brightGreen}
                onPress={close}
                style={styles.circle}
              />
            </View>
          </ModalLayer>
        )}
      </Modal>
    </Floating>
  );
}

function MoreOptionsItem({ name, iconName, iconInnerText, onPress, fromButton }: MoreOption & { fromButton: number }) {
  const { progress } = useAppearance();
  // Each comes out of the button below.
  const translateY = progress.interpolate({ inputRange: [0, 1], outputRange: [fromButton * 16, 0] });
  return (
    <Animated.View style={{ opacity: progress, transform: [{ translateY }] }}>
      <Touchable onPress={onPress} style={styles.item} pressedStyle={{ opacity: 0.6 }}>
        <View style={styles.label}>
          <Text style={Fonts.small()}>{name}</Text>
        </View>
        <View style={[styles.circle, styles.itemCircle]}>
          <IconTolvix name={iconName} size={Metrics.icons.little} color={Colors.primary} />
          {iconInnerText && (
            <Text aria-hidden style={styles.letters}>
              {iconInnerText}
            </Text>
          )}
        </View>
      </Touchable>
    </Animated.View>
  );
}

const shadow = '0 2px 6px rgba(0, 0, 0, 0.25)';

const styles = StyleSheet.create({
  circle: { width: size, height: size },
  hidden: { opacity: 0 },
  column: { alignItems: 'flex-end', justifyContent: 'flex-end', gap: Metrics.regularMargin, pointerEvents: 'box-none' },
  item: { flexDirection: 'row', alignItems: 'center', gap: Metrics.regularMargin },
  label: {
    flexShrink: 1,
    paddingVertical: Metrics.smallerMargin,
    paddingHorizontal: Metrics.smallMargin,
    borderRadius: Metrics.radius.small,
    backgroundColor: Colors.primary,
    boxShadow: shadow,
  },
  itemCircle: {
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: size / 2,
    backgroundColor: Colors.linkBlue,
    boxShadow: shadow,
  },
  letters: { ...Fonts.small(), position: 'absolute', color: Colors.primary },
});
