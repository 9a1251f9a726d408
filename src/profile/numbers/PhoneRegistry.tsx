import { Fragment } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { t } from '../../i18n';
import { Touchable } from '../../main/components/buttons/Touchable';
import { IconTolvix } from '../../main/components/icons/glyphs';
import { ApplicationStyles, Colors, Metrics } from '../../main/theme';
import { ProfileHeader } from '../pages';
import { profileStyles } from '../styles';
import { useCoordinateForm } from './CoordinateForm';
import { PhoneRegistryItem, visibilities } from './PhoneRegistryItem';

/** Who finds the edited number on the hospital's console. */
export default function PhoneRegistry() {
  const { coordinate, change } = useCoordinateForm();
  return (
    <>
      <ProfileHeader title={t('profile.coordinates.consoleDisplay')} />
      <ScrollView role="radiogroup" style={profileStyles.page}>
        {visibilities.map((visibility) => {
          const isChosen = visibility === coordinate.visibility;
          return (
            <Fragment key={visibility}>
              <Touchable
                role="radio"
                aria-checked={isChosen}
                onPress={() => change({ visibility })}
                style={styles.row}
                pressedStyle={styles.pressed}
              >
                <PhoneRegistryItem visibility={visibility} />
                {isChosen && <IconTolvix name="check_circle_full" size={Metrics.icons.small} color={Colors.linkBlue} />}
              </Touchable>
              <View style={ApplicationStyles.separator} />
            </Fragment>
          );
        })}
      </ScrollView>
    </>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: Metrics.xregularMargin,
    padding: Metrics.xregularMargin,
    backgroundColor: Colors.primary,
  },
  pressed: { backgroundColor: Colors.hexToRGBA(Colors.linkBlue, 0.14) },
});
