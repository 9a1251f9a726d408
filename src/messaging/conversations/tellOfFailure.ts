import { t } from '../../i18n';
import { SnackBar } from '../../main/components/overlays/SnackBar';
import { failureText } from '../../main/rest/changes';

/** What the user asked for was refused, or never reached the service, as far as anybody knows. */
export const tellOfFailure = (failure?: unknown) =>
  SnackBar.show({ text: failureText(failure, t('error.unexpectedError')), hasButton: false });
