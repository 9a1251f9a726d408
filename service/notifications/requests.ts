import type { Badges } from '../entities/notifications';
import type { Requests } from '../frame/request';

export const notificationsRequests: Requests = {
  'GET api/v2/badges': (): Badges => ({ messaging: { chat: { total: 0 }, communication: { total: 0 } } }),

  'GET api/v2/notifications': () => ({ data: { notifications: [] }, metadata: { itemCount: 0 } }),
};
