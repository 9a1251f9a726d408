import type { ImageSourcePropType } from 'react-native';

export type Pictures<Name extends string> = Record<Name, ImageSourcePropType>;

/** The pictures as sharp as the screen. Phones find those by themselves. */
export const sharpPictures = <Name extends string>(pictures: Pictures<Name>) => pictures;
