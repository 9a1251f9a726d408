import { Fragment, useContext } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { t } from '../../../i18n';
import { Colors, Fonts, Metrics } from '../../theme';
import { PlaceContext } from '../buttons/place';
import { Touchable } from '../buttons/Touchable';
import { IconTolvix, type TolvixGlyph } from '../icons/glyphs';
import { Alert } from '../overlays/Alert';

interface Answer {
  text: string;
  icon: TolvixGlyph;
  onPress: () => void;
  disabled?: boolean;
}

interface Props {
  answers: readonly Answer[];
  /** While one of them is being sent. */
  disabled?: boolean;
  /** They open a form in place of answering: glyph above label. */
  opensForms?: boolean;
}

/** Yes is green and no is red everywhere. */
const colors: { [icon in TolvixGlyph]?: string } = { check_circle: Colors.aquaGreen, close_circle: Colors.redOrange };

/** What can be answered here, at the foot of a screen or card: yes before no, in equal shares. */
export function AnswerBar({ answers, disabled = false, opensForms = false }: Props) {
  const place = useContext(PlaceContext);
  const press = (answer: () => void) => (place?.takeSurprise() ? Alert.alert(t('error.outdated')) : answer());
  return (
    <View style={styles.bar}>
      {answers.map(({ text, icon, onPress, ...answer }, index) => {
        const isOff = disabled || answer.disabled;
        return (
          <Fragment key={text}>
            {index > 0 && !opensForms && <View style={styles.divider} />}
            <Touchable
              disabled={isOff}
              onPress={() => press(onPress)}
              style={[styles.answer, opensForms && styles.form, isOff && styles.disabled]}
              pressedStyle={styles.pressed}
            >
              <IconTolvix name={icon} size={Metrics.icons.small} color={colors[icon] ?? Colors.linkBlue} />
              <Text numberOfLines={1} style={opensForms ? styles.formText : styles.text}>
                {text}
              </Text>
            </Touchable>
          </Fragment>
        );
      })}
    </View>
  );
}

const styles = StyleSheet.create({
  bar: { flexDirection: 'row', alignItems: 'center', height: 56, backgroundColor: Colors.primary },
  answer: {
    flexGrow: 1,
    flexShrink: 1,
    flexBasis: 0,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: Metrics.smallMargin,
    height: '100%',
    paddingHorizontal: Metrics.tightMargin,
  },
  // A long name takes from the room of short ones.
  form: { flexDirection: 'column', flexBasis: 'auto', gap: Metrics.tightMargin },
  pressed: { backgroundColor: Colors.surface.highlighted },
  disabled: { opacity: 0.4 },
  text: { ...Fonts.small('medium'), flexShrink: 1 },
  formText: { ...Fonts.xsmall('medium'), color: Colors.linkBlue },
  divider: { width: 1, height: '60%', backgroundColor: Colors.divider },
});
