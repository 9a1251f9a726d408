import { StyleSheet, Text } from 'react-native';
import { displayDate, locale, t } from '../../../i18n';
import { useLoaded } from '../../../main/navigation/useLoaded';
import { getUserToken } from '../../../main/session/authenticationState';
import { useSelector } from '../../../main/store/hooks';
import { Colors, Fonts } from '../../../main/theme';
import type { Schedule } from '../../../models/trades/schedule';
import { type Availability, ShiftAPI } from '../ShiftAPI';

interface Props {
  shift: Schedule;
  hideDate?: boolean;
}

/** Whether the user is free when a shift takes place. */
export function ShiftDateStatus({ shift, hideDate = false }: Props) {
  const availability = useAvailability(shift);
  const { startTime } = shift;
  return (
    <Text style={styles.text}>
      {t('trades.dateStatus')}
      {hideDate ? colon() : ` ${startTime && displayDate('short_month_date_year', startTime)} `}
      {availability && <UserTradeAvailability availability={availability} />}
    </Text>
  );
}

const colon = () => (locale === 'fr' ? '\u00A0: ' : ': ');

function useAvailability({ id }: Schedule) {
  const token = useSelector(getUserToken);
  // The line goes without it.
  const { value } = useLoaded(
    async () => ({ id, availability: await ShiftAPI.fetchUserAvailability(token, { id }) }),
    id,
  );
  return value?.id === id ? value?.availability : undefined;
}

function UserTradeAvailability({ availability: { available, event } }: { availability: Availability }) {
  const [text, color] = available
    ? [t('trades.availabilities.available'), Colors.aquaGreen]
    : event
      ? describe(event)
      : [];
  return <Text style={[styles.availability, { color }]}>{text}</Text>;
}

/** What the user has at that time. An absence in another group is none of this one's business. */
function describe({ type, text, otherGroup }: NonNullable<Availability['event']>) {
  switch (type) {
    case 'absence':
      return [otherGroup ? undefined : text, Colors.rainPurple];
    case 'task':
      return otherGroup ? [t('trades.availabilities.taskInOtherGroup'), Colors.nightSky] : [text, Colors.kiss];
    default:
      return [t('trades.availabilities.personalEvent'), Colors.rainPurple];
  }
}

const styles = StyleSheet.create({
  text: { ...Fonts.small(), lineHeight: 20, flexShrink: 1 },
  availability: { fontFamily: Fonts.type.medium },
});
