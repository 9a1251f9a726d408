/*
 * Conversations are made from short rows and filled with past messages by turning the clock back
 * for each one. `converse` does the bulk: it creates the conversation, spreads sentences evenly
 * over its span and marks them read for those who can speak. `addChat` then puts on top whatever a
 * particular conversation needs, such as unread messages, files, mentions or muting. Random
 * choices come from one repeatable stream, so a draw that is added or moved changes what is drawn
 * after it.
 */
import { fullName } from '../contacts/people';
import { storeFile } from '../files/files';
import { writePdf } from '../files/pdf';
import { type Colour, drawPicture } from '../files/pictures';
import { playNotes } from '../files/sounds';
import { hour } from '../frame/time';
import { addConversation } from '../messaging/chat/conversations';
import { type ConversationFacts, lastMessage, type MentionFacts, memberOf } from '../messaging/chat/facts';
import { addMessage } from '../messaging/chat/messages';
import { changeMuting, changeState } from '../messaging/chat/states';
import type { Store } from '../store';
import { Chance } from './chance';
import { sentences } from './sentences';

const [alma, ann, elise, noah, ida, paul, lea] = [1, 2, 4, 8, 9, 10, 13];
const [ada, luc, mia, rosa, ines] = [101, 102, 103, 104, 105];
const minute = hour / 60;
const day = 24 * hour;

interface Row {
  id: number;
  name?: string;
  creatorId?: number;
  others: number[];
  /** How many messages it holds, its beginning included. */
  size?: number;
  /** How long ago it began, and how long ago the last message came. */
  began?: number;
  /**
   * The one time that must be given; `converse` works out `began` from it and the size when that
   * is left out.
   */
  ended: number;
}

/** The conversations of the main user: those that tests look up, then enough others to scroll. */
export function addChat(store: Store): void {
  const chance = new Chance('chat');
  const emergency = [...store.group(11).memberIds].filter((id) => id !== ada && id !== ida && id !== noah);
  const open = (row: Row) => converse(store, chance, row);

  // At most 28 others, plus ines and ada, make 30 members. Ann is put in front and filtered from
  // the rest, so the cut can't lose her. The 2992 messages and the eight from `addFiles` come to
  // 3000.
  const team = open({
    id: 7001,
    name: 'EMERG team',
    creatorId: ines,
    others: [ann, ...emergency.filter((id) => id !== ann && id !== ines)].slice(0, 28),
    size: 2992,
    began: 365 * day,
    ended: 2 * hour,
  });
  addFiles(store, team, [ann, lea, ada], 90 * minute);

  const unread = open({
    id: 7002,
    creatorId: lea,
    others: [ann, lea, luc, mia, rosa, elise],
    size: 30,
    ended: 5 * hour,
  });
  // These come after `converse` has set the read marks, so they stay unread. They run from 60
  // minutes ago down to 16, four minutes apart, and the urgent one is Ann's, 24 minutes ago.
  for (let index = 0; index < 12; index++) {
    const urgent = index === 9;
    const text = urgent ? 'Two ambulances in five minutes, resus please.' : chance.pick(sentences);
    say(store, unread, index % 2 ? ann : lea, (60 - 4 * index) * minute, { type: urgent ? 'urgent' : 'normal', text });
  }

  const guideline = open({ id: 7003, others: [alma, ann, elise], size: 120, began: 40 * day, ended: 3 * hour });
  for (const index of [...Array(12).keys()]) {
    // Messages 20, 27 and so on up to 97 get a new text in place, so the conversation keeps its
    // 120 messages and each of the four texts appears three times.
    const message = guideline.messages[20 + 7 * index];
    if (message) message.text = protocolTexts[index % protocolTexts.length] ?? '';
  }
  const other = open({
    id: 7004,
    creatorId: ann,
    others: [ann, luc, rosa],
    size: 12,
    began: 60 * day,
    ended: 4 * hour,
  });
  const [, mentioned] = other.messages;
  if (mentioned) mentioned.text = 'Has the transfusion protocol changed?';

  const withAnn = open({ id: 7005, others: [ann], size: 24, ended: 2 * hour });
  const plan = { name: 'Plan.pdf', contentType: 'application/pdf', bytes: () => writePdf(['Plan of the week']) };
  say(store, withAnn, ada, 70 * minute, { fileIds: [addFile(store, ada, plan)] });

  open({ id: 7006, others: [alma], size: 9, ended: 6 * hour });
  open({ id: 7007, others: [noah], size: 2, ended: 8 * hour });
  open({ id: 7008, others: [ida], size: 4, ended: 9 * hour });
  open({ id: 7009, others: [paul], size: 7, ended: 10 * hour });
  // With no others, ada is the only member.
  open({ id: 7010, others: [], size: 5, ended: 11 * hour });

  const muting = { mutedForever: false, mutedUntil: store.clock.now() + day };
  changeMuting(store, open({ id: 7011, others: [lea], size: 11, ended: 12 * hour }), ada, muting);
  const forEver = { mutedForever: true, mutedUntil: null };
  changeMuting(store, open({ id: 7012, name: 'Parking', others: [luc, ines, rosa], ended: 13 * hour }), ada, forEver);

  // A size of 1 leaves just the beginning, 30 days ago. Two special messages follow a minute
  // apart, then four usual ones from 20 to 17 hours ago.
  const imported = open({ id: 7013, others: [elise, luc], size: 1, began: 30 * day, ended: 30 * day });
  say(store, imported, elise, 20 * day, { type: 'migrated' });
  say(store, imported, elise, 20 * day - minute, { type: 'anchor', text: 'Night rota in spring' });
  for (const index of [0, 1, 2, 3]) say(store, imported, index % 2 ? luc : elise, (20 - index) * hour);
  // `say` moves no read marks, so without this the messages just added would stay unread.
  for (const member of imported.members.values()) member.readId = lastMessage(imported).id;

  const halfRead = open({ id: 7014, others: [alma, ann, lea, luc, rosa], size: 18, ended: 15 * hour });
  const { id } = say(store, halfRead, ada, 14 * hour, { text: 'The round starts at 7:30 tomorrow.' });
  // Luc and rosa keep their older marks, so ada's message is read by some members only.
  for (const accountId of [alma, ann, lea]) memberOf(halfRead, accountId).readId = id;

  addOthers(store, chance, open);
}

