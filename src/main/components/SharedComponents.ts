/** The most common components in one place. */
export { AttachmentPickerButton } from './attachments/AttachmentPickerButton';
export { Button } from './buttons/Button';
export { IconTextField } from './inputs/IconTextField';
export { IconizedLabel, TolvaneIconizedLabel } from './labels/iconizedLabels';
export { Timer } from './lifecycle/Timer';
export { AlertReduxAware } from './network/AlertReduxAware';
export { NetworkListener } from './network/NetworkListener';
export { NetworkStatusBar } from './network/NetworkStatusBar';
export { ErrorMessage, SectionBanner } from './notices/banners';
export { BlankSlate } from './notices/blankSlates';
export { Spinner } from './overlays/Spinner';
export { ToastMessage } from './overlays/ToastMessage';
export { DrawerMenuItem } from './rows/DrawerMenuItem';
export { NavigableListItem } from './rows/NavigableListItem';
