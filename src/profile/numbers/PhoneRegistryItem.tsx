import { StyleSheet, Text, View } from 'react-native';
import { t } from '../../i18n';
import { IconTolvix } from '../../main/components/icons/glyphs';
import { CoordinatesListItemTag, PrivateTag } from '../../main/components/labels/CoordinatesListItemTag';
import { Colors, Fonts, Metrics } from '../../main/theme';

const levels = {
  hide: { title: 'phoneRegistryNoSharing', text: 'phoneRegistryNoSharingExtraInformation' },
  registry_only: { title: 'phoneRegistry', text: 'phoneRegistryPrivateExtraInformation' },
  display: { title: 'phoneRegistryPublic', text: 'phoneRegistryPublicExtraInformation' },
} as const;

export type Visibility = keyof typeof levels;
export const visibilities = Object.keys(levels) as Visibility[];

const isVisibility = (value?: string): value is Visibility => !!value && value in levels;

/** Who finds a number in the phone registry of the hospital. */
export function PhoneRegistryItem({ visibility }: { visibility?: string }) {
  if (!isVisibility(visibility)) return null;
  const { title, text } = levels[visibility];
  return (
    <View style={styles.item}>
      <View style={styles.head}>
        {visibility === 'hide' && <IconTolvix name="invisible" size={Metrics.icons.small} color={Colors.wood} />}
        {visibility === 'registry_only' && <PrivateTag tag={t('private')} tagStyle={styles.tag} />}
        {visibility === 'display' && <CoordinatesListItemTag tag={t('public')} tagStyle={styles.tag} />}
        <Text style={styles.title}>{t(`profile.coordinates.${title}`)}</Text>
      </View>
      <Text style={styles.text}>{t(`profile.coordinates.${text}`)}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  item: { flex: 1, gap: Metrics.tightMargin },
  head: { flexDirection: 'row', alignItems: 'center', gap: Metrics.smallerMargin },
  tag: { marginBottom: 0 },
  title: { ...Fonts.sub(), flexShrink: 1 },
  text: { ...Fonts.small(), lineHeight: 20, color: Colors.onSurface.secondary },
});
