import { setLanguage } from '../i18n';
import { App } from './App';

/** Everything that must stand before the first screen is drawn, in order; gives the root view. */
export function native() {
  setLanguage();
  return App;
}
