import { StackActions, useNavigation, useRoute } from '@react-navigation/native';
import type { Moment } from 'moment-timezone';
import { closeRoutes } from '../../../main/navigation/useClose';
import { useDispatch } from '../../../main/store/hooks';
import type { ChangeRequestAction } from '../../../models/trades/changeRequest';
import { refreshEvents } from '../../personal/eventActions';
import { followTrade } from '../shiftActions';
import type { ChangeRequestResponse } from '../trades/changeRequestResponse';

/** What the shift screen, and those that tell more of its trades, do when something happens to a trade. */
export function useShiftHost(startTime?: Moment) {
  const navigation = useNavigation();
  const { key } = useRoute();
  const dispatch = useDispatch();

  /** Takes the screens above the shift's along. */
  const close = () => {
    const routes = navigation.getState()?.routes ?? [];
    const own = routes.findIndex((route) => route.key === key);
    const shift = routes.slice(0, own + 1).findLast(({ name }) => name === 'shift');
    if (shift) closeRoutes(shift.key, key);
  };

  return {
    onActionPressed: async (action?: ChangeRequestAction, response?: ChangeRequestResponse) => {
      const isOver = await dispatch(followTrade(action, response));
      if (isOver) close();
      return isOver;
    },
    onUnavailable: () => {
      dispatch(refreshEvents(startTime));
      navigation.dispatch(StackActions.popToTop());
    },
  };
}
