import { lazyScreen, stack } from '../../../main/navigation/navigators';

/** The form of a secure message: a new one, a draft or an answer. */
export const ComposeMessageNavigator = stack({
  composeMessage: lazyScreen(() => import('../../screens'), 'ComposeMessage'),
});
