import { lazyScreen, severalOf, stack } from '../main/navigation/navigators';
import type { ParamsOf } from '../main/navigation/routes';

export const CustomerSupportNavigator = stack({
  customerSupport: lazyScreen(() => import('./CustomerSupport')),
  ticketDetail: severalOf(
    lazyScreen(() => import('./TicketDetail')),
    ({ request }: ParamsOf<'ticketDetail'>) => request.id,
  ),
});
