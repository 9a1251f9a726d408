import { StyleSheet, Text, View } from 'react-native';
import { t } from '../../../i18n';
import { AccountAvatar } from '../../../main/components/avatars/AccountAvatar';
import { Touchable } from '../../../main/components/buttons/Touchable';
import { IconTolvix } from '../../../main/components/icons/glyphs';
import { RowText } from '../../../main/components/rows/RowText';
import { Colors, Fonts, Metrics } from '../../../main/theme';
import type { Account } from '../../../models/account';

interface Props {
  participant: Account;
  isChosen: boolean;
  onPress: (account: Account) => void;
}

/** Somebody who can be asked, and whether they are free then. */
export function ParticipantListItem({ participant, isChosen, onPress }: Props) {
  return (
    <Touchable
      role="checkbox"
      aria-checked={isChosen}
      onPress={() => onPress(participant)}
      style={[styles.row, isChosen && styles.chosen]}
      pressedStyle={styles.chosen}
    >
      <AccountAvatar account={participant} size={Metrics.icons.big} />
      <RowText title={participant.displayName()} />
      {isChosen ? (
        <IconTolvix name="check_circle_full" size={Metrics.icons.small} color={Colors.linkBlue} />
      ) : (
        <ParticipantAvailabity account={participant} />
      )}
    </Touchable>
  );
}

function ParticipantAvailabity({ account }: { account: Account }) {
  return (
    <View style={styles.availability}>
      {getAvailabilities(account).map(([text, color]) => (
        <Text key={text} numberOfLines={1} style={[styles.availabilityText, { color }]}>
          {text}
        </Text>
      ))}
    </View>
  );
}

export function getAvailabilities({ isAvailable, availability }: Account): [text: string, color: string][] {
  const { absenceInOtherGroup, absenceInSameGroup, taskInOtherGroup, taskInSameGroup, personalEvent } =
    availability ?? {};
  const text = availability?.text ?? '';
  const states: [boolean | undefined, string, string][] = [
    [isAvailable || absenceInOtherGroup, t('trades.availabilities.available'), Colors.aquaGreen],
    [!isAvailable && absenceInSameGroup, text, Colors.rainPurple],
    [!isAvailable && taskInOtherGroup, t('trades.availabilities.taskInOtherGroup'), Colors.nightSky],
    [!isAvailable && taskInSameGroup, text, Colors.kiss],
    [!isAvailable && personalEvent, t('trades.availabilities.personalEvent'), Colors.rainPurple],
  ];
  return states.flatMap(([holds, words, color]) => (holds ? [[words, color]] : []));
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: Metrics.xregularMargin,
    minHeight: Metrics.icons.xl,
    paddingHorizontal: Metrics.xregularMargin,
    backgroundColor: Colors.primary,
  },
  chosen: { backgroundColor: Colors.hexToRGBA(Colors.linkBlue, 0.1) },
  availability: { maxWidth: '40%', alignItems: 'flex-end' },
  availabilityText: { ...Fonts.small(), lineHeight: 20 },
});
