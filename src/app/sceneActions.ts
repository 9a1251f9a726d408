import { getShiftTradeCurrentTab } from '../calendar/shifts/shiftTradesState';
import { setCurrentScene } from '../main/navigation/navigationState';
import type { RouteName } from '../main/navigation/routes';
import { trackScreen } from '../main/reporting/analytics';
import { getLandingPage, LandingPageEnum } from '../main/session/sessionState';
import type { AsyncAction } from '../main/store/action';
import { getSharedMessagingCurrentTab, TabsName } from '../messaging/sharedMessagingState';
import { adjustKeyboardMode, applySceneStatusBarTheme, getSceneDelay, safeAreaOf } from './scenes';

let pending: ReturnType<typeof setTimeout> | undefined;

/** Another scene is in front: the phone's bars follow it, and its view is counted. */
export const sceneChanged =
  (scene: RouteName): AsyncAction =>
  (dispatch) => {
    applySceneStatusBarTheme(scene);
    adjustKeyboardMode(scene);
    dispatch(trackScene(scene));
    clearTimeout(pending);
    const record = () => dispatch(setCurrentScene(scene, safeAreaOf(scene)));
    const delay = getSceneDelay(scene);
    if (delay) pending = setTimeout(record, delay);
    else record();
  };

/** Some scenes show one of several pages, which are counted apart. */
const trackScene =
  (scene: RouteName): AsyncAction =>
  (_dispatch, getState) => {
    const state = getState();
    if (scene === 'shiftTrades') {
      return trackScreen(getShiftTradeCurrentTab(state) === 'offers' ? 'shiftTrades' : 'marketplace');
    }
    trackScreen(scene);
    if (scene !== 'messaging') return;
    const shown = getSharedMessagingCurrentTab(state);
    const isChat = shown ? shown === TabsName.CHAT : getLandingPage(state) !== LandingPageEnum.COMMUNICATION;
    trackScreen(isChat ? 'conversations' : 'communications');
  };
