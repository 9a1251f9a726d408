import { StyleSheet, Text, View } from 'react-native';
import { t } from '../../../i18n';
import { AccountAvatar } from '../../../main/components/avatars/AccountAvatar';
import { Touchable } from '../../../main/components/buttons/Touchable';
import { CoordinatesListItemTag } from '../../../main/components/labels/CoordinatesListItemTag';
import { NavigableListItem } from '../../../main/components/rows/NavigableListItem';
import { PlaceholderRows } from '../../../main/components/rows/PlaceholderRows';
import { RowText } from '../../../main/components/rows/RowText';
import { SectionTitle } from '../../../main/components/rows/SectionTitle';
import { SwipeRow } from '../../../main/components/rows/SwipeRow';
import { Colors, Fonts, Metrics } from '../../../main/theme';
import { useWriteToAccount } from '../../../messaging/conversations/useWriteToAccount';
import type { Account } from '../../../models/account';
import { orderAccountsByLastName } from '../orderAccountsByLastName';

/** How far the row of a trainee opens. */
export const ACTIONS_WIDTH = 75;
const ROW_HEIGHT = 60;

interface Props {
  /** Absent until they have been loaded. */
  trainees?: Account[];
  /** How many there will be. */
  placeholderLength: number;
  onTraineePress: (trainee: Account) => void;
}

/** The trainees who work a shift beside its holder. A swipe uncovers the way to write to one. */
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
    <SwipeRow
      height={ROW_HEIGHT}
      openWidth={ACTIONS_WIDTH}
      renderActions={({ close }) => <AccountQuickActions account={trainee} onPress={close} />}
    >
      {(press) => (
        <NavigableListItem hideArrow onPress={() => press(onPress)} style={styles.row}>
          <AccountAvatar account={trainee} size={Metrics.icons.big} />
          <RowText title={<Text style={styles.name}>{`${trainee.firstName} ${trainee.lastName}`}</Text>} />
          <CoordinatesListItemTag tag={trainee.describeKind(true)} tagStyle={styles.tag} />
        </NavigableListItem>
      )}
    </SwipeRow>
  );
}

/** What can be done with somebody behind their row. */
export function AccountQuickActions({ account, onPress }: { account: Account; onPress: () => void }) {
  const writeToAccount = useWriteToAccount();
  const write = () => {
    writeToAccount(account);
    onPress();
  };
  return (
    <Touchable onPress={write} style={styles.action}>
      <Text style={styles.actionText}>{t('calendar.message')}</Text>
    </Touchable>
  );
}

const styles = StyleSheet.create({
  row: { height: '100%' },
  name: { color: Colors.linkBlue },
  tag: { marginBottom: 0 },
  action: { flex: 1, alignItems: 'center', justifyContent: 'center', backgroundColor: Colors.linkBlue },
  actionText: { ...Fonts.small('medium'), color: Colors.secondaryText },
});
