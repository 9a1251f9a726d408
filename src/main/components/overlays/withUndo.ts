import type { UnknownAction } from '@reduxjs/toolkit';
import { t } from '../../../i18n';
import { type ChangeKey, sendChange } from '../../rest/changes';
import { getUserToken } from '../../session/authenticationState';
import type { AsyncAction } from '../../store/action';
import { SnackBar, type SnackBarOptions } from './SnackBar';

/** A request, how one sees that it was carried out, and the action that shows what it has changed. */
interface Change {
  key: ChangeKey;
  send: (token: string) => Promise<unknown>;
  isMade: (token: string) => Promise<boolean>;
  done: UnknownAction | AsyncAction;
}

interface UndoableChange extends Change {
  /** What the snack bar says has been done, to so many things. */
  text: (count: number) => string;
  /** The way back of each thing that was changed. */
  undo: Change[];
  /** While the bar of a change of that name shows, the next one adds to it: "Cancel" takes back both. */
  addsTo?: string;
}

let last: { bar: SnackBarOptions; addsTo?: string; undo: Change[] } | undefined;
/** What was pressed last. */
let newest: UndoableChange | undefined;

/** Whether the service has taken the change, which counts from then on. */
const make =
  ({ key, send, isMade, done }: Change): AsyncAction<Promise<boolean>> =>
  async (dispatch, getState) => {
    const token = getUserToken(getState());
    try {
      await sendChange(
        key,
        () => send(token),
        () => isMade(token),
      );
    } catch (failure) {
      SnackBar.show({ text: t('error.unexpectedError'), failure, hasButton: false });
      return false;
    }
    dispatch(done);
    return true;
  };

/**
 * A change that the snack bar offers to take back; gives whether the service has accepted it. What is refused, the
 * change or its undoing, says so and leaves things as they were.
 */
export const withUndo =
  (asked: UndoableChange): AsyncAction<Promise<boolean>> =>
  async (dispatch) => {
    const { text, undo, addsTo, ...change } = asked;
    newest = asked;
    if (!(await dispatch(make(change)))) {
      if (newest === asked) newest = undefined;
      return false;
    }
    const isAdded = addsTo !== undefined && last?.addsTo === addsTo && SnackBar.isShown(last.bar);
    const isNewest = !newest || newest === asked || (addsTo !== undefined && newest.addsTo === addsTo);
    // Its answer was slow: "Cancel" is meant for what was done since.
    if (!isNewest) return true;
    const changes = isAdded && last ? [...last.undo, ...undo] : undo;
    const bar: SnackBarOptions = {
      text: text(changes.length),
      hasButton: true,
      buttonText: t('actions.cancel'),
      buttonAction() {
        last = undefined;
        for (const change of changes) dispatch(make(change));
      },
      duration: SnackBar.durations.LONG,
    };
    last = { bar, addsTo, undo: changes };
    SnackBar.show(bar);
    return true;
  };
