import { t } from '../../i18n';
import { SnackBar, type SnackBarOptions } from '../../main/components/overlays/SnackBar';

/** What the user asked for was refused, or never reached the service, as far as anybody knows. */
export const tellOfFailure = (failure: unknown, options?: Partial<SnackBarOptions>) =>
  SnackBar.show({ text: t('error.unexpectedError'), failure, hasButton: false, ...options });
