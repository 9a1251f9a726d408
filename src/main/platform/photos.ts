import type { ImagePickerAsset, ImagePickerOptions } from 'expo-image-picker';
import { t } from '../../i18n';
import { files } from './files';

/** A picture on the phone, as the pickers and the camera give it. */
export interface PickedPicture {
  fileName: string;
  /** The MIME type. */
  type: string;
  uri: string;
  width: number;
  height: number;
  fileSize?: number;
  /** The picture itself as base64 text, where it was asked for. */
  data?: string;
}

/** The name that the picture is sent under: its own, with the ending of what it has been converted to. */
export function pictureName(type: string, name?: string | null) {
  const stem = name?.replace(/\.[a-z][\w+-]{2,}$/i, '');
  return `${stem || t('image').toLowerCase()}.${type.replace(/^.*\//, '')}`;
}

function pictureOf({
  uri,
  mimeType: type = 'image/jpeg',
  fileName,
  fileSize,
  width,
  height,
  base64,
}: ImagePickerAsset) {
  return { uri, type, fileName: pictureName(type, fileName), fileSize, width, height, data: base64 ?? undefined };
}

interface Wanted {
  several?: boolean;
  /** At most 500 points wide and high, for what is only looked at in passing. */
  small?: boolean;
  /** A square part of one picture, as text too. */
  forProfile?: boolean;
  /** Called before they are converted, which takes a second for each. */
  onPicked?: () => void;
}

/** Of JPEG. The highest one makes a picture larger than it was, and no better. */
const QUALITY = 0.75;

const optionsFor = ({ several = false, forProfile = false }: Wanted): ImagePickerOptions => ({
  mediaTypes: ['images'],
  allowsMultipleSelection: several,
  quality: several ? 1 : QUALITY,
  ...(forProfile && { allowsEditing: true, aspect: [1, 1], shape: 'oval', base64: true }),
});

const SMALL = 500;
/** What browsers and older phones show. Android gives pictures as the phone keeps them. */
const isShownEverywhere = (type: string) => /^image\/(jpeg|png|gif)$/.test(type);

/** The picture as it goes out: converted where it has to be smaller, square or of another kind. */
async function convert(picture: PickedPicture, { small, forProfile = false }: Wanted): Promise<PickedPicture> {
  const { width, height } = picture;
  const side = Math.min(width, height);
  const isLarge = (small || forProfile) && (width > SMALL || height > SMALL);
  // A phone lets the user choose the square; a browser doesn't cut at all.
  const isSquare = !forProfile || width === height;
  if (!isLarge && isSquare && isShownEverywhere(picture.type)) return picture;
  const { ImageManipulator, SaveFormat } = await import('expo-image-manipulator');
  const manipulated = ImageManipulator.manipulate(picture.uri);
  if (!isSquare) {
    const middle = { originX: Math.floor((width - side) / 2), originY: Math.floor((height - side) / 2) };
    manipulated.crop({ ...middle, width: side, height: side });
  }
  if (forProfile) manipulated.resize({ width: Math.min(side, SMALL) });
  else if (isLarge) manipulated.resize(width > height ? { width: SMALL } : { height: SMALL });
  const converted = await manipulated.renderAsync();
  const saved = await converted.saveAsync({ format: SaveFormat.JPEG, compress: QUALITY, base64: forProfile });
  // Unpacked it takes 48 MB and more, which the next one needs.
  for (const unpacked of [manipulated, converted]) unpacked.release();
  const type = 'image/jpeg';
  return {
    uri: saved.uri,
    type,
    fileName: pictureName(type, picture.fileName),
    width: saved.width,
    height: saved.height,
    fileSize: await files.sizeOf(saved.uri),
    data: saved.base64,
  };
}

async function asWanted(assets: ImagePickerAsset[] | null, wanted: Wanted) {
  if (assets) wanted.onPicked?.();
  const pictures: PickedPicture[] = [];
  for (const asset of assets ?? []) pictures.push(await convert(pictureOf(asset), wanted));
  return pictures;
}

/** The phone's own picker and camera. A user who leaves them has picked nothing. */
export const photos = {
  async pick(wanted: Wanted = {}): Promise<PickedPicture[]> {
    const picker = await import('expo-image-picker');
    const { assets } = await picker.launchImageLibraryAsync({
      ...optionsFor(wanted),
      // As JPEG rather than in the phone's own format, which others can't show.
      preferredAssetRepresentationMode: picker.UIImagePickerPreferredAssetRepresentationMode.Compatible,
    });
    return asWanted(assets, wanted);
  },

  async take(wanted: Wanted = {}): Promise<PickedPicture[]> {
    const picker = await import('expo-image-picker');
    return asWanted((await picker.launchCameraAsync(optionsFor(wanted))).assets, wanted);
  },
};
