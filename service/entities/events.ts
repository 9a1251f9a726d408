import type { Badges } from './notifications';
import type { Presence } from './people';

/** What the sockets carry: the payload of each event under its name. */
export interface SocketEvents {
  badges: Badges;
  push: { custom_notification: string };
  status_update: { accountId: number; status: Presence };
}
