import { StyleSheet, Text, View } from 'react-native';
import { t } from '../../../i18n';
import { AccountAvatar } from '../../../main/components/avatars/AccountAvatar';
import { CoordinatesListItemTag } from '../../../main/components/labels/CoordinatesListItemTag';
import { NavigableListItem } from '../../../main/components/rows/NavigableListItem';
import { PlaceholderRows } from '../../../main/components/rows/PlaceholderRows';
import { RowText } from '../../../main/components/rows/RowText';
import { SectionTitle } from '../../../main/components/rows/SectionTitle';
import { Colors, Metrics } from '../../../main/theme';
import type { Account } from '../../../models/account';
import { orderAccountsByLastName } from '../orderAccountsByLastName';
import { ColleagueRow } from './ColleagueRow';

const ROW_HEIGHT = 60;

interface Props {
  /** Absent until they have been loaded. */
  trainees?: Account[];
  /** How many there will be. */
  placeholderLength: number;
  onTraineePress: (trainee: Account) => void;
}

/** The trainees who work a shift beside its holder. */
export function TraineesSection({ trainees, placeholderLength, onTraineePress }: Props) {
  return (
    <View>
      <SectionTitle text={t('calendar.trainees', { count: trainees?.length ?? placeholderLength })} />
      {!trainees && <PlaceholderRows count={placeholderLength} />}
      {trainees &&
        orderAccountsByLastName(trainees).map((trainee) => (
          <TraineeListItem key={trainee.id} trainee={trainee} onPress={() => onTraineePress(trainee)} />
        ))}
    </View>
  );
}

function TraineeListItem({ trainee, onPress }: { trainee: Account; onPress: () => void }) {
  return (
    <ColleagueRow account={trainee} height={ROW_HEIGHT}>
      {(press) => (
        <NavigableListItem hideArrow onPress={() => press(onPress)} style={styles.row}>
          <AccountAvatar account={trainee} size={Metrics.icons.big} />
          <RowText title={<Text style={styles.name}>{trainee.displayName()}</Text>} />
          <CoordinatesListItemTag tag={trainee.describeKind(true)} tagStyle={styles.tag} />
        </NavigableListItem>
      )}
    </ColleagueRow>
  );
}

const styles = StyleSheet.create({
  row: { height: '100%' },
  name: { color: Colors.linkBlue },
  tag: { marginBottom: 0 },
});
