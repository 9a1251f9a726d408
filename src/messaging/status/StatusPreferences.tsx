import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { t } from '../../i18n';
import { Touchable } from '../../main/components/buttons/Touchable';
import { BackButton } from '../../main/components/headers/BackButton';
import { CustomizableSceneHeader } from '../../main/components/headers/CustomizableSceneHeader';
import { HeaderTitle } from '../../main/components/headers/HeaderTitle';
import { IconTolvix } from '../../main/components/icons/glyphs';
import { ask } from '../../main/navigation/ask';
import { useClose } from '../../main/navigation/useClose';
import { PendoEvents, trackEvent } from '../../main/reporting/analytics';
import { getAccountStatusById } from '../../main/session/accountsStatus';
import { getSessionAccount } from '../../main/session/sessionState';
import { useDispatch, useSelector } from '../../main/store/hooks';
import { Colors, Fonts, Metrics } from '../../main/theme';
import { updateSessionAccountStatus } from './statusActions';

const options = [
  { type: 'online', color: Colors.brightGreen },
  { type: 'offline', color: Colors.hexToRGBA(Colors.nightSky, 0.8) },
  { type: 'absent', color: Colors.rainPurple },
  { type: 'busy', color: Colors.paleTigerOrange },
] as const;

/** How colleagues see the user. */
export default function StatusPreferences() {
  const dispatch = useDispatch();
  const close = useClose();
  const status = useSelector((state) => getAccountStatusById(state, getSessionAccount(state)?.id ?? 0));
  // The service keeps "offline" under this name.
  const current = status?.type === 'hidden' ? 'offline' : status?.type;

  const choose = (type: (typeof options)[number]['type']) => {
    if (type !== status?.type) trackEvent(PendoEvents.ACTION_EDIT_MESSAGING_STATUS, { from: status?.type, to: type });
    dispatch(updateSessionAccountStatus(type));
    if (type !== 'busy') close();
  };

  return (
    <>
      <CustomizableSceneHeader
        leftSection={<BackButton />}
        centerSection={<HeaderTitle text={t('sharedMessaging.statusPreferences')} />}
      />
      <ScrollView role="radiogroup" aria-label={t('sharedMessaging.statusPreferences')} style={styles.screen}>
        {options.map(({ type, color }) => (
          <View key={type} style={styles.option}>
            <Touchable
              role="radio"
              aria-checked={type === current}
              onPress={() => choose(type)}
              style={styles.row}
              pressedStyle={styles.pressed}
            >
              <View style={[styles.chip, { backgroundColor: color }]} />
              <Text style={styles.label}>{t(`sharedMessaging.accountStatusType.${type}`)}</Text>
              {type === current && (
                <IconTolvix name="check_circle_full" size={Metrics.icons.normal} color={Colors.royalBlue} />
              )}
            </Touchable>
            {type === 'busy' && current === 'busy' && <CustomText text={status?.custom ?? ''} />}
          </View>
        ))}
      </ScrollView>
    </>
  );
}

/** What the user does meanwhile, in their own words. */
function CustomText({ text }: { text: string }) {
  const dispatch = useDispatch();
  const edit = () =>
    ask('StatusPreferencesCustomText', { text }, async (edited) => {
      if (!(await dispatch(updateSessionAccountStatus('busy', edited)))) throw new Error('The status was refused');
    });
  return (
    <Touchable onPress={edit} style={styles.customText} pressedStyle={styles.pressed}>
      <Text style={text ? styles.quietHint : styles.hint}>{t('sharedMessaging.textToShow')}</Text>
      {!!text && <Text style={Fonts.sub()}>{text}</Text>}
    </Touchable>
  );
}

const textEdge = Metrics.xregularMargin * 2 + Metrics.icons.small;

const styles = StyleSheet.create({
  screen: { backgroundColor: Colors.paleBlueBackground },
  option: { backgroundColor: Colors.primary },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: Metrics.xregularMargin,
    minHeight: Metrics.listItem.normal,
    paddingHorizontal: Metrics.xregularMargin,
  },
  pressed: { backgroundColor: Colors.surface.highlighted },
  chip: {
    width: Metrics.icons.smaller,
    height: Metrics.icons.smaller,
    marginHorizontal: (Metrics.icons.small - Metrics.icons.smaller) / 2,
    borderRadius: Metrics.radius.circle,
  },
  label: { ...Fonts.sub(), flex: 1 },
  customText: {
    justifyContent: 'center',
    gap: Metrics.hairlineMargin,
    minHeight: Metrics.listItem.normal,
    paddingLeft: textEdge,
    paddingRight: Metrics.xregularMargin,
    paddingBottom: Metrics.smallerMargin,
  },
  hint: { ...Fonts.sub(), color: Colors.linkBlue },
  quietHint: { ...Fonts.small(), color: Colors.onSurface.secondary },
});
