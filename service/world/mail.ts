/*
 * Fills the mailboxes of the logins with messages, folders, a thread and two drafts. post does the
 * main work: it drafts a message at a moment in the past, releases it, and then sets for each
 * participant whether it is read. addMail feeds it the special rows first and then generated ones.
 * addThread and acknowledge afterwards change messages 8006 and 8007, which they look up by id, so
 * they have to come after the special rows.
 */
import { storeFile } from '../files/files';
import { writePdf } from '../files/pdf';
import { hour } from '../frame/time';
import { lastComment, type MessageFolderFacts, type ParticipantFacts } from '../messaging/communications/facts';
import { addComment, addDraft, type MessageContent, release } from '../messaging/communications/messages';
import type { Store } from '../store';
import { sentences } from './sentences';

/**
 * These ids repeat those of the fixed colleagues and of the logins. If one changes there, it has
 * to change here too.
 */
const [alma, ann, omar, elise, noah, ida, paul, lea] = [1, 2, 3, 4, 8, 9, 10, 13];
const [ada, luc, rosa, ines] = [101, 102, 104, 105];
const day = 24 * hour;
/**
 * as const keeps the type at 'account' rather than any string, since an addressee can also be a
 * group.
 */
const to = (...ids: number[]) => ids.map((id) => ({ id, type: 'account' as const }));

interface Row extends Partial<MessageContent> {
  id: number;
  from: number;
  subject: string;
  /** How long ago it was sent. */
  ago: number;
  /** For the main user. */
  own?: Partial<ParticipantFacts>;
  withFile?: boolean;
}

const folders: MessageFolderFacts[] = [
  { id: 51, accountId: ada, name: 'Protocols', parentId: null },
  { id: 52, accountId: ada, name: 'Emergency', parentId: 51 },
  { id: 53, accountId: ada, name: 'Teaching', parentId: null },
];

const quote =
  'For your files.<br><br><blockquote><strong>** Beginning of the forwarded message **</strong><br>From: Omar Diaz<br>' +
  'Subject: Interpreter<br><br>The interpreter comes on Mondays and Thursdays.</blockquote>';

/**
 * Spread into a row below. A text given in a row beats the sentence that post would pick.
 */
const confirmed = { subject: 'New crash cart', text: 'It stands in bay 2 from now on. Please confirm.' };

/** Those that tests look up, the latest first. */
const special: Row[] = [
  { id: 8001, from: lea, subject: 'Isolation rooms', ago: hour, urgent: true, own: { unread: true } },
  { id: 8002, from: alma, subject: 'Hand hygiene audit', ago: 3 * hour, ackRequired: true, own: { unread: true } },
  { id: 8003, from: ann, subject: 'Case review', ago: 5 * hour, own: { unread: true } },
  { id: 8004, from: luc, subject: 'Trauma room checklist', ago: 8 * hour, own: { unread: true, folderId: 52 } },
  {
    id: 8005,
    from: omar,
    subject: 'Echo training',
    ago: 20 * hour,
    own: { unread: true, folderId: 53 },
    withFile: true,
  },
  { id: 8006, from: lea, subject: 'Weekend rota', ago: 2 * day, addressees: to(ada, luc, alma, ann, elise, ida) },
  { id: 8007, from: ada, ...confirmed, ago: 3 * day, ackRequired: true, addressees: to(alma, ann, omar, luc, rosa) },
  { id: 8008, from: alma, subject: 'Clinic hours', ago: 4 * day, groupId: 12, addressees: [{ id: 12, type: 'group' }] },
  { id: 8009, from: ines, subject: 'Parking permits', ago: 5 * day, replyOnlyToSender: true, addressees: to(ada, luc) },
  { id: 8010, from: ann, subject: 'Interpreter', ago: 6 * day, text: quote },
  { id: 8011, from: paul, subject: 'General assembly', ago: 7 * day, addressees: [{ id: 18, type: 'group' }] },
  { id: 8012, from: noah, subject: 'Blood bank', ago: 9 * day, urgent: true, withFile: true },
  { id: 8013, from: ada, subject: 'Thesis corrections', ago: 10 * day, addressees: to(luc), withFile: true },
  { id: 8014, from: elise, subject: 'Sepsis protocol', ago: 12 * day, own: { folderId: 51 }, withFile: true },
  { id: 8031, from: ida, subject: 'Summer party', ago: 40 * day, own: { archived: true } },
  { id: 8032, from: ann, subject: 'Old pager numbers', ago: 50 * day, own: { archived: true } },
  { id: 8033, from: luc, subject: 'Research day', ago: 60 * day, own: { archived: true } },
  { id: 8034, from: paul, subject: 'Lost umbrella', ago: 8 * day, own: { trashed: true } },
  { id: 8035, from: noah, subject: 'Cafeteria menu', ago: 15 * day, own: { trashed: true } },
  { id: 8036, from: ida, subject: 'Bicycle for sale', ago: 20 * day, own: { trashed: true } },
];

const subjects = [
  'Ward meeting',
  'Discharge letters',
  'Scanner maintenance',
  'Night float',
  'Visiting hours',
  'Journal club',
  'Equipment order',
];

const usual = { text: '', fileIds: [], urgent: false, ackRequired: false, replyOnlyToSender: false };

