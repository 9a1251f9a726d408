/*
 * Shows the pickers for one value out of several: dropdowns, a dialog, check boxes, radio buttons
 * and a whole screen. The page holds the chosen values and hands the same state to several
 * variants, so a choice in one shows in the others. The screen version is mounted separately, with
 * route parameters made up on the spot.
 */
import { NavigationRouteContext } from '@react-navigation/native';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { t } from '../i18n';
import { DialogItemPicker, ItemPicker, PickerTrigger } from '../main/components/pickers/ItemPicker';
import ItemPickerScene from '../main/components/pickers/ItemPickerScene';
import { ModalDropdown } from '../main/components/pickers/ModalDropdown';
import { CheckBox, RadioButton } from '../main/components/pickers/Selector';
import { RowText } from '../main/components/rows/RowText';
import { Metrics } from '../main/theme';
import { GalleryPage, Specimen } from './GalleryPage';
import { people } from './people';

/**
 * The const assertion makes each code a literal type, from which the state and nameOf derive the
 * codes they accept. A code added here also needs its translation.
 */
const territories = ['ab', 'bc', 'mb', 'nb', 'nl', 'ns', 'on', 'pe', 'qc', 'sk'] as const;
/**
 * Turns a code into its label: 'qc' is looked up as profile.territories.qc. It runs at render, so
 * the label follows the language.
 */
const nameOf = (code: (typeof territories)[number]) => t(`profile.territories.${code}`);
/**
 * Codes are plain strings, so strict equality is enough to find the selected one.
 */
const same = (a: string, b: string) => a === b;

export function PickersPage() {
  const [territory, setTerritory] = useState<(typeof territories)[number]>('qc');
  // Built on each render to read the translations anew. The frequency in state therefore stays an
  // object from an earlier render, with the same text but another identity than the entry in this
  // array.
  const frequencies = [
    { text: t('messaging.notifications.settings.labels.sound') },
    { text: t('messaging.notifications.settings.labels.vibration') },
  ];
  const [frequency, setFrequency] = useState(frequencies[0]);
  // One flag drives both pairs: each second control shows the opposite. The check boxes have no
  // handler, so the radio buttons are what changes it.
  const [checked, setChecked] = useState(true);
  // Shared by four ItemPickers, which differ only in title, mode and disabled. The value and the
  // options are codes; format and buttonText turn them into labels for display.
  const choice = {
    options: territories,
    format: nameOf,
    compare: same,
    value: territory,
    buttonText: nameOf(territory),
    onSubmit: setTerritory,
  };
  const title = t('profile.territory');

  // In the corner, the first ModalDropdown has neither options nor onLoad and so stands for one
  // still loading, while the second rejects its load to show the failure. Their children are the
  // triggers that open them. The last dropdown draws its rows with renderRow, so its options can
  // be whole accounts instead of strings.
  return (
    <GalleryPage title="Pickers">
      <Specimen name="Out of a list that drops down">
        <View style={styles.form}>
          <ItemPicker {...choice} title={title} />
          <ItemPicker {...choice} title={title} mode="row" />
          <ItemPicker {...choice} title={title} disabled />
        </View>
      </Specimen>
      <Specimen name="In the dialog">
        <View style={styles.form}>
          <DialogItemPicker
            mode="row"
            title={t('messaging.notifications.settings.labels.notificationFrequency')}
            buttonText={frequency?.text ?? ''}
            value={frequency}
            dialogConfigurations={{
              title: t('messaging.notifications.settings.labels.notificationFrequency'),
              buttons: frequencies,
            }}
            onSubmit={setFrequency}
          />
        </View>
      </Specimen>
      <Specimen name="Selectors">
        <View style={styles.form}>
          <CheckBox selected={checked} label={t('optional')} />
          <CheckBox selected={!checked} label={t('optional')} />
          <CheckBox selected disabled label={t('optional')} />
          <RadioButton selected={checked} text={t('public')} onPress={() => setChecked(true)} />
          <RadioButton selected={!checked} text={t('private')} onPress={() => setChecked(false)} />
        </View>
      </Specimen>
      <Specimen name="In a corner, still loading, or failed">
        <View style={styles.form}>
          <View style={styles.corner}>
            <ModalDropdown label={t('profile.select')} onSelect={() => {}}>
              <PickerTrigger buttonText="…" />
            </ModalDropdown>
            <ModalDropdown label={t('retry')} onSelect={() => {}} onLoad={() => Promise.reject()}>
              <PickerTrigger buttonText="!" />
            </ModalDropdown>
            <ItemPicker {...choice} />
          </View>
        </View>
      </Specimen>
      <Specimen name="With rows of one’s own" inset>
        <ModalDropdown
          label={t('profile.select')}
          options={people}
          renderRow={(account) => <RowText title={account.displayName()} subtitle={account.displayKindSpecialty()} />}
          onSelect={() => {}}
        >
          <PickerTrigger buttonText={t('profile.select')} />
        </ModalDropdown>
      </Specimen>
    </GalleryPage>
  );
}

/** The screen as it is opened by a form. */
export function ItemPickerPage() {
  // The selection is an index into items, not a code. Because items is mapped from territories in
  // the same order, indexOf fits both: 'qc' gives 8.
  const params = {
    title: t('profile.territory'),
    items: territories.map(nameOf),
    selected: territories.indexOf('qc'),
    confirmSelection: true,
  };
  // Replaces the route context for the scene, so it finds these parameters when it reads its
  // route. The route of the surrounding gallery screen is opened by name alone and carries none.
  return (
    <NavigationRouteContext.Provider value={{ key: 'itemPicker', name: 'itemPicker', params }}>
      <ItemPickerScene />
    </NavigationRouteContext.Provider>
  );
}

/**
 * The corner style pushes its pickers to the right edge, where a dropdown has little room beside
 * it.
 */
const styles = StyleSheet.create({
  form: { gap: Metrics.smallMargin, paddingHorizontal: Metrics.xregularMargin },
  corner: { alignItems: 'flex-end' },
});
