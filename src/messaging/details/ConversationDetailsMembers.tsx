import { useState } from 'react';
import { MessagingMembersList } from '../../contacts/members/MessagingMembersList';
import { t } from '../../i18n';
import { GlyphButton } from '../../main/components/buttons/GlyphButton';
import { BackButton } from '../../main/components/headers/BackButton';
import { CustomizableSceneHeader } from '../../main/components/headers/CustomizableSceneHeader';
import { HeaderTitle } from '../../main/components/headers/HeaderTitle';
import { DotsMenu } from '../../main/components/overlays/DotsMenu';
import { OverlaySpinner } from '../../main/components/overlays/Spinner';
import { ScrollableTabView, TabPage } from '../../main/components/tabs/ScrollableTabView';
import { openRoute } from '../../main/navigation/NavigationService';
import { useClose } from '../../main/navigation/useClose';
import { getSessionAccount } from '../../main/session/sessionState';
import type { AsyncAction } from '../../main/store/action';
import { useDispatch, useSelector } from '../../main/store/hooks';
import type { Account } from '../../models/account';
import { Contacts } from '../../models/list';
import { showConfirmation } from '../conversations/confirmations';
import type { Conversation } from '../conversations/conversation';
import { askForMembers } from '../conversations/conversationActions';
import { useWriteToAccount } from '../conversations/useWriteToAccount';
import { getShownConversation } from '../thread/conversationThreadState';
import { addConversationAdmin, removeConversationAdmin, removeMember, sendActivationInvite } from './memberActions';

/** Who takes part in a group, who of them administers it, and what can be done with each. */
export default function ConversationDetailsMembers() {
  const dispatch = useDispatch();
  const conversation = useSelector(getShownConversation);
  const [isUpdating, setUpdating] = useState(false);
  const update = async (action: AsyncAction<Promise<unknown>>) => {
    setUpdating(true);
    await dispatch(action);
    setUpdating(false);
  };
  return (
    <>
      <CustomizableSceneHeader
        leftSection={<BackButton />}
        centerSection={<HeaderTitle text={t('messaging.information.groupMembers')} />}
        rightSection={conversation?.admin && <AddContactsButton conversation={conversation} />}
      />
      {conversation && <Members conversation={conversation} update={update} />}
      <OverlaySpinner visible={isUpdating} />
    </>
  );
}

function AddContactsButton({ conversation }: { conversation: Conversation }) {
  const dispatch = useDispatch();
  const close = useClose();
  const add = async () => {
    if (await dispatch(askForMembers(conversation))) close();
  };
  return <GlyphButton name="add_contact" label={t('messaging.information.addMembers')} onPress={add} />;
}

interface Props {
  conversation: Conversation;
  /** Does something that nothing may come in between with. */
  update: (action: AsyncAction<Promise<unknown>>) => void;
}

function Members({ conversation, update }: Props) {
  const viewer = useSelector(getSessionAccount)?.setAdmin(!!conversation.admin);
  const others = conversation.conversationAccounts;
  const members = new Contacts({ contacts: viewer ? [...others, viewer] : others }).sortByLastName();
  const renderMenu = (account: Account) => (
    <ConversationDetailsMemberMenu conversation={conversation} account={account} update={update} />
  );
  return (
    <ScrollableTabView>
      <TabPage tabLabel={t('messaging.information.members')}>
        <MessagingMembersList accounts={members} renderControl={renderMenu} />
      </TabPage>
      <TabPage tabLabel={t('messaging.information.admins')}>
        <MessagingMembersList accounts={members.filter((account) => account.hasAdmin())} renderControl={renderMenu} />
      </TabPage>
    </ScrollableTabView>
  );
}

function ConversationDetailsMemberMenu({ conversation, account, update }: Props & { account: Account }) {
  const dispatch = useDispatch();
  const writeToAccount = useWriteToAccount();
  const { conversationId, admin } = conversation;
  const { id = 0 } = account;
  const isOwn = id === conversation.accountId;
  const isLastAdmin = conversation.isLastAdmin();
  const canWrite = account.hasAccessToMessaging && !account.hasSecureMessaging;
  const options = [
    admin &&
      account.canBeInvited && {
        title: t('messaging.actions.sendActivationInvite'),
        icon: 'bell' as const,
        onPress: () => dispatch(sendActivationInvite(conversationId, id)),
      },
    admin &&
      canWrite &&
      !(isOwn && isLastAdmin) && {
        title: t(account.hasAdmin() ? 'messaging.actions.removeAdmin' : 'messaging.actions.nameAdmin'),
        icon: 'doctor' as const,
        onPress: () =>
          update((account.hasAdmin() ? removeConversationAdmin : addConversationAdmin)(conversationId, id)),
      },
    canWrite && {
      title: t('messaging.actions.sendMessage'),
      icon: 'messages' as const,
      onPress: () => writeToAccount(account),
    },
    {
      title: t('messaging.actions.seeProfile'),
      icon: 'person' as const,
      onPress: () => openRoute('messagingProfile', { account }),
    },
    admin &&
      !isOwn && {
        title: t('messaging.actions.remove'),
        icon: 'close_circle' as const,
        onPress: () => update(removeMember(conversationId, id)),
      },
    isOwn && {
      title: t('messaging.information.quit'),
      icon: 'close_circle' as const,
      onPress: () => dispatch(showConfirmation(isLastAdmin ? 'PROMOTE_BEFORE_QUIT' : 'QUIT', conversationId)),
    },
  ];
  return <DotsMenu title={account.displayName()} customOptions={options.filter((option) => !!option)} />;
}
