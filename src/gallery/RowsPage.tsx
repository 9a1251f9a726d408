import { useState } from 'react';
import { t } from '../i18n';
import { AccountAvatar } from '../main/components/avatars/AccountAvatar';
import { GlyphButton } from '../main/components/buttons/GlyphButton';
import { AccountStatusTag } from '../main/components/labels/AccountStatusTag';
import { RowText } from '../main/components/rows/RowText';
import { ShowMoreLessDrawerList } from '../main/components/rows/ShowMoreLessDrawerList';
import { DrawerMenuItem, NavigableListItem } from '../main/components/SharedComponents';
import { Colors } from '../main/theme';
import { GalleryPage, Specimen } from './GalleryPage';
import { people } from './people';

const groups = ['EMERG', 'CARD', 'Anesthésiologie et soins intensifs pédiatriques', 'ORTHO', 'PEDS'];

const nothing = () => {};

export function RowsPage() {
  const [selected, select] = useState('CARD');
  const [showAll, setShowAll] = useState(false);
  const [first, second, third] = people;
  return (
    <GalleryPage title="Rows">
      <Specimen name="That open something">
        {first && (
          <NavigableListItem onPress={nothing}>
            <AccountAvatar account={first} />
            <RowText title={first.displayName()} subtitle={first.displayKindSpecialty()} />
          </NavigableListItem>
        )}
        {second && (
          <NavigableListItem unread onPress={nothing}>
            <AccountAvatar account={second} size={40} />
            <RowText title={second.displayName()} subtitle={second.displayKindSpecialty()} />
          </NavigableListItem>
        )}
        {third && (
          <NavigableListItem disabled onPress={nothing}>
            <AccountAvatar account={third} size={40} inactive />
            <RowText
              disabled
              title={third.displayName()}
              besideTitle={<AccountStatusTag type="betaMessaging" />}
              subtitle={third.displayKindSpecialty()}
            />
          </NavigableListItem>
        )}
        {first && (
          <NavigableListItem
            hideArrow
            control={<GlyphButton name="remove" label={t('actions.remove')} color={Colors.kiss} />}
          >
            <AccountAvatar account={first} size={40} />
            <RowText title={first.displayName()} subtitle={first.displayKindSpecialty()} />
          </NavigableListItem>
        )}
        <NavigableListItem onPress={nothing}>
          <RowText title={t('sceneHeaderTitle.notifications')} />
        </NavigableListItem>
      </Specimen>
      <Specimen name="Of a drawer">
        <DrawerMenuItem subItem label={t('calendar.myCalendar')} selected />
        <DrawerMenuItem subItem iconName="messages" label={t('sceneHeaderTitle.messages')} selected />
        <DrawerMenuItem
          iconName="archives"
          label={t('sceneHeaderTitle.documents')}
          chip={{ count: 12, color: Colors.foxOrange }}
        />
        <DrawerMenuItem checkCircle label={t('sceneHeaderTitle.calendar')} selected />
        <ShowMoreLessDrawerList
          title={t('calendar.scheduleGroups')}
          list={groups.map((label, key) => ({ value: label, key, label, isSelected: label === selected }))}
          minItemsDisplayed={3}
          showAllItems={showAll}
          onItemPress={select}
          onShowMoreLessPress={() => setShowAll(!showAll)}
        />
      </Specimen>
    </GalleryPage>
  );
}
