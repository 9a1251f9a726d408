/*
 * Lets people read and change their notification settings and set their status. `settingsOf`
 * builds the same pair of requests for both kinds of message, and each works on its own part of
 * the account's settings.
 */
import type { MessagingSettings } from '../entities/chat';
import type { Presence } from '../entities/people';
import { invalid } from '../frame/failure';
import type { Requests } from '../frame/request';
import { changePresence } from '../session/presence';

const chosen: Presence['type'][] = ['online', 'absent', 'busy', 'hidden'];
const longestText = 50;

/**
 * Settings are changed in place, so an account needs a copy of its own, not this object itself.
 */
export const usualMessagingSettings: MessagingSettings = {
  mode: 'mobile_all_messages',
  normalSoundName: 'beep_short.mp3',
  specialSoundName: 'bell_twinkle.mp3',
  vibrationNormalActivated: true,
  vibrationSpecialActivated: true,
};

/** Chat and secure messages each have their own, under the same words. */
const settingsOf = (product: 'messaging' | 'communication'): Requests => ({
  [`GET api/v2/${product}/notifications/mobile/settings`]: ({ me }): MessagingSettings => me.messagingSettings[product],

  [`PATCH api/v2/${product}/notifications/mobile/settings`]: (request): Partial<MessagingSettings> => {
    const settings = request.me.messagingSettings[product];
    const change = request.body<MessagingSettings>();
    const [key, ...others] = Object.keys(change) as (keyof MessagingSettings)[];
    // Exactly one known setting at a time: an empty body is refused, and so is one with two keys.
    if (!key || others.length > 0 || !(key in settings)) throw invalid();
    Object.assign(settings, change);
    return { [key]: settings[key] };
  },
});

export const messagingSettingsRequests: Requests = {
  'PATCH api/v2/messaging/user_status/{status}': (request) => {
    const { store, me } = request;
    const type = chosen.find((status) => status === request.word('status'));
    const custom = request.text('customStatus') || null;
    // A text of exactly 50 characters still passes, and none at all counts as 0.
    if (!type || (custom?.length ?? 0) > longestText) throw invalid();
    changePresence(store, me, { presence: { type, custom } });
    // The newest stands first and none twice: choosing 'B' from ['A', 'B'] gives ['B', 'A'].
    if (custom) me.statusTexts = [custom, ...me.statusTexts.filter((text) => text !== custom)];
  },

  'GET api/v2/messaging/user_status/recent_custom_status': ({ me }): { recentCustomStatus: string[] } => ({
    recentCustomStatus: me.statusTexts,
  }),

  ...settingsOf('messaging'),
  ...settingsOf('communication'),
};
