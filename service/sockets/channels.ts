import type { Store } from '../store';

type Rule = (store: Store, accountId: number, id: number) => boolean;

const own: Rule = (_store, accountId, id) => accountId === id;

/** Who may join a channel, by the part of its name before the id. */
const rules: Record<string, Rule> = {
  'presence-badges-': own,
  'presence-account-': own,
  'presence-account_status-': () => true,
  'presence-messaging_global-': own,
  'presence-messaging_conversation-': (store, accountId, id) =>
    store.conversations.get(id)?.members.has(accountId) ?? false,
};

export function mayJoin(store: Store, accountId: number, channel: string): boolean {
  const [, prefix = '', id = ''] = /^(\D+)(\d+)$/.exec(channel) ?? [];
  return rules[prefix]?.(store, accountId, Number(id)) ?? false;
}
