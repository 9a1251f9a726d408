import { type NavigationAction, useNavigation, usePreventRemove } from '@react-navigation/native';
import { useEffect, useRef } from 'react';
import { t } from '../../i18n';
import { Alert } from '../components/overlays/Alert';
import { type OverlayHandle, whenUncovered } from '../components/overlays/OverlayHost';
import { resetPushNotification, setPushNotification } from '../push/messagingPushNotification';
import { getSessionAccount } from '../session/sessionState';
import type { AsyncAction } from '../store/action';
import { useDispatch } from '../store/hooks';
import { navigationContainer } from './NavigationService';
import type { RouteName } from './routes';
import { isAside, isClosing } from './useClose';

interface Options {
  /** Until the outcome is known the form waits: nobody can leave it, and nobody is asked. */
  isSending?: boolean;
  /** Also when the user goes back or closes the form. */
  asksOnBack?: boolean;
  /**
   * In place of the usual question: one of the form's own, which goes with the form, or a draft that is saved first. Leaves
   * by calling `leave`.
   */
  beforeLeaving?: (leave: () => void) => OverlayHandle | undefined;
}

/** The session has ended, or begins anew. */
const beyondSession: (RouteName | undefined)[] = ['Authentication', 'Startup'];
const endsSession = ({ payload }: NavigationAction) =>
  beyondSession.includes((payload as { name?: RouteName } | undefined)?.name);
/** Its user has left another form for it, above this one: the same question again would seem not to have been heard. */
const isAgreed = ({ payload }: NavigationAction) => !!payload && 'isAgreed' in payload;
const isOwnWayOut = ({ type }: NavigationAction) => type === 'GO_BACK' || type === 'POP';

export const askToLeave = (leave: () => void, question = t('profile.validation.cancelEditConfirmation')) =>
  Alert.ask(question, [
    // Not "Cancel", in which many read that they stay.
    { text: t('profile.delete').toUpperCase(), onPress: leave },
    { text: t('profile.validation.continueModification').toUpperCase() },
  ]);

/** What is in front may be unchanged: the question isn't about that. */
const askAside = (leave: () => void) => askToLeave(leave, t('profile.validation.cancelFormBelowConfirmation'));

/** Takes the tapped notification out of the store, since who stays doesn't want it any more; gives what puts it back. */
const holdNotification = (): AsyncAction<() => void> => (dispatch, getState) => {
  const { pushNotification } = getState().sharedMessaging.messagingPushNotification;
  const owner = getSessionAccount(getState())?.id;
  dispatch(resetPushNotification());
  return () => {
    // Whoever has signed in since doesn't get it.
    const isTheirs = getSessionAccount(getState())?.id === owner;
    if (pushNotification && isTheirs) dispatch(setPushNotification(pushNotification));
  };
};

/** Two forms of one screen ask once. */
const asked = new WeakSet<NavigationAction>();

/**
 * Keeps a form with changes from being taken away by a link or a notification before its user has agreed. `useClose` and
 * `useAnswer` always close it: they follow a save.
 */
export function useUnsavedForm(
  isChanged: boolean,
  { isSending = false, asksOnBack = false, beforeLeaving = askToLeave }: Options = {},
) {
  const navigation = useNavigation();
  const dispatch = useDispatch();
  const question = useRef<OverlayHandle>(undefined);
  // Closed by a save meanwhile, the form has nothing left to ask.
  useEffect(() => () => question.current?.close(), []);
  /** Opens what a link or a notification has asked for while the form was being sent. */
  const goOn = useRef<() => void>(undefined);
  useEffect(() => {
    if (!isSending) return;
    // The outcome is known. After a save the form has gone; a failure is read before anything else is asked.
    return () => {
      if (goOn.current) whenUncovered(goOn.current);
      goOn.current = undefined;
    };
  }, [isSending]);
  usePreventRemove(isChanged || isSending, ({ data: { action } }) => {
    const leave = () => navigation.dispatch(action);
    if (endsSession(action)) goOn.current = undefined;
    if (endsSession(action) || isClosing(action)) return leave();
    const isOwn = isOwnWayOut(action);
    if (isSending) {
      if (isOwn) return;
      const putBack = dispatch(holdNotification());
      const { type, payload, target } = action;
      goOn.current = () => {
        putBack();
        navigationContainer.dispatch({ type, payload, target });
      };
      return;
    }
    const needsNoAnswer = isAgreed(action) && beforeLeaving === askToLeave;
    if (needsNoAnswer || (isOwn && !asksOnBack && !isAside(action))) return leave();
    if (asked.has(action)) return;
    asked.add(action);
    const putBack = dispatch(holdNotification());
    const askFirst = isAside(action) && beforeLeaving === askToLeave ? askAside : beforeLeaving;
    question.current = askFirst(() => {
      putBack();
      navigation.dispatch({ ...action, payload: { ...action.payload, isAgreed: true } });
    });
  });
}
