import { t } from '../../i18n';
import { CustomizableSceneHeader } from '../../main/components/headers/CustomizableSceneHeader';
import { HeaderTitle } from '../../main/components/headers/HeaderTitle';
import { HamburgerButton } from '../../main/components/headers/headerButtons';
import { openRoute } from '../../main/navigation/NavigationService';
import { MessagingItem } from '../MessagingItem';

/** Chat and secure messages sound as the user has chosen for each. */
export default function MessagingNotifications() {
  return (
    <>
      <CustomizableSceneHeader
        leftSection={<HamburgerButton />}
        centerSection={<HeaderTitle text={t('messaging.notifications.title')} />}
      />
      <MessagingItem
        icon="doctor"
        label={t('messaging.notifications.options.colleagues')}
        onPress={() => openRoute('messagingNotificationsColleagues', { category: 'conversations' })}
      />
      <MessagingItem
        icon="post"
        label={t('messaging.notifications.options.hospital')}
        onPress={() => openRoute('messagingNotificationsHospital', { category: 'communications' })}
      />
    </>
  );
}
