import { lazyScreen } from '../../navigation/navigators';

/** For each stack from which an item is picked on a screen of its own. */
export const itemPickerScreen = { itemPicker: lazyScreen(() => import('./ItemPickerScene')) };
