import type { Moment } from 'moment-timezone';
import { StyleSheet, View } from 'react-native';
import { nowWithTimezone } from '../../../i18n';
import { Modal, ModalLayer } from '../overlays/Modal';
import { DayPicker } from './DayPicker';
import { HourPicker } from './HourPicker';

export interface PickerProps {
  /** What is chosen before the user has touched anything. */
  date: Moment;
  minDate?: Moment;
  maxDate?: Moment;
  /** The step of the minutes. */
  interval?: number;
  onClose: () => void;
  onPick: (time: Moment) => void;
}

interface Props extends Omit<PickerProps, 'date' | 'onPick'> {
  open: boolean;
  type: 'date' | 'time';
  /** Now, without one. */
  date?: Moment;
  /** Called with what was picked, once the picker has been told to close. Leaving it without a choice calls nothing. */
  onDateChange: (time: Moment) => void;
}

/** Asks for a day or for an hour, alike on every phone and in the preview. */
export function DateTimePicker({ open, type, date = nowWithTimezone(), onClose, onDateChange, ...bounds }: Props) {
  const Picker = type === 'date' ? DayPicker : HourPicker;
  const pick = (time: Moment) => {
    onClose();
    onDateChange(time);
  };
  return (
    <View testID="picker" style={styles.noRoom}>
      <Modal visible={open}>
        <ModalLayer isMenu onClose={onClose} style={{ alignItems: 'center', justifyContent: 'center' }}>
          <Picker {...bounds} date={date} onClose={onClose} onPick={pick} />
        </ModalLayer>
      </Modal>
    </View>
  );
}

const styles = StyleSheet.create({ noRoom: { position: 'absolute' } });
