import { t } from '../../i18n';
import { SnackBar } from '../../main/components/overlays/SnackBar';

/** What the user asked for was refused, or never reached the service. */
export const tellOfFailure = () => SnackBar.show({ text: t('error.unexpectedError'), hasButton: false });
