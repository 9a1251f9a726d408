import { Image, type ImageRequireSource, type ImageSourcePropType, type ImageStyle } from 'react-native';

interface Props {
  picture: ImageSourcePropType;
  label?: string;
  style: ImageStyle;
}

/** Covers what waits for an answer. The browser draws only a default picture with the first frame. */
export const Hatching = ({ picture, label, style }: Props) => (
  <Image source={picture} defaultSource={picture as ImageRequireSource} aria-label={label} style={style} />
);
