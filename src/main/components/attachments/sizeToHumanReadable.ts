import { t } from '../../../i18n';

const KILOBYTE = 1024;
const MEGABYTE = KILOBYTE * KILOBYTE;

/** A size in bytes as a short text. Kilobytes are whole. */
export function sizeToHumanReadable(bytes: number) {
  if (bytes < KILOBYTE) return `${bytes} ${t('document.fileSizeB')}`;
  if (bytes < MEGABYTE) return `${Math.round(bytes / KILOBYTE).toFixed(1)} ${t('document.fileSizeKB')}`;
  return `${(bytes / MEGABYTE).toFixed(1)} ${t('document.fileSizeMB')}`;
}
