import { ComingScreen, stack } from '../main/navigation/navigators';

export const CustomerSupportNavigator = stack({
  customerSupport: ComingScreen,
  ticketDetail: ComingScreen,
});
