import { CameraView } from 'expo-camera';
import { type RefObject, useImperativeHandle, useRef, useState } from 'react';
import { StyleSheet } from 'react-native';
import { type PickedPicture, pictureName } from './photos';

export interface CameraHandle {
  /** Takes an upright picture; absent while the camera isn't ready. */
  take: () => Promise<PickedPicture | undefined>;
}

interface CameraProps {
  ref: RefObject<CameraHandle | null>;
  facing: 'back' | 'front';
  /** "torch" shines all the time. */
  flash: 'off' | 'on' | 'auto' | 'torch';
  /** From 0 to 1. */
  zoom: number;
}

/** What the camera sees. It focuses by itself. */
export function Camera({ ref, facing, flash, zoom }: CameraProps) {
  const view = useRef<CameraView>(null);
  const [ready, setReady] = useState(false);

  useImperativeHandle(ref, () => ({
    async take() {
      if (!ready) return;
      const photo = await view.current?.takePictureAsync({ quality: 0.9, imageType: 'jpg' });
      if (!photo) return;
      const type = 'image/jpeg';
      const name = photo.uri.startsWith('file:') ? photo.uri.replace(/^.*\//, '') : undefined;
      return { uri: photo.uri, width: photo.width, height: photo.height, type, fileName: pictureName(type, name) };
    },
  }));

  return (
    <CameraView
      ref={view}
      style={StyleSheet.absoluteFill}
      facing={facing}
      flash={flash === 'torch' ? 'off' : flash}
      enableTorch={flash === 'torch'}
      zoom={zoom}
      ratio="4:3"
      onCameraReady={() => setReady(true)}
    />
  );
}
