import type { UnknownAction } from '@reduxjs/toolkit';
import { sendChange } from '../../main/rest/changes';
import { latest } from '../../main/rest/latest';
import { camelCase, snakeCase } from '../../main/rest/names';
import { getUserToken } from '../../main/session/authenticationState';
import type { AsyncAction } from '../../main/store/action';
import { tellOfFailure } from '../conversations/tellOfFailure';
import { MessagingNotificationsAPI as API } from './MessagingNotificationsAPI';
import {
  type Category,
  type LoadedSettings,
  setMode,
  setNotificationSettings,
  setSound,
  setVibration,
} from './notificationSettings';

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
  <Key extends keyof LoadedSettings>(
    key: Key,
    value: LoadedSettings[Key],
    category: Category,
    send: (token: string, category: Category, value: LoadedSettings[Key]) => Promise<Pick<LoadedSettings, Key>>,
    done: (stored: LoadedSettings[Key]) => UnknownAction,
  ): AsyncAction<Promise<void>> =>
  async (dispatch, getState) => {
    newRequest();
    const token = getUserToken(getState());
    try {
      const answer: Pick<LoadedSettings, Key> = await sendChange(
        `preference ${category} ${key}: ${value}`,
        () => send(token, category, value),
        async () => {
          const now = await API.fetchMobileNotificationsSettings(token, category);
          return now[key] === value && now;
        },
      );
      dispatch(done(answer[key]));
    } catch (failure) {
      tellOfFailure(failure);
      throw failure;
    }
  };

export const setNotificationsMode = (mode: string, category: Category) =>
  change('mode', snakeCase(mode), category, API.setMobileNotificationsMode, (stored) =>
    setMode(category, camelCase(stored)),
  );

export const setNormalNotificationsSound = (sound: string, category: Category) =>
  change('normalSoundName', sound, category, API.setMobileNormalNotificationsSounds, (stored) =>
    setSound(category, false, stored),
  );

export const setSpecialNotificationsSound = (sound: string, category: Category) =>
  change('specialSoundName', sound, category, API.setMobileSpecialNotificationsSounds, (stored) =>
    setSound(category, true, stored),
  );

export const setNormalNotificationsVibration = (isOn: boolean, category: Category) =>
  change('vibrationNormalActivated', isOn, category, API.setMobileNormalNotificationsVibration, (stored) =>
    setVibration(category, false, stored),
  );

export const setSpecialNotificationsVibration = (isOn: boolean, category: Category) =>
  change('vibrationSpecialActivated', isOn, category, API.setMobileSpecialNotificationsVibration, (stored) =>
    setVibration(category, true, stored),
  );
