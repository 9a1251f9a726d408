import type { AsyncAction } from '../../main/store/action';
import type { Meeting } from '../../models/meeting';
import type { Absence } from '../personal/absence';
import type { RecurrencesAnswerKind } from './eventChanges';

/** The deletions. Each fails when the service refuses it; on success the calendar drops what was deleted. */
export const deleteMeeting =
  (_meeting: Meeting, _notify: boolean): AsyncAction<Promise<void>> =>
  async () => {};

/** `notify` is for who may only delete the whole series; absent where the user chose the occurrences. */
export const deleteRecMeeting =
  (_meeting: Meeting, _answerKind: RecurrencesAnswerKind, _notify?: boolean): AsyncAction<Promise<void>> =>
  async () => {};

export const deleteAbsence =
  (_absence: Absence): AsyncAction<Promise<void>> =>
  async () => {};
