import { loadAsync } from 'expo-font';
import { iconFaces } from './icons';
import { robotoFaces } from './roboto';

loadAsync({ ...robotoFaces, ...iconFaces }).catch(() => {});

/** A browser draws texts anew when their font has come. */
export const useApplicationFonts = () => true;
