import { mayHaveArrived } from '../../main/rest/client';
import { shared } from '../../main/rest/latest';
import { getUserToken } from '../../main/session/authenticationState';
import type { AsyncAction } from '../../main/store/action';
import type { Schedule } from '../../models/trades/schedule';
import { ShiftAPI } from './ShiftAPI';

/** The shift of each step that was sent without an answer: it may have arrived all the same. */
const unanswered = new Map<string, number | undefined>();

/** Whether more may have been done with that shift than is known here. */
export const hasUnanswered = (shiftId?: number) => [...unanswered.values()].includes(shiftId);

/** The shift as it is now. When the service doesn't show it, it has to judge the step by itself. */
const lookUp = (token: string, shiftId?: number) =>
  ShiftAPI.fetchShiftDetail(token, shiftId).catch((failure) => {
    if (mayHaveArrived(failure)) throw failure;
    return undefined;
  });

/**
 * Sends a step of a trade. When it was sent before and no answer came, the shift is loaded first: `send` gets it, and
 * leaves out what is done already. Without a shift only the service can judge. The key names the step: pressed again
 * elsewhere while it is under way, it is the same one.
 */
export const sendOnce =
  <Answer>(
    key: string,
    shiftId: number | undefined,
    send: (token: string, now?: Schedule) => Promise<Answer>,
  ): AsyncAction<Promise<Answer>> =>
  (_dispatch, getState) => {
    const token = getUserToken(getState());
    return shared(`trade ${token} ${key}`, async () => {
      const now = shiftId && unanswered.has(key) ? await lookUp(token, shiftId) : undefined;
      unanswered.set(key, shiftId);
      try {
        const answer = await send(token, now);
        unanswered.delete(key);
        return answer;
      } catch (failure) {
        if (!mayHaveArrived(failure)) unanswered.delete(key);
        throw failure;
      }
    });
  };
