import { useRef, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { t } from '../../i18n';
import { IconTolvix } from '../../main/components/icons/glyphs';
import { caretAfter } from '../../main/platform/caret';
import { Colors, Fonts, Metrics } from '../../main/theme';
import { MaterialInput } from '../MaterialInput';
import { CountryPicker } from './CountryPicker';
import { retype } from './phoneFormat';

interface Props {
  number: string;
  country?: string;
  /** Written as telephone numbers are in that country. */
  isFormatted: boolean;
  isValid: boolean;
  onChangeNumber: (number: string) => void;
  onChangeCountry: (country: string) => void;
}

/** A telephone number with its country. */
export function PhoneFormatInput({ number, country, isFormatted, isValid, onChangeNumber, onChangeCountry }: Props) {
  const caret = useRef(0);
  /** Only while it has to be placed anew. */
  const [selection, setSelection] = useState<{ start: number; end: number }>();
  const isWrong = isFormatted && number.length > 4 && !isValid;

  const write = (typed: string) => {
    if (!isFormatted) return onChangeNumber(typed);
    const written = retype(number, typed, caret.current, country);
    setSelection({ start: written.caret, end: written.caret });
    onChangeNumber(written.text);
  };

  return (
    <>
      <View style={styles.row}>
        <View style={styles.field}>
          <MaterialInput
            header={t('profile.coordinates.phoneNumber')}
            placeholder={t('profile.coordinates.addANumber')}
            keyboardType="phone-pad"
            value={number}
            selection={selection}
            onChange={(event) => {
              caret.current = caretAfter(event);
            }}
            onChangeText={write}
            onSelectionChange={() => setSelection(undefined)}
            showBottomBorder={false}
          />
        </View>
        <View style={styles.end}>
          {isWrong && <IconTolvix name="warning_full" size={Metrics.icons.small} color={Colors.paleTigerOrange} />}
          <CountryPicker country={country} onChange={onChangeCountry} />
        </View>
      </View>
      {isWrong && (
        <Text role="alert" style={styles.warning}>
          {t('warnings.phoneFormat')}
        </Text>
      )}
    </>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  end: { flexDirection: 'row', alignItems: 'center' },
  field: { flex: 1 },
  warning: {
    ...Fonts.xsmall(),
    color: Colors.onSurface.secondary,
    paddingHorizontal: Metrics.xregularMargin,
    paddingBottom: Metrics.smallerMargin,
  },
});
