import { ownAccount } from '../contacts/people';
import type { OwnAccount } from '../entities/people';
import type { Requests } from '../frame/request';

export const profileRequests: Requests = {
  'PUT api/v2/account': (request): { account: OwnAccount } => {
    const { me } = request;
    me.communityWelcomeClosed ||= !!request.body<OwnAccount>().communityWelcomeClosed;
    return { account: ownAccount(request) };
  },
};
