import { StyleSheet, Text, View } from 'react-native';
import { getHospitalDashboards } from '../../hospital_console/hospitalDashboardState';
import { t, tCode } from '../../i18n';
import { CoordinatesListItemTag, PrivateTag } from '../../main/components/labels/CoordinatesListItemTag';
import { NumberKind } from '../../main/components/labels/NumberKind';
import { SortHandle } from '../../main/components/lists/SortableList';
import { DotsMenu } from '../../main/components/overlays/DotsMenu';
import { getPhoneRegistry } from '../../main/session/products';
import { getSessionAccount } from '../../main/session/sessionState';
import { useSelector } from '../../main/store/hooks';
import { Colors, Fonts, Metrics } from '../../main/theme';
import type { ContactMethod } from '../../models/contactMethod';

interface Props {
  coordinate: ContactMethod;
  onMove: (by: 1 | -1) => void;
  onEdit: () => void;
  onDelete: () => void;
}

/** One of the user's numbers, with what colleagues see of it. */
export function CoordinatesListItem({ coordinate, onMove, onEdit, onDelete }: Props) {
  const account = useSelector(getSessionAccount);
  const { kind, number, extension, extraInformation, communicationPreference } = coordinate;
  const shown = number && `${coordinate.parseNumber(account)}${extension && ` #${extension}`}`;
  const name = `${kind.describe()} ${shown}`;
  return (
    <View style={styles.row}>
      <SortHandle name={name} onMove={onMove} />
      <View style={styles.column}>
        <NumberKind kind={kind} textStyle={styles.kind} />
        {!!extraInformation && (
          <Text numberOfLines={3} style={styles.note}>
            {extraInformation}
          </Text>
        )}
        {!!shown && <Text style={styles.number}>{shown}</Text>}
        {communicationPreference && communicationPreference !== 'none' && (
          <Text style={styles.note}>{tCode('profile.communicationsPreferences.message', communicationPreference)}</Text>
        )}
        <Tags coordinate={coordinate} />
      </View>
      <DotsMenu title={name} onEdit={onEdit} canDelete onDelete={onDelete} />
    </View>
  );
}

/** Who sees the number. */
function Tags({ coordinate }: { coordinate: ContactMethod }) {
  const hasConsole = useSelector(getHospitalDashboards).length > 0;
  const hasPhoneRegistry = useSelector(getPhoneRegistry);
  const { oncallListNumber, consoleEnabled, publicVisible, visibility } = coordinate;
  const isPrivate = hasPhoneRegistry && visibility === 'registry_only';
  const tags = [
    oncallListNumber && t('profile.coordinates.scheduleGroups'),
    consoleEnabled && hasConsole && t('profile.coordinates.onCallList'),
    publicVisible && t('profile.coordinates.contacts'),
    hasPhoneRegistry && visibility === 'display' && t('profile.coordinates.phoneRegistryPublicTag'),
  ].filter((tag) => typeof tag === 'string');
  return (
    <View style={styles.tags}>
      {tags.map((tag) => (
        <CoordinatesListItemTag key={tag} tag={tag} tagStyle={styles.tag} />
      ))}
      {isPrivate && <PrivateTag tag={t('profile.coordinates.phoneRegistryPrivateTag')} tagStyle={styles.tag} />}
      {tags.length === 0 && !isPrivate && (
        <CoordinatesListItemTag
          tag={t('profile.coordinates.unavailable')}
          backgroundColor={Colors.hexToRGBA(Colors.nightSky, 0.1)}
          tagStyle={styles.tag}
          textStyle={styles.unavailable}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    paddingHorizontal: Metrics.tightMargin,
    borderBottomWidth: 1,
    borderColor: Colors.divider,
    backgroundColor: Colors.primary,
  },
  column: { flex: 1, gap: Metrics.hairlineMargin, paddingVertical: Metrics.smallMargin },
  kind: { ...Fonts.xsmall('medium'), color: Colors.onSurface.secondary, textTransform: 'uppercase' },
  note: { ...Fonts.small(), lineHeight: 20, color: Colors.onSurface.secondary },
  number: Fonts.sub('medium'),
  tags: { flexDirection: 'row', flexWrap: 'wrap', gap: Metrics.tightMargin, marginTop: Metrics.tightMargin },
  tag: { marginBottom: 0 },
  unavailable: { color: Colors.nightSky },
});
