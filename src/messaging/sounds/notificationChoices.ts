import { Sounds } from '../../main/assets/sounds';
import { snakeCase } from '../../main/rest/names';

export const notificationModes = ['mobileAllMessages', 'mobileUrgentAndMention'] as const;
export type SoundKey = keyof typeof Sounds;
export const soundKeys = Object.keys(Sounds) as SoundKey[];

export const soundFileOf = (key: SoundKey) => `${snakeCase(key)}.mp3`;
