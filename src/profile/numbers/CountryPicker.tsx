import { getCountries } from 'libphonenumber-js/min';
import { StyleSheet, Text } from 'react-native';
import { t } from '../../i18n';
import { ModalDropdown } from '../../main/components/pickers/ModalDropdown';
import { Colors, Fonts, Metrics } from '../../main/theme';

const ALLOWED = 'CA US AT BE BG CH CY CZ DE DK EE ES FI GB GR HR HU FR IE IT LT LV LU MT NL PL PT RO SE SK SI'.split(
  ' ',
);

const known: readonly string[] = getCountries();
const countries = known.filter((country) => ALLOWED.includes(country));

/** Letters that are drawn together as a flag. */
const flagOf = (country: string) =>
  String.fromCodePoint(...[...country].map((letter) => 0x1f1e6 + letter.charCodeAt(0) - 'A'.charCodeAt(0)));

interface Props {
  country?: string;
  onChange: (country: string) => void;
}

/** The country of a telephone number. */
export const CountryPicker = ({ country, onChange }: Props) => (
  <ModalDropdown
    label={t('spoken.country')}
    options={countries}
    value={country}
    renderRow={(option) => <Text style={Fonts.sub()}>{`${option} - ${flagOf(option)}`}</Text>}
    onSelect={(_, option) => onChange(option)}
    style={styles.button}
  >
    <Text style={styles.flag}>{country && known.includes(country) ? flagOf(country) : t('profile.select')}</Text>
  </ModalDropdown>
);

const styles = StyleSheet.create({
  button: { minWidth: Metrics.button, marginLeft: Metrics.smallerMargin, marginRight: Metrics.tinyMargin },
  flag: { ...Fonts.sub(), color: Colors.linkBlue, textAlign: 'center' },
});
