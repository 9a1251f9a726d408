import type { Requests } from '../../frame/request';

export const communicationsRequests: Requests = {
  'GET api/v2/messages/folders': (): unknown[] => [],
};
