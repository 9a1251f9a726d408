import { ComingScreen, stack } from '../../main/navigation/navigators';
import { shiftScreens } from './shiftScreens';

export const ShiftTradesNavigator = stack({
  shiftTrades: ComingScreen,
  ...shiftScreens,
});
