import { lazyScreen, severalOf, stack } from '../main/navigation/navigators';
import type { ParamsOf } from '../main/navigation/routes';

export const CustomerSupportNavigator = stack({
  customerSupport: lazyScreen(() => import('./screens'), 'CustomerSupport'),
  ticketDetail: severalOf(
    lazyScreen(() => import('./screens'), 'TicketDetail'),
    ({ request }: ParamsOf<'ticketDetail'>) => request.id,
  ),
});
