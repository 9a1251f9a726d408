import { StackActions, useNavigation, useRoute } from '@react-navigation/native';
import { closeRoutes } from '../../../main/navigation/useClose';
import { useDispatch } from '../../../main/store/hooks';
import type { ChangeRequestAction } from '../../../models/trades/changeRequest';
import type { Schedule } from '../../../models/trades/schedule';
import { refreshEvents } from '../../personal/eventActions';
import { followTrade } from '../shiftActions';
import type { ChangeRequestResponse } from '../trades/changeRequestResponse';

/** What the shift screen, and those that tell more of its trades, do when something happens to a trade. */
export function useShiftHost(shift: Schedule) {
  const navigation = useNavigation();
  const { key } = useRoute();
  const dispatch = useDispatch();

  const getRoutes = () => navigation.getState()?.routes ?? [];

  /** Closes the shift with the screens that tell of its trades. What was opened above them stays. */
  const close = () => {
    const routes = getRoutes();
    let last = routes.findIndex((route) => route.key === key);
    const first = routes.slice(0, last + 1).findLast(({ name }) => name === 'shift');
    while (routes[last + 1]?.name.startsWith('multi')) last++;
    if (first) closeRoutes(first.key, routes[last]?.key);
  };

  return {
    shifts: [shift],
    close,
    onActionPressed: async (action?: ChangeRequestAction, response?: ChangeRequestResponse) => {
      const isOver = await dispatch(followTrade(shift, action, response));
      if (isOver) close();
      return isOver;
    },
    onUnavailable: () => {
      dispatch(refreshEvents(shift.startTime));
      // Who has left meanwhile stays where they are.
      if (getRoutes().some((route) => route.key === key)) navigation.dispatch(StackActions.popToTop());
    },
  };
}
