import { t } from '../../i18n';
import { MoreOptionsButton } from '../../main/components/overlays/MoreOptionsButton';
import { openRoute } from '../../main/navigation/NavigationService';
import { PendoEvents, trackEvent } from '../../main/reporting/analytics';
import { getMessagingCommunicationsAvailable } from '../../main/session/products';
import { useDispatch, useSelector } from '../../main/store/hooks';
import { Colors } from '../../main/theme';
import { writeNewMessage } from '../conversations/conversationActions';

/** Begins a conversation or a secure message. */
export function MessagingListMoreOptionsButton() {
  const dispatch = useDispatch();
  const hasCommunications = useSelector((state) => getMessagingCommunicationsAvailable(state));
  const chat = {
    iconName: 'doctor',
    name: t('messaging.tabs.chat'),
    onPress() {
      trackEvent(PendoEvents.ACTION_NEW_CHAT_CONVERSATION_PRESS);
      dispatch(writeNewMessage());
    },
  } as const;
  const communication = {
    iconName: 'post',
    name: t('messaging.tabs.messages'),
    onPress() {
      trackEvent(PendoEvents.ACTION_NEW_COMMUNICATION_PRESS);
      openRoute('ComposeMessageModalNavigator');
    },
  } as const;
  return (
    <MoreOptionsButton
      circleButtonColor={Colors.brightGreen}
      circleButtonIcon="plus"
      moreOptionsItems={hasCommunications ? [chat, communication] : [chat]}
    />
  );
}