export function addMail(store: Store): void {
  store.messageFolders.push(...folders);
  // Message 8008 comes from her with groupId 12, so the permission is set before the rows are
  // posted. Other accounts keep their entries in the map.
  store.group(12).permissions.set(alma, ['post_as_group']);
  for (const row of special) post(store, row, ada);
  addThread(store);
  acknowledge(store, 8007, [alma, ann]);

  // Enough to scroll: 45 in the mailbox of the main user.
  for (let index = 0; index < 29; index++) {
    const subject = subjects[index % subjects.length] ?? '';
    // Every fourth message is sent by the main user to two people; the three others come to her.
    // Index 3 gives ada to luc and rosa, index 4 gives alma to ada.
    const [from = alma, ...others] =
      index % 4 === 3 ? [ada, luc, rosa] : [[alma, ann, luc, ines][index % 4] ?? alma, ada];
    // Ids run from 8100 to 8128, and the age from 13 days to 85.8. The special rows and drafts
    // stay below 8100 and the next loop starts at 8200, so the ids do not meet.
    post(store, { id: 8100 + index, from, subject, ago: (13 + index * 2.6) * day, addressees: to(...others) }, ada);
  }
  for (const [place, reader] of [luc, rosa, ines].entries()) {
    for (let index = 0; index < 10; index++) {
      const from = [paul, noah, ida][index % 3] ?? paul;
      const subject = subjects[index % subjects.length] ?? '';
      // Ten for each reader: 8200 to 8209, 8210 to 8219 and 8220 to 8229, sent 1, 4, 7 and up to
      // 28 days ago. Without addressees, post sends them to the reader alone.
      post(store, { id: 8200 + place * 10 + index, from, subject, ago: (index * 3 + 1) * day }, reader);
    }
  }

  const draft = { ...usual, addressees: to(alma) };
  // Calls addDraft without release, unlike post, so these two remain drafts.
  const write = (ago: number, content: MessageContent, id: number) =>
    store.clock.at(store.clock.now() - ago, () => addDraft(store, ada, content, id));
  write(2 * hour, { ...draft, subject: 'Vacation cover', text: 'Could you take my clinic on' }, 8041);
  write(11 * day, { ...draft, subject: 'Ideas', addressees: [] }, 8042);
}

/** Read by everybody, unless the row says otherwise of its own reader. */
function post(store: Store, { id, from, ago, own, withFile, ...content }: Row, reader: number): void {
  const name = `${content.subject}.pdf`;
  const bytes = () => writePdf([content.subject]);
  // File, draft and release share one call of clock.at, so that they all belong to the same
  // moment.
  store.clock.at(store.clock.now() - ago, () => {
    const file = withFile && storeFile(store, { name, contentType: 'application/pdf', bytes, uploadedById: from });
    const text = sentences[id % sentences.length] ?? '';
    // The order of the spreads decides: a row's text or addressees beat the picked sentence and
    // the reader, and those beat the usual values. The keys taken out of the row above do not get
    // into the content.
    const message = addDraft(
      store,
      from,
      { ...usual, text, fileIds: file ? [file.id] : [], addressees: to(reader), ...content },
      id,
    );
    release(store, message);
    for (const participant of message.participants.values()) {
      const isOwn = participant.accountId === reader;
      // own counts for the reader alone; for the others isOwn is false, which Object.assign
      // ignores.
      Object.assign(participant, { unread: false }, isOwn && own);
      // Has to follow the line above, which may set unread again. Whoever has read the message has
      // read up to its last comment; for the rest readId stays as it was.
      if (!participant.unread) participant.readId = lastComment(message).id;
    }
  });
}

function acknowledge(store: Store, id: number, accountIds: number[]): void {
  for (const accountId of accountIds) {
    const participant = store.secureMessages.get(id)?.participants.get(accountId);
    // An id that is not found is skipped without an error, here and for the message.
    if (participant) participant.acknowledged = true;
  }
}

/** Four comments, opened by 5, 3, 1 and nobody besides their authors. */
function addThread(store: Store): void {
  const message = store.secureMessages.get(8006);
  if (!message) return;
  const answers: [author: number, text: string][] = [
    [luc, 'I can take Saturday.'],
    [alma, 'Sunday is mine then. The night still needs somebody, and the pager has to be handed over by seven.'],
    [ada, 'I will ask Ida about the night.'],
  ];
  for (const [index, [author, text]] of answers.entries()) {
    // Written 20, 16 and 12 hours ago, which keeps them in order and after the message itself,
    // sent two days ago.
    store.clock.at(store.clock.now() - (20 - index * 4) * hour, () => addComment(store, message, author, text, []));
  }
  // The third id is left out, as nobody's reading ends there.
  const [first, second, , last] = message.comments.map(({ id }) => id);
  // How far each one has read. Besides the authors, the first comment is opened by ada, alma, ann,
  // luc and ida, the second by the first three of these, the third by ada.
  const read = new Map([
    [ada, last],
    [alma, second],
    [ann, second],
    [luc, first],
    [ida, first],
    [elise, 0],
  ]);
  for (const participant of message.participants.values()) {
    participant.unread = false;
    // Replaces what post had set. Only lea, who wrote the message, is not in the map and gets the
    // first comment. The 0 of elise survives because ?? gives way to null and undefined only; with
    // || she would count as a reader.
    participant.readId = read.get(participant.accountId) ?? first ?? 0;
  }
}
