import { type ImageURISource, PixelRatio } from 'react-native';
import type { Pictures } from './sharpPictures';

const scale = Math.min(Math.ceil(PixelRatio.get()), 3);

/** A browser is given the address of the plain picture; the sharper ones lie beside it. */
export function sharpPictures<Name extends string>(pictures: Pictures<Name>) {
  if (scale === 1) return pictures;
  const sharper = Object.entries<ImageURISource>(pictures as Record<Name, ImageURISource>).map(([name, picture]) => [
    name,
    { ...picture, uri: picture.uri?.replace(/(?=\.png$)/, `@${scale}x`) },
  ]);
  return Object.fromEntries(sharper) as Pictures<Name>;
}
