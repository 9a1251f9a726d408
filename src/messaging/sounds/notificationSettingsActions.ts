import type { UnknownAction } from '@reduxjs/toolkit';
import { latest } from '../../main/rest/latest';
import { camelCase, snakeCase } from '../../main/rest/names';
import { getUserToken } from '../../main/session/authenticationState';
import type { AsyncAction } from '../../main/store/action';
import { tellOfFailure } from '../conversations/tellOfFailure';
import { MessagingNotificationsAPI as API } from './MessagingNotificationsAPI';
import { type Category, setMode, setNotificationSettings, setSound, setVibration } from './notificationSettings';

const newRequest = latest();

export const fetchNotificationsSettings =
  (category: Category): AsyncAction<Promise<void>> =>
  async (dispatch, getState) => {
    const isLatest = newRequest();
    const settings = await API.fetchMobileNotificationsSettings(getUserToken(getState()), category);
    // What was changed meanwhile is newer than this answer.
    if (isLatest()) dispatch(setNotificationSettings(category, { ...settings, mode: camelCase(settings.mode) }));
  };

/** Shows what the service has stored. A refusal is said, and fails, so that a dialog stays open with the choice. */
const change =
  <Answer>(
    send: (token: string) => Promise<Answer>,
    done: (answer: Answer) => UnknownAction,
  ): AsyncAction<Promise<void>> =>
  async (dispatch, getState) => {
    newRequest();
    try {
      dispatch(done(await send(getUserToken(getState()))));
    } catch (failure) {
      tellOfFailure(failure);
      throw failure;
    }
  };

export const setNotificationsMode = (mode: string, category: Category) =>
  change(
    (token) => API.setMobileNotificationsMode(token, category, snakeCase(mode)),
    (answer) => setMode(category, camelCase(answer.mode)),
  );

export const setNormalNotificationsSound = (sound: string, category: Category) =>
  change(
    (token) => API.setMobileNormalNotificationsSounds(token, category, sound),
    (answer) => setSound(category, false, answer.normalSoundName),
  );

export const setSpecialNotificationsSound = (sound: string, category: Category) =>
  change(
    (token) => API.setMobileSpecialNotificationsSounds(token, category, sound),
    (answer) => setSound(category, true, answer.specialSoundName),
  );

export const setNormalNotificationsVibration = (isOn: boolean, category: Category) =>
  change(
    (token) => API.setMobileNormalNotificationsVibration(token, category, isOn),
    (answer) => setVibration(category, false, answer.vibrationNormalActivated),
  );

export const setSpecialNotificationsVibration = (isOn: boolean, category: Category) =>
  change(
    (token) => API.setMobileSpecialNotificationsVibration(token, category, isOn),
    (answer) => setVibration(category, true, answer.vibrationSpecialActivated),
  );
