import type { Moment } from 'moment-timezone';
import { StyleSheet } from 'react-native';
import { t } from '../../../i18n';
import { Button } from '../../../main/components/buttons/Button';
import { openRoute } from '../../../main/navigation/NavigationService';

interface Props {
  date: Moment;
  /** In place of opening the calendar. */
  onPress?: () => void;
}

/** Leads to what the user has on that day. */
export function SeeMyCalendarButton({ date, onPress }: Props) {
  const open = () => openRoute('seeMyCalendar', { selectedDate: date.clone().startOf('day'), hidePending: true });
  return <Button theme="light" text={t('trades.seeMyCalendar')} onPress={onPress ?? open} style={styles.button} />;
}

const styles = StyleSheet.create({ button: { marginTop: 0 } });
