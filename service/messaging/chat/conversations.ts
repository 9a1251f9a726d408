/*
 * Opens conversations and changes who belongs to them and who administers them. The changes run in
 * one order: first the checks that can refuse, then the facts in the store, then the events to the
 * members, so that a refusal leaves the conversation as it was. Changes of members also leave a
 * row in the thread, posted while the person is a member.
 */
import { forbidden, invalid } from '../../frame/failure';
import { sendBadges } from '../../notifications/badges';
import type { Store } from '../../store';
import {
  type ConversationFacts,
  conversationChannel,
  globalChannel,
  type MemberFacts,
  memberOf,
  privateConversation,
} from './facts';
import { addMessage, postSystemRow, stopTyping, tellReadStatus } from './messages';
import { changeState } from './states';
import { member as memberView, named } from './views';

/**
 * Includes the creator: a group of 148 can take two more, but not three.
 */
const mostMembers = 150;

function addMember({ members, messages }: ConversationFacts, accountId: number, admin: boolean): void {
  // Must run before the row about the joining is posted. With 40 as the last id, joinedId and
  // readId are both 40: older messages are neither unread for the new member nor waited for. An
  // empty conversation gives 0.
  const joinedId = messages.at(-1)?.id ?? 0;
  members.set(accountId, {
    accountId,
    admin,
    state: 'available',
    joinedId,
    readId: joinedId,
    readAt: null,
    mutedForever: false,
    mutedUntil: null,
  });
}

/** A new conversation as a mere fact: nobody is told. */
export function addConversation(
  store: Store,
  creatorId: number,
  accountIds: Set<number>,
  { id, name = null }: { id?: number; name?: string | null } = {},
): ConversationFacts {
  // Private conversations have no administrator, so nobody passes asAdministrator() there.
  const isPrivate = accountIds.size <= 2;
  const conversation: ConversationFacts = {
    id: id ?? store.newId('conversation'),
    name,
    private: isPrivate,
    members: new Map(),
    messages: [],
  };
  for (const accountId of accountIds) addMember(conversation, accountId, !isPrivate && accountId === creatorId);
  store.conversations.set(conversation.id, conversation);
  // Gives the conversation the first message that lastMessage() demands. It then counts as read by
  // all members, so a new conversation begins with nothing unread.
  const { id: createdId } = addMessage(store, conversation, creatorId, { type: 'created' });
  for (const member of conversation.members.values()) member.readId = createdId;
  return conversation;
}

/** Up to two people have one conversation, which is found again; more people always make a new group. */
export function openConversation(store: Store, creatorId: number, ids: number[], name?: string): ConversationFacts {
  const accountIds = new Set([creatorId, ...ids]);
  // Looks all of them up before anything is stored, so that a lookup that throws leaves nothing
  // half made.
  for (const accountId of accountIds) store.account(accountId);
  if (accountIds.size > mostMembers) throw invalid();
  const known = privateConversation(store, accountIds);
  if (known) {
    // Brings it back for the one who asks; the other member's state stays as it is.
    if (memberOf(known, creatorId).state === 'deleted') changeState(store, known, creatorId, 'available');
    return known;
  }
  const conversation = addConversation(store, creatorId, accountIds, { name });
  tellMembers(store, conversation);
  return conversation;
}

const administrators = ({ members }: ConversationFacts) => [...members.values()].filter(({ admin }) => admin);

/** Only they may change a group. */
export function asAdministrator(conversation: ConversationFacts, accountId: number): MemberFacts {
  const member = memberOf(conversation, accountId);
  if (!member.admin) throw forbidden();
  return member;
}

function tellMembers(store: Store, conversation: ConversationFacts): void {
  // The list is built anew for each member, because the view of a member depends on who looks.
  for (const accountId of conversation.members.keys()) {
    const viewer = { store, me: store.account(accountId) };
    store.channels.send(globalChannel(accountId), 'list_update_member_list', {
      conversationId: conversation.id,
      accountCount: conversation.members.size,
      listAccounts: [...conversation.members.values()].map((member) => memberView(viewer, member)),
    });
  }
}

/** New members see the earlier messages. */
export function addMembers(store: Store, conversation: ConversationFacts, accountIds: number[]): void {
  const added = accountIds.filter((id) => !conversation.members.has(id));
  for (const id of added) store.account(id);
  // privateConversation() finds a conversation by its exact members, so a private one may not gain
  // or lose any.
  if (conversation.private) throw invalid();
  if (conversation.members.size + added.length > mostMembers) throw invalid();
  for (const id of added) {
    addMember(conversation, id, false);
    postSystemRow(store, conversation, id, 'joined');
  }
  tellOfChange(store, conversation, added, []);
}

export function removeMember(store: Store, conversation: ConversationFacts, accountId: number): void {
  const member = memberOf(conversation, accountId);
  if (conversation.private) throw invalid();
  // Without an administrator nobody could change the group any more.
  if (member.admin && administrators(conversation).length === 1) throw invalid();
  if (store.typists.get(accountId) === conversation.id) stopTyping(store, accountId);
  postSystemRow(store, conversation, accountId, 'left');
  // Comes after the row and before the events, so that the new lists and counts are without this
  // member. They are still in the room for the news of the change, and leave it only afterwards.
  // The badges come last, counted without this conversation.
  conversation.members.delete(accountId);
  tellOfChange(store, conversation, [], [accountId]);
  store.channels.send(globalChannel(accountId), 'list_left', { conversationId: conversation.id });
  store.channels.remove(accountId, conversationChannel(conversation.id));
  sendBadges(store, accountId);
}

function tellOfChange(store: Store, conversation: ConversationFacts, added: number[], removed: number[]): void {
  // One payload goes to the whole channel, so the first remaining member stands in as the viewer
  // for all.
  const [reader = 0] = conversation.members.keys();
  const viewer = { store, me: store.account(reader) };
  // Removed accounts are no longer among the members, hence the substitute without administration.
  const people = (ids: number[]) =>
    ids.map((accountId) => memberView(viewer, conversation.members.get(accountId) ?? { accountId, admin: false }));
  store.channels.send(conversationChannel(conversation.id), 'mess_update_member_list', {
    conversationId: conversation.id,
    addedAccounts: people(added),
    removedAccounts: people(removed),
  });
  // The row that tells of the change has set it back, like any new message.
  tellReadStatus(store, conversation);
  tellMembers(store, conversation);
}

export function setAdministrator(store: Store, conversation: ConversationFacts, accountId: number, admin: boolean) {
  const member = memberOf(conversation, accountId);
  // Taking the role from somebody who doesn't have it passes and changes nothing.
  if (!admin && member.admin && administrators(conversation).length === 1) throw invalid();
  member.admin = admin;
  const payload = { ...named(store, accountId), admin };
  store.channels.send(conversationChannel(conversation.id), 'mess_admin', payload);
}
