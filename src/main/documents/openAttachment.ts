import { t } from '../../i18n';
import type { Attachment } from '../../models/attachment';
import { SnackBar } from '../components/overlays/SnackBar';
import { watchView } from '../navigation/watchView';
import { files } from '../platform/files';
import { DocumentAPI } from './DocumentAPI';

/** Awaited just before the file is shown: when it fails, the file stays closed. */
type BeforeOpen = () => unknown;
/** Called when the file shows or has been closed, as the phone tells it, and on every failure. */
type Dismissed = () => void;

const nothing = () => {};

function pathOf({ localPath }: Attachment) {
  if (!localPath) throw new Error('A file without a name cannot be kept');
  return localPath;
}

/** Whether the file has been downloaded already. */
export const doesLocalFileExists = async (attachment: Attachment) => DocumentAPI.exists(pathOf(attachment));

/** Shows the file, which is downloaded first unless the phone has it. */
export async function open(
  attachment: Attachment,
  address = attachment.url || attachment.uri || '',
  beforeOpen?: BeforeOpen,
  onDismiss?: Dismissed,
) {
  const path = pathOf(attachment);
  if (await DocumentAPI.exists(path).catch(() => false)) openAttachment(path, beforeOpen, onDismiss);
  else await downloadAttachment(path, address, beforeOpen, onDismiss);
}

/** Keeps the file of an address under this path, and shows it. Never fails. */
export const downloadAttachment = (path: string, address: string, beforeOpen?: BeforeOpen, onDismiss?: Dismissed) =>
  show(path, () => DocumentAPI.downloadAttachment(address, path), beforeOpen, onDismiss);

/** Shows a downloaded file. Never fails. */
export const openAttachment = (path: string, beforeOpen?: BeforeOpen, onDismiss?: Dismissed) =>
  show(path, nothing, beforeOpen, onDismiss);

/** Who has left meanwhile gets neither the file nor a word about it. */
async function show(
  path: string,
  bring: () => unknown,
  beforeOpen: BeforeOpen = nothing,
  onDismiss: Dismissed = nothing,
) {
  const isStillInView = watchView();
  let hasFailed = false;
  try {
    await bring();
    if (isStillInView()) await beforeOpen();
    if (isStillInView()) await files.open(path);
  } catch {
    hasFailed = true;
  }
  onDismiss();
  if (!hasFailed || !isStillInView()) return;
  unableToOpenFile();
  try {
    // What is counted at each opening counts the attempt too.
    await beforeOpen();
  } catch {}
}

export function unableToOpenFile() {
  const text = t('document.unableToOpenFileTypeOnPhone');
  SnackBar.show({ text, hasButton: false, duration: SnackBar.durations.LONG });
}
