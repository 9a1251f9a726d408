import { t } from '../../i18n';
import type { Attachment } from '../../models/attachment';
import { SnackBar } from '../components/overlays/SnackBar';
import { files } from '../platform/files';
import { DocumentAPI } from './DocumentAPI';

/** Awaited just before the file is shown: when it fails, the file stays closed. */
type BeforeOpen = () => unknown;
/** Called when the file has been closed, and on every failure. */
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
  beforeOpen: BeforeOpen = nothing,
  onDismiss: Dismissed = nothing,
) {
  const path = pathOf(attachment);
  if (await DocumentAPI.exists(path).catch(() => false)) openAttachment(path, beforeOpen, onDismiss);
  else await downloadAttachment(path, address, beforeOpen, onDismiss);
}

/** Keeps the file of an address under this path, and shows it. Never fails. */
export async function downloadAttachment(
  path: string,
  address: string,
  beforeOpen: BeforeOpen = nothing,
  onDismiss: Dismissed = nothing,
) {
  try {
    await DocumentAPI.downloadAttachment(address, path);
  } catch {
    return fail(beforeOpen, onDismiss);
  }
  await openAttachment(path, beforeOpen, onDismiss);
}

/** Shows a downloaded file; completes when it has been closed. Never fails. */
export async function openAttachment(path: string, beforeOpen: BeforeOpen = nothing, onDismiss: Dismissed = nothing) {
  try {
    await beforeOpen();
    await files.open(path);
  } catch {
    return fail(beforeOpen, onDismiss);
  }
  onDismiss();
}

async function fail(beforeOpen: BeforeOpen, onDismiss: Dismissed) {
  onDismiss();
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
