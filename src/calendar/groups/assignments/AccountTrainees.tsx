import { StyleSheet, Text, View } from 'react-native';
import { CoordinatesListItemTag } from '../../../main/components/labels/CoordinatesListItemTag';
import { Fonts, Metrics } from '../../../main/theme';
import { type Account, mnemonicOf } from '../../../models/account';

/** How many trainees of each kind somebody has with them. */
export function AccountTrainees({ trainees }: { trainees: Account[] }) {
  const kinds = new Map<string | undefined, Account[]>();
  for (const trainee of trainees) {
    const kind = mnemonicOf(trainee.kind);
    kinds.set(kind, [...(kinds.get(kind) ?? []), trainee]);
  }
  return (
    <View style={styles.row}>
      {[...kinds].map(([kind, [first, ...others]]) => (
        <View key={kind} style={styles.kind}>
          <Text style={styles.count}>{others.length + 1}</Text>
          <CoordinatesListItemTag tag={first?.describeKind(true) ?? ''} tagStyle={styles.tag} />
        </View>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', flexWrap: 'wrap', gap: Metrics.smallerMargin },
  kind: { flexDirection: 'row', alignItems: 'center', gap: Metrics.tightMargin },
  count: Fonts.small(),
  tag: { marginBottom: 0 },
});
