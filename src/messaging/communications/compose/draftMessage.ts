import { byKind } from '../../../contacts/picking/choice';
import { Attachment } from '../../../models/attachment';
import { Group } from '../../../models/group';
import { type Json, parseList, recordOf } from '../../../models/record';
import { type Addressee, Recipient } from '../recipient';

export interface DraftMessageFields {
  /** Absent until the service holds it. */
  id?: number;
  /** In whose name it goes out. */
  group?: Group;
  recipients: Addressee[];
  subject: string;
  /** As typed: it becomes HTML when it is sent. */
  text: string;
  attachments: Attachment[];
  urgent: boolean;
  acknowledgementRequired: boolean;
  replyOnlyToSender: boolean;
  /** Whom it reaches, as the service counts them; counts as long as the recipients are the loaded ones. */
  participantsCount?: number;
}

/** How many people they are in all; who is reached twice counts twice. */
export function numberOfPeople(addressees: Addressee[]) {
  const { accounts, groups, lists } = byKind(addressees);
  return (
    accounts.length +
    groups.reduce((sum, { membersCount = 0 }) => sum + membersCount, 0) +
    lists.reduce((sum, { accountsCount = 0 }) => sum + accountsCount, 0)
  );
}

/** A secure message that is being written. */
export class DraftMessage extends recordOf<DraftMessageFields>({
  id: undefined,
  group: undefined,
  recipients: [],
  subject: '',
  text: '',
  attachments: [],
  urgent: false,
  acknowledgementRequired: false,
  replyOnlyToSender: false,
  participantsCount: undefined,
}) {
  isEmpty() {
    const { recipients, subject, text, attachments } = this;
    return recipients.length === 0 && !subject && !text.trim() && attachments.length === 0;
  }

  canSendDraft() {
    return !!this.text.trim() && !!this.subject.trim() && this.recipients.length > 0;
  }

  static parse(json: Json) {
    const [comment] = json.comments ?? [];
    return new DraftMessage({
      id: json.id,
      group: json.group ? Group.parse(json.group) : undefined,
      recipients: parseList(json.recipients, Recipient.parse).map(({ recipient }) => recipient),
      subject: json.topic ?? '',
      text: comment?.text ?? '',
      attachments: parseList(comment?.attachments, Attachment.parse),
      urgent: !!json.urgent,
      acknowledgementRequired: !!json.ack_required,
      replyOnlyToSender: !!json.reply_only_to_sender,
      participantsCount: json.participants_count,
    });
  }
}
