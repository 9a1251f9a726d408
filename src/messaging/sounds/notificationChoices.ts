import { Sounds } from '../../main/assets/sounds';

export const notificationModes = ['mobileAllMessages', 'mobileUrgentAndMention'] as const;
export type SoundKey = keyof typeof Sounds;
export const soundKeys = Object.keys(Sounds) as SoundKey[];

/** The service writes "bellTwinkle" as "bell_twinkle". */
export const snakeCase = (key: string) => key.replace(/[A-Z]/g, (letter) => `_${letter.toLowerCase()}`);
export const camelCase = (name: string) => name.replace(/_([a-z])/g, (_, letter: string) => letter.toUpperCase());
export const soundFileOf = (key: SoundKey) => `${snakeCase(key)}.mp3`;
