import { Image, type ImageSourcePropType, StyleSheet, Text, View } from 'react-native';
import { t } from '../../../i18n';
import { Images } from '../../assets/images';
import { Colors, Fonts, Metrics } from '../../theme';
import { Button } from '../buttons/Button';
import { IconTolvix, type TolvixGlyph } from '../icons/glyphs';

interface BlankSlateProps {
  icon: TolvixGlyph;
  title: string;
  subTitle?: string;
  iconSize?: number;
}

/** Fills a screen that has nothing to show. */
export function BlankSlate({ icon, title, subTitle, iconSize = Metrics.icons.xl }: BlankSlateProps) {
  return (
    <View style={styles.screen}>
      <IconTolvix name={icon} size={iconSize} color={Colors.hexToRGBA(Colors.wood, 0.2)} />
      <Text style={[styles.title, styles.below]}>{title}</Text>
      {!!subTitle && <Text style={styles.description}>{subTitle}</Text>}
    </View>
  );
}

interface MessagingListBlankSlateProps {
  /** Stands below something else, such as a month. */
  small?: boolean;
  image: ImageSourcePropType;
  title?: string;
  description?: string;
  buttonTitle?: string;
  onPress?: () => void;
  disabled?: boolean;
}

/** Stands in an empty list, and can offer what fills it. */
export function MessagingListBlankSlate({
  small = false,
  image,
  title,
  description,
  buttonTitle,
  onPress,
  disabled,
}: MessagingListBlankSlateProps) {
  return (
    <View testID="messagingListBlankSlateContainerView" style={[styles.column, small && styles.smallColumn]}>
      <Image source={image} resizeMode="contain" style={small ? styles.smallPicture : styles.picture} />
      <Text style={[styles.title, small ? styles.closelyBelow : styles.below]}>{title}</Text>
      {!!description && <Text style={styles.description}>{description}</Text>}
      {!!buttonTitle && (
        <Button theme="accent" text={buttonTitle} disabled={disabled} onPress={onPress} style={styles.button} />
      )}
    </View>
  );
}

/** Stands where something couldn't be loaded, and offers to try again. Its screen does so by itself, too. */
export function LoadingFailed({ small, onRetry }: { small?: boolean; onRetry: () => void }) {
  return (
    <MessagingListBlankSlate
      small={small}
      image={Images.loginBlankState}
      title={t('error.simpleError')}
      buttonTitle={t('retry')}
      onPress={onRetry}
    />
  );
}

const styles = StyleSheet.create({
  screen: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: Metrics.xlargeMargin + Metrics.bigMargin,
    backgroundColor: Colors.paleBlueBackground,
  },
  column: { alignItems: 'center', marginHorizontal: Metrics.xxlargeMargin },
  picture: { marginTop: Metrics.xxxlargeMargin },
  smallColumn: { flex: 1 },
  // It gives way where a short phone has no room for it.
  smallPicture: { width: 180, height: 135, flexShrink: 1, marginTop: Metrics.smallMargin },
  title: {
    ...Fonts.secondary('medium'),
    color: Colors.hexToRGBA(Colors.wood, 0.8),
    textAlign: 'center',
    lineHeight: 26,
  },
  below: { marginTop: Metrics.largeMargin },
  closelyBelow: { marginTop: Metrics.smallMargin },
  description: {
    ...Fonts.sub(),
    color: Colors.onSurface.secondary,
    textAlign: 'center',
    lineHeight: 22,
    marginVertical: Metrics.smallMargin,
  },
  button: { alignSelf: 'stretch', marginTop: Metrics.largeMargin, marginHorizontal: Metrics.largerMargin },
});
