import type { UnknownAction } from '@reduxjs/toolkit';
import { t } from '../../../i18n';
import { getUserToken } from '../../session/authenticationState';
import type { AsyncAction } from '../../store/action';
import { SnackBar, type SnackBarOptions } from './SnackBar';

/** A request, and the action that shows what it has changed. */
interface Change {
  send: (token: string) => Promise<unknown>;
  done: UnknownAction;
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

/** Whether the service has taken the change, which counts from then on. */
const make =
  ({ send, done }: Change): AsyncAction<Promise<boolean>> =>
  async (dispatch, getState) => {
    try {
      await send(getUserToken(getState()));
    } catch {
      SnackBar.show({ text: t('error.unexpectedError'), hasButton: false });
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
  ({ text, undo, addsTo, ...change }: UndoableChange): AsyncAction<Promise<boolean>> =>
  async (dispatch) => {
    if (!(await dispatch(make(change)))) return false;
    const isAdded = addsTo !== undefined && last?.addsTo === addsTo && SnackBar.isShown(last.bar);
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