const protocolTexts = [
  'The new protocol is on the shared drive.',
  'Is that in the sepsis protocol?',
  'I would follow the protocol here.',
  'Protocol says every four hours.',
];

/** Until there are three pages, the last of them a year old; then the archive and the trash. */
function addOthers(store: Store, chance: Chance, open: (row: Row) => ConversationFacts): void {
  // Tests write to these people first.
  const strangers = new Set([3, 11, 12]);
  // This leaves ids 17 to 90 and those above 200, if the account is activated and has messaging.
  const people = [...store.accounts.values()]
    .filter(({ id, confirmed, hasMessaging }) => (id <= 90 || id > 200) && id > 16 && confirmed && hasMessaging)
    .filter(({ id }) => !strangers.has(id))
    .map(({ id }) => id);
  // The loop cuts partners off the front of this list, so nobody turns up in two of these
  // conversations. It asks for 63 people in all; with fewer, the later rows get fewer or no
  // others.
  const partners = chance.shuffled(people);
  const names = ['Journal club', 'Skills lab', 'Rota changes', 'Wound care', 'Christmas party'];
  for (let index = 0; index < 36; index++) {
    const isGroup = index % 4 === 1;
    // Every fourth row is a group of two to six others, and every second group has a name. Up to
    // index 30 the age grows with the square, from 1 day at 0 to 1 + 364 = 365 days at 30. The
    // last five are 6 to 10 days old.
    const row = {
      id: 7015 + index,
      name: index % 8 === 1 ? names[index >> 3] : undefined,
      others: partners.splice(0, isGroup ? 2 + (index % 5) : 1),
      size: 3 + chance.below(12),
      ended: index > 30 ? (index - 25) * day : (1 + (index * index * 364) / 900) * day,
    };
    const conversation = open(row);
    // Indexes 31 to 33 go to the archive, 34 and 35 to the trash.
    if (index >= 31) changeState(store, conversation, ada, index < 34 ? 'archived' : 'trashed');
  }
}

