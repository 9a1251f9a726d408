import { t } from '../../i18n';
import { SnackBar } from '../../main/components/overlays/SnackBar';
import { Metrics } from '../../main/theme';

/**
 * What the user asked for was refused, or never reached the service, as far as anybody knows. It is said above the foot of
 * the screen, where the button that tries again may be. Gives what takes it back.
 */
export function tellOfFailure(failure: unknown, footHeight = 0) {
  const bar = {
    text: t('error.unexpectedError'),
    failure,
    hasButton: false,
    containerStyle: footHeight > 0 && { marginBottom: footHeight - Metrics.navBarHeight + Metrics.smallerMargin },
  };
  SnackBar.show(bar);
  return () => {
    if (SnackBar.isShown(bar)) SnackBar.hide();
  };
}
