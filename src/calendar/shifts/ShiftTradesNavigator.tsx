import { stack } from '../../main/navigation/navigators';
import { laterScreen } from './laterScreen';
import { shiftScreens } from './shiftScreens';

export const ShiftTradesNavigator = stack({
  shiftTrades: laterScreen('ShiftTrades'),
  ...shiftScreens,
});
