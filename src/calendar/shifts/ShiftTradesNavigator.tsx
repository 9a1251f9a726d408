import { lazyScreen, stack } from '../../main/navigation/navigators';
import { shiftScreens } from './shiftScreens';

export const ShiftTradesNavigator = stack({
  shiftTrades: lazyScreen(() => import('../screens'), 'ShiftTrades'),
  ...shiftScreens,
});
