import { useFonts } from 'expo-font';
import { iconFaces } from './icons';
import { robotoFaces } from './roboto';

/** Whether texts can be drawn. When a font can't be loaded they are, in one of the system's. */
export function useApplicationFonts() {
  const [loaded, failed] = useFonts({ ...robotoFaces, ...iconFaces });
  return loaded || !!failed;
}