function converse(store: Store, chance: Chance, row: Row): ConversationFacts {
  // The default for `began` reads `ended` and `size`, so it has to stand after them. Eight
  // messages that ended 2 hours ago began 2 + 8 * 5 = 42 hours ago.
  const { id, name, creatorId = ada, others, size = 8, ended, began = ended + size * 5 * hour } = row;
  const now = store.clock.now();
  // The Set drops duplicates, so a row may name the creator or ada among the others as well.
  const conversation = store.clock.at(now - began, () =>
    addConversation(store, creatorId, new Set([creatorId, ada, ...others]), { id, name }),
  );
  // Who hasn't activated the account says nothing.
  const speakers = [...conversation.members.keys()].filter((accountId) => store.account(accountId).confirmed);
  // The beginning counts as the first message, which leaves size - 1 steps, and the last one lands
  // exactly on `ended`. The lower limit of 1 avoids a division by zero for a size of 1.
  const step = (began - ended) / Math.max(1, size - 1);
  let speaker = ada;
  for (let index = 1; index < size; index++) {
    // Somebody often adds a second sentence.
    if (chance.percent(70)) speaker = chance.pick(speakers);
    // With 2992 messages this holds at 600, 1200, 1800 and 2400, so four of them tell of somebody
    // joining.
    const isChange = size > 1000 && index % 600 === 0;
    const ago = began - index * step;
    if (isChange) say(store, conversation, speaker, ago, { type: 'joined' });
    else say(store, conversation, speaker, ago, { text: chance.pick(sentences) });
  }
  const last = lastMessage(conversation).id;
  // Members who haven't activated their account aren't speakers, so their read marks stay as they
  // were.
  for (const id of speakers) Object.assign(memberOf(conversation, id), { readId: last, readAt: now - ended });
  return conversation;
}

/** Something said so long ago, read by nobody yet. */
function say(
  store: Store,
  conversation: ConversationFacts,
  authorId: number,
  ago: number,
  content: Parameters<typeof addMessage>[3] = { text: sentences[authorId % sentences.length] },
) {
  // The present is read before the clock is turned back, so `ago` counts from the world's now.
  return store.clock.at(store.clock.now() - ago, () => addMessage(store, conversation, authorId, content));
}

const addFile = (store: Store, uploadedById: number, file: Parameters<typeof storeFile>[1]) =>
  storeFile(store, { ...file, uploadedById }).id;

/** One of each kind that a thread can show, the last one so long ago. */
function addFiles(store: Store, conversation: ConversationFacts, [first, second, reader]: number[], ago: number): void {
  // The defaults only satisfy the type, as elements of an array may be undefined; the caller
  // passes all three.
  const [sender = 0, colleague = 0, me = 0] = [first, second, reader];
  const picture = (name: string, width: number, height: number, more: object) => ({
    name,
    contentType: 'image/png',
    width,
    height,
    // Drawn only when the bytes are asked for. The remainders keep each colour value below 256.
    bytes: () => drawPicture(width, height, (x, y): Colour => [x % 256, y % 256, (x + y) % 200]),
    ...more,
  });
  // A higher place is later: with 90 minutes, place 1 was said 98 minutes ago and place 8 was said
  // 91 minutes ago.
  const tell = (authorId: number, place: number, content: Parameters<typeof addMessage>[3]) =>
    say(store, conversation, authorId, ago + (9 - place) * minute, content);
  const send = (authorId: number, place: number, file: Parameters<typeof storeFile>[1]) =>
    tell(authorId, place, { fileIds: [addFile(store, authorId, file)] });

  send(sender, 1, picture('Ward.png', 640, 480, { hasPreview: true }));
  send(colleague, 2, picture('Board.png', 480, 640, {}));
  // As large as a photograph: the client asks before it loads it.
  send(colleague, 3, picture('Scan.png', 1600, 1200, { size: 1_840_000 }));
  send(me, 4, { name: 'Rota.pdf', contentType: 'application/pdf', bytes: () => writePdf(['Rota of the week']) });
  const notes = [440, 494, 523, 587, 659, 587, 523, 440];
  // Eight notes of 500 each give a duration of 4000, so it follows the list of notes.
  const audio = { name: '1.mp4', contentType: 'mp4', servedAs: 'audio/wav', duration: 500 * notes.length };
  send(sender, 5, { ...audio, bytes: () => playNotes(notes) });

  const outsider = 3;
  const naming = (accountId: number, before: string, after: string) => {
    const text = `@${fullName(store.account(accountId))}`;
    // `lastIndex` is one past the end of the mention. After 'Hi ' a mention of ten characters runs
    // from 3 to 13.
    const mentions: MentionFacts[] = [
      { accountId, firstIndex: before.length, lastIndex: before.length + text.length, text },
    ];
    return { text: before + text + after, mentions };
  };
  tell(sender, 6, naming(me, 'Hi ', ', can you take bed 3?'));
  tell(me, 7, naming(outsider, 'I will ask ', ' first.'));
  const last = tell(colleague, 8, { text: 'Fine by me.' });
  // Unlike in `converse`, members who haven't activated their account are marked too.
  for (const member of conversation.members.values()) member.readId = last.id;
}
