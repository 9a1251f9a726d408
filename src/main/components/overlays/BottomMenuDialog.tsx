import { ScrollView, type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { t } from '../../../i18n';
import { afterTransition } from '../../navigation/afterTransition';
import { Colors, Fonts, Metrics } from '../../theme';
import { Touchable } from '../buttons/Touchable';
import { IconTolvix, type TolvixGlyph } from '../icons/glyphs';
import { Icon } from '../icons/Icon';
import { ModalLayer } from './Modal';
import { type OverlayHandle, showOverlay, warnNoOverlay } from './OverlayHost';
import { Rising } from './Rising';

export interface MenuOption {
  title: string;
  /** A glyph, or the one drawing that no glyph shows. */
  icon?: TolvixGlyph | 'envelopeDoNotNotify';
  iconSize?: number;
  /** Runs when the menu has gone. An option without it only closes the menu. */
  onPress?: () => void;
  style?: StyleProp<ViewStyle>;
}

export interface MenuDescription {
  options: readonly MenuOption[];
  title?: string;
  description?: string;
  withIcon?: boolean;
  optionHeight?: number;
  /** Called as soon as the menu starts to close, whatever closes it. */
  onClose?: () => void;
  /** Called when the menu has gone. */
  destroyMenuComponent?: () => void;
}

/** Sheets of options that rise from the bottom. Each `show` makes a new one; `useBottomSheet` keeps one for a screen. */
export const BottomMenuDialog = {
  show(description: MenuDescription) {
    const menu = showOverlay(<MenuContainer {...description} close={(whenGone) => menu.close(whenGone)} />, {
      modal: true,
    });
    return menu;
  },

  update(menu: OverlayHandle | undefined, description: MenuDescription) {
    if (!menu) return warnNoOverlay('update', menu);
    menu.update(<MenuContainer {...description} close={(whenGone) => menu.close(whenGone)} />);
  },

  close(menu: OverlayHandle | undefined, whenGone?: () => void) {
    if (menu) menu.close(whenGone);
    else warnNoOverlay('destroy', menu);
  },
};

function MenuContainer({
  options,
  title,
  description,
  withIcon = false,
  optionHeight = 55,
  onClose,
  destroyMenuComponent,
  close,
}: MenuDescription & { close: OverlayHandle['close'] }) {
  const { bottom } = useSafeAreaInsets();

  const leave = (option?: MenuOption) => {
    close(destroyMenuComponent);
    onClose?.();
    if (option?.onPress) afterTransition(option.onPress);
  };

  return (
    <ModalLayer
      label={title ?? description ?? t('spoken.moreOptions')}
      isMenu
      onClose={() => leave()}
      style={{ justifyContent: 'flex-end' }}
    >
      <Rising style={[styles.panel, { paddingBottom: bottom }]}>
        {(title || description) && (
          <View style={styles.header}>
            {title && (
              <Text role="heading" style={styles.title}>
                {title}
              </Text>
            )}
            {description && <Text style={styles.description}>{description}</Text>}
          </View>
        )}
        <ScrollView style={styles.options} bounces={false}>
          {options.map((option) => (
            <Touchable
              key={option.title}
              onPress={() => leave(option)}
              style={[styles.option, { minHeight: optionHeight }, option.style]}
              pressedStyle={styles.pressed}
            >
              {withIcon && option.icon && (
                <View style={styles.icon}>
                  {option.icon === 'envelopeDoNotNotify' ? (
                    <Icon iconName={option.icon} size={Metrics.icons.normal} color={Colors.royalBlue} />
                  ) : (
                    <IconTolvix
                      name={option.icon}
                      size={option.iconSize ?? Metrics.icons.small}
                      color={Colors.royalBlue}
                    />
                  )}
                </View>
              )}
              <Text style={styles.optionText}>{option.title}</Text>
            </Touchable>
          ))}
        </ScrollView>
      </Rising>
    </ModalLayer>
  );
}

const styles = StyleSheet.create({
  panel: {
    maxHeight: '85%',
    overflow: 'hidden',
    borderTopLeftRadius: Metrics.radius.bubble,
    borderTopRightRadius: Metrics.radius.bubble,
    backgroundColor: Colors.primary,
  },
  header: {
    gap: 6,
    paddingVertical: Metrics.regularMargin,
    paddingHorizontal: Metrics.largeMargin,
    borderBottomWidth: 1,
    borderColor: Colors.divider,
  },
  title: { ...Fonts.big('medium'), lineHeight: 24 },
  description: { ...Fonts.small(), lineHeight: 20, opacity: 0.8 },
  options: { flexGrow: 0, flexShrink: 1 },
  option: {
    flexDirection: 'row',
    alignItems: 'center',
    paddingVertical: Metrics.smallMargin,
    paddingHorizontal: Metrics.largeMargin,
  },
  pressed: { backgroundColor: Colors.tertiaryBackground },
  icon: { width: Metrics.icons.small, alignItems: 'center', marginRight: Metrics.largeMargin },
  optionText: { ...Fonts.sub(), flexShrink: 1 },
});
