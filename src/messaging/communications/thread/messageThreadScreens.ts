import { lazyScreen } from '../../../main/navigation/navigators';

export const messageThreadScreens = {
  messageThread: lazyScreen(() => import('../../screens'), 'MessageThread'),
  messageThreadReadStatus: lazyScreen(() => import('../../screens'), 'MessageThreadReadStatus'),
  messageParticipantListing: lazyScreen(() => import('../../screens'), 'MessageParticipantListing'),
  messageAttachments: lazyScreen(() => import('../../screens'), 'AttachmentListing'),
  messageProfile: lazyScreen(() => import('../../../contacts/screens'), 'Profile'),
  messageAcknowledgementDetail: lazyScreen(() => import('../../screens'), 'MessageAcknowledgementDetail'),
};
