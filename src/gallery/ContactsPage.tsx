/*
 * Imitates the contacts screen with sample people: a header, the people grouped under the first
 * letter of their last name, two buttons and a blank slate. The sections are worked out anew at
 * each render from the shared samples, without store or requests. The header buttons and rows have
 * no handlers, so the page is there to be looked at and scrolled.
 */
import { ScrollView, StyleSheet, View } from 'react-native';
import { t } from '../i18n';
import { Images } from '../main/assets/images';
import { AccountAvatar } from '../main/components/avatars/AccountAvatar';
import { GlyphButton } from '../main/components/buttons/GlyphButton';
import { BackButton } from '../main/components/headers/BackButton';
import { CustomizableSceneHeader } from '../main/components/headers/CustomizableSceneHeader';
import { HeaderTitle } from '../main/components/headers/HeaderTitle';
import { AccountStatusTag } from '../main/components/labels/AccountStatusTag';
import { MessagingListBlankSlate } from '../main/components/notices/blankSlates';
import { RowText } from '../main/components/rows/RowText';
import { SectionTitle } from '../main/components/rows/SectionTitle';
import { Button, NavigableListItem } from '../main/components/SharedComponents';
import { Metrics } from '../main/theme';
import { people } from './people';

/** A whole screen, as the others should feel. */
export function ContactsPage() {
  // The Set keeps each initial once, so two names in T make one section. The sort goes by
  // character code: an accented capital such as É comes after Z and has a section of its own,
  // apart from E.
  const letters = [...new Set(people.map((account) => account.lastName?.charAt(0) ?? ''))].sort();
  // Only the letters are sorted; within a section people keep the order of the sample list. An
  // account that isn't confirmed is marked twice, by its inactive avatar and by the tag beside the
  // name. ScrollView renders all rows at once, which suits a short list.
  return (
    <>
      <CustomizableSceneHeader
        leftSection={<BackButton />}
        centerSection={<HeaderTitle text={t('contact.myContacts')} />}
        rightSection={
          <>
            <GlyphButton name="bell" label="bell" />
            <GlyphButton name="search" label={t('search')} />
          </>
        }
      />
      <ScrollView>
        {letters.map((letter) => (
          <View key={letter}>
            <SectionTitle text={letter} />
            {people
              .filter((account) => account.lastName?.startsWith(letter))
              .map((account) => (
                <NavigableListItem key={account.id} hideArrow>
                  <AccountAvatar account={account} size={40} showChipStatus inactive={!account.isConfirmed} />
                  <RowText
                    title={account.displayName()}
                    besideTitle={!account.isConfirmed && <AccountStatusTag type="inactive" />}
                    subtitle={account.displayKindSpecialty()}
                  />
                </NavigableListItem>
              ))}
          </View>
        ))}
        <View style={styles.buttons}>
          <Button theme="blue" text={t('actions.confirm')} style={styles.button} />
          <Button theme="lightBlue" text={t('actions.cancel')} style={styles.button} />
        </View>
        <SectionTitle text={t('contact.distributionLists')} />
        <MessagingListBlankSlate
          image={Images.contactsColleagues}
          title={t('contact.noContactToDisplay')}
          description={t('contact.verifySearchQuery')}
        />
      </ScrollView>
    </>
  );
}

/**
 * With flex 1 on each, the two buttons share the width equally whatever the length of their texts.
 */
const styles = StyleSheet.create({
  buttons: { flexDirection: 'row', gap: Metrics.littleMargin, padding: Metrics.xregularMargin },
  button: { flex: 1 },
});
