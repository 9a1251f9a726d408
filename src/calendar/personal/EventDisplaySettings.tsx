import { useState } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { t } from '../../i18n';
import { Touchable } from '../../main/components/buttons/Touchable';
import { CustomizableSceneHeader } from '../../main/components/headers/CustomizableSceneHeader';
import { HeaderTitle } from '../../main/components/headers/HeaderTitle';
import { CancelButton, TextButton } from '../../main/components/headers/headerButtons';
import { showAlert } from '../../main/components/overlays/Alert';
import { CheckBox } from '../../main/components/pickers/Selector';
import { useClose } from '../../main/navigation/useClose';
import { system } from '../../main/platform/system';
import { failureText } from '../../main/rest/changes';
import { useDispatch, useSelector } from '../../main/store/hooks';
import { ApplicationStyles, Colors, Fonts, Metrics } from '../../main/theme';
import { saveSettings } from './calendarSettingsActions';
import { type DisplaySetting, getCalendarDisplaySettings } from './calendarSettingsState';

/** Which kinds of events the personal calendar shows. Nothing changes there until the choice is applied. */
export default function EventDisplaySettings() {
  const [settings, setSettings] = useState(useSelector(getCalendarDisplaySettings));
  const [saving, setSaving] = useState(false);
  const close = useClose();
  const dispatch = useDispatch();

  const toggle = ({ key }: DisplaySetting) =>
    setSettings(settings.map((setting) => (setting.key === key ? { key, value: !setting.value } : setting)));

  const apply = async () => {
    setSaving(true);
    try {
      await dispatch(saveSettings(settings));
      close();
    } catch (failure) {
      setSaving(false);
      showAlert({
        title: t('settings.error'),
        message: failureText(failure, t('settings.errorWhenApplyingSettings')),
        buttons: [{ text: t('settings.ok').toUpperCase() }],
      });
    }
  };

  return (
    <>
      <CustomizableSceneHeader
        leftSection={<CancelButton />}
        centerSection={system === 'android' && <HeaderTitle text={t('sceneHeaderTitle.modify')} />}
        rightSection={<TextButton text={t('settings.apply')} disabled={saving} onPress={apply} />}
      />
      <ScrollView>
        <Text role="heading" aria-level={2} style={styles.title}>
          {t('settings.modifyDisplay')}
        </Text>
        <View style={ApplicationStyles.separator} />
        {settings.map((setting) => (
          <SettingListItem key={setting.key} setting={setting} onToggle={() => toggle(setting)} />
        ))}
      </ScrollView>
    </>
  );
}

function SettingListItem({ setting, onToggle }: { setting: DisplaySetting; onToggle: () => void }) {
  const label = t(`settings.${setting.key}`);
  return (
    <Touchable role="checkbox" aria-checked={setting.value} aria-label={label} onPress={onToggle} style={styles.row}>
      <Text style={[Fonts.sub(), styles.label]}>{label}</Text>
      <View style={[styles.box, setting.value && styles.checked]}>
        <CheckBox selected={setting.value} disabled disabledColor={Colors.linkBlue} />
      </View>
    </Touchable>
  );
}

const styles = StyleSheet.create({
  title: { ...Fonts.sub('medium'), padding: Metrics.xregularMargin, backgroundColor: Colors.primary },
  row: {
    flexDirection: 'row',
    alignItems: 'stretch',
    minHeight: Metrics.listItem.normal,
    backgroundColor: Colors.primary,
    borderBottomWidth: Metrics.border.xxsmall,
    borderColor: Colors.divider,
  },
  label: { flex: 1, alignSelf: 'center', paddingHorizontal: Metrics.xregularMargin },
  box: { width: Metrics.listItem.normal, alignItems: 'center', justifyContent: 'center' },
  checked: { backgroundColor: Colors.hexToRGBA(Colors.royalBlue, 0.1) },
});
