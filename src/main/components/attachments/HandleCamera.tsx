import { useNavigation } from '@react-navigation/native';
import { type ComponentProps, useRef, useState } from 'react';
import { Image, StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { t } from '../../../i18n';
import { useAnswer } from '../../navigation/ask';
import { useHardwareBack } from '../../navigation/useHardwareBack';
import { Camera, type CameraHandle } from '../../platform/Camera';
import type { PickedPicture } from '../../platform/photos';
import { warnMessage } from '../../reporting/errorReporter';
import { Colors, Fonts, Metrics } from '../../theme';
import { CircleButton } from '../buttons/CircleButton';
import { GlyphButton } from '../buttons/GlyphButton';
import { Touchable } from '../buttons/Touchable';
import { IconTolvix } from '../icons/glyphs';
import { OverlaySpinner } from '../overlays/Spinner';

declare module '../../navigation/routes' {
  interface RouteAnswers {
    handleCamera: PickedPicture;
  }
}

/** The flash modes in the order in which the button goes through them. */
const nextFlash = { off: 'on', on: 'auto', auto: 'torch', torch: 'off' } as const;

type Settings = Pick<ComponentProps<typeof Camera>, 'facing' | 'flash' | 'zoom'>;

/** Tenths, whatever the sum of floating numbers says. */
const zoomed = (zoom: number, step: number) => Math.min(Math.max(Math.round(zoom * 10 + step) / 10, 0), 1);

/** The camera of the application: takes one photo, and hands it over when the user has agreed to it. */
export default function HandleCamera() {
  const [photo, setPhoto] = useState<PickedPicture>();
  const [settings, setSettings] = useState<Settings>({ facing: 'back', flash: 'off', zoom: 0 });
  const { goBack } = useNavigation();

  useHardwareBack(() => {
    if (photo) setPhoto(undefined);
    else goBack();
    return true;
  });

  return photo ? (
    <Confirmation photo={photo} onRetake={() => setPhoto(undefined)} onClose={goBack} />
  ) : (
    <LiveView settings={settings} onChange={setSettings} onPhoto={setPhoto} onClose={goBack} />
  );
}

interface LiveViewProps {
  settings: Settings;
  onChange: (settings: Settings) => void;
  onPhoto: (photo: PickedPicture) => void;
  onClose: () => void;
}

function LiveView({ settings, onChange, onPhoto, onClose }: LiveViewProps) {
  const { facing, flash, zoom } = settings;
  const camera = useRef<CameraHandle>(null);
  const [capturing, setCapturing] = useState(false);
  const { top, bottom } = useSafeAreaInsets();

  const capture = async () => {
    setCapturing(true);
    const photo = await camera.current?.take().catch(warnMessage);
    if (photo) onPhoto(photo);
    setCapturing(false);
  };

  return (
    <View style={styles.screen}>
      <View style={[styles.header, { paddingTop: top }]}>
        <GlyphButton name="close" label={t('actions.close')} size={Metrics.icons.tiny} onPress={onClose} />
        <Touchable onPress={() => onChange({ ...settings, flash: nextFlash[flash] })} style={styles.flash}>
          <Text style={styles.flashText}>{t(`cameraFlash.${flash}`)}</Text>
          <IconTolvix name={`flash_${flash}`} size={Metrics.icons.tiny} color={Colors.primary} />
        </Touchable>
      </View>
      <View style={styles.middle}>
        <Camera ref={camera} {...settings} />
        {capturing && <View style={styles.shutterClosed} />}
      </View>
      <View style={[styles.footer, { paddingBottom: bottom }]}>
        <View style={styles.section}>
          <GlyphButton
            name="camera_switch"
            label={t('spoken.switchCamera')}
            size={Metrics.icons.big}
            onPress={() => onChange({ ...settings, facing: facing === 'back' ? 'front' : 'back' })}
          />
        </View>
        <View style={styles.section}>
          <Touchable
            aria-label={t('spoken.takePicture')}
            disabled={capturing}
            onPress={capture}
            style={styles.shutter}
          />
        </View>
        <View style={styles.section}>
          <GlyphButton
            name="remove"
            label={t('spoken.zoomOut')}
            size={Metrics.icons.medium}
            onPress={() => onChange({ ...settings, zoom: zoomed(zoom, -1) })}
          />
          <GlyphButton
            name="plus_circle"
            label={t('spoken.zoomIn')}
            size={Metrics.icons.medium}
            onPress={() => onChange({ ...settings, zoom: zoomed(zoom, 1) })}
          />
        </View>
      </View>
      <OverlaySpinner visible={capturing} />
    </View>
  );
}

interface ConfirmationProps {
  photo: PickedPicture;
  onRetake: () => void;
  onClose: () => void;
}

function Confirmation({ photo, onRetake, onClose }: ConfirmationProps) {
  const answer = useAnswer<'handleCamera'>();
  const [handingOver, setHandingOver] = useState(false);
  const { top, bottom } = useSafeAreaInsets();

  const confirm = async () => {
    setHandingOver(true);
    // Whoever asked for the photo says what went wrong. It stays here, to be handed over again.
    await answer(photo).catch(() => {});
    setHandingOver(false);
  };

  return (
    <View style={styles.screen}>
      <View style={[styles.header, { paddingTop: top }]}>
        <GlyphButton name="close" label={t('actions.close')} size={Metrics.icons.tiny} onPress={onClose} />
      </View>
      <Image source={{ uri: photo.uri }} resizeMode="contain" style={styles.middle} />
      <View style={[styles.footer, { paddingBottom: bottom }]}>
        <View style={styles.section}>
          <CircleButton
            icon={{ name: 'arrow_back', color: Colors.darkPrimary, size: Metrics.icons.tiny }}
            label={t('spoken.takeAnotherPicture')}
            color={Colors.primary}
            onPress={onRetake}
          />
        </View>
        <View style={styles.section}>
          <CircleButton
            icon={{ name: 'check_bold', color: Colors.primary, size: Metrics.icons.normal }}
            label={t('actions.confirm')}
            color={Colors.accent}
            disabled={handingOver}
            onPress={confirm}
            style={styles.confirm}
          />
        </View>
        <View style={styles.section} />
      </View>
    </View>
  );
}

const SHUTTER = 65;

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: Colors.darkPrimary },
  header: { flexDirection: 'row', justifyContent: 'space-between', minHeight: 56, paddingHorizontal: 4 },
  flash: { flexDirection: 'row', alignItems: 'center', gap: Metrics.smallMargin, minHeight: 44, padding: 12 },
  flashText: { ...Fonts.xsmall(), color: Colors.primary },
  middle: { flex: 1, overflow: 'hidden' },
  shutterClosed: { ...StyleSheet.absoluteFill, backgroundColor: Colors.darkPrimary },
  footer: { flexDirection: 'row', minHeight: 120 },
  section: { flex: 1, flexDirection: 'row', alignItems: 'center', justifyContent: 'center' },
  shutter: {
    width: SHUTTER,
    height: SHUTTER,
    borderWidth: 5,
    borderColor: Colors.primary,
    borderRadius: SHUTTER / 2,
    backgroundColor: Colors.gray,
  },
  confirm: { width: SHUTTER, height: SHUTTER, borderRadius: SHUTTER / 2 },
});
