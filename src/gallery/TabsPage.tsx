import { useState } from 'react';
import { ScrollView, View } from 'react-native';
import { t } from '../i18n';
import { AccountAvatar } from '../main/components/avatars/AccountAvatar';
import { BackButton } from '../main/components/headers/BackButton';
import { CustomizableSceneHeader } from '../main/components/headers/CustomizableSceneHeader';
import { HeaderTitle } from '../main/components/headers/HeaderTitle';
import { RowText } from '../main/components/rows/RowText';
import { BlankSlate, NavigableListItem } from '../main/components/SharedComponents';
import { ScrollableTabBar, TabBarModes } from '../main/components/tabs/ScrollableTabBar';
import { ScrollableTabView, TabPage } from '../main/components/tabs/ScrollableTabView';
import { Colors } from '../main/theme';
import { people } from './people';

const answers = ['check_circle', 'close_circle', 'question_mark_circle'];

export function TabsPage() {
  const [active, setActive] = useState(0);
  const action = t('notification.actionRequired');
  const activity = t('notification.activity');
  const contacts = t('contact.contacts');
  return (
    <>
      <CustomizableSceneHeader leftSection={<BackButton />} centerSection={<HeaderTitle text="Tabs" />} />
      <ScrollableTabBar
        tabBarProps={{ mode: TabBarModes.ATTENDEES, attendeesCount: [12, 3, 40], tabsColor: Colors.aquaGreen }}
        tabs={answers}
        activeTab={active}
        goToPage={setActive}
      />
      <ScrollableTabBar
        tabBarProps={{ mode: TabBarModes.NOTIFICATIONS, badgesCounts: { [action]: 5, [activity]: 5 } }}
        tabs={[action, activity]}
        activeTab={active}
        goToPage={setActive}
      />
      <View style={{ height: 24 }} />
      <ScrollableTabView tabBarProps={{ badgesCounts: { [contacts]: 12 } }}>
        <TabPage tabLabel={contacts}>
          <ScrollView>
            {[...people, ...people].map((account, index) => (
              // biome-ignore lint/suspicious/noArrayIndexKey: the same people twice
              <NavigableListItem key={index} hideArrow>
                <AccountAvatar account={account} size={40} />
                <RowText title={account.displayName()} subtitle={account.displayKindSpecialty()} />
              </NavigableListItem>
            ))}
          </ScrollView>
        </TabPage>
        <TabPage tabLabel={t('contact.distributionLists')}>
          <BlankSlate icon="distribution_list" title={t('contact.noContactInList')} />
        </TabPage>
        {false}
      </ScrollableTabView>
    </>
  );
}
