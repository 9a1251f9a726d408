/*
 * Tests the chat from outside, through a service that is started once and reset before each test,
 * so that fixed ids such as 7005 and fixed counts hold in all of them. Requests go in through the
 * ask() of a logged-in person, and listen() collects what the sockets tell. Tests of events open
 * their listeners before they act, and close them before they compare what was told.
 */
import { io, type Socket } from 'socket.io-client';
import type { ChatMessage, Conversation } from '../../entities/chat';
import { startTestService, type TestService } from '../../testing/client';

let service: TestService;
beforeAll(async () => {
  service = await startTestService();
});
beforeEach(() => service.ask('POST test/reset', {}));
afterAll(() => service.close());

type Person = Awaited<ReturnType<TestService['as']>>;

/**
 * The content is spread last and overrides the defaults, which is how malformed mentions and texts
 * get as far as the service.
 */
const post = (person: Person, conversation: number, content: object) =>
  person.ask(`POST api/v2/conversations/${conversation}`, { messageText: '', mentions: [], ...content });
/**
 * Takes the body whatever the status is, so a refusal shows as a conversation without its usual
 * fields.
 */
const read = async (person: Person, conversation: number): Promise<Conversation> =>
  (await person.ask(`GET api/v2/conversations/${conversation}`)).body;

/** What one account is told, as "event conversation". */
async function listen({ id, token }: Person, ...channels: string[]) {
  // The list is filled as events arrive, and names() reads it at the time of the call, so both
  // grow until the socket is closed.
  const told: [event: string, payload: Record<string, unknown>][] = [];
  const socket: Socket = io(`http://127.0.0.1:${service.port}`, { auth: { token, accountId: id } });
  socket.onAny((event, payload) => told.push([event, payload]));
  // Waits for the answer to each join, so that nothing sent after listen() returns is missed. A
  // refusal is an answer too: a forbidden channel shows only by its missing events.
  for (const channel of channels) await socket.emitWithAck('join', channel);
  return { told, socket, names: () => told.map(([event]) => event) };
}

test('the main user has three pages, the urgent one first, and few in the archive and the trash', async () => {
  const ada = await service.as('ada.moreau');
  const list = (query: string) => ada.ask(`GET api/v2/conversations?${query}`);
  const first = await list('page=1');
  // The header counts all pages, the body only this one: 45 at 20 a page leave 45 - 40 = 5 for
  // page three.
  expect([first.headers['x-total-conversations'], first.body.length]).toEqual(['45', 20]);
  expect(first.body[0]).toMatchObject({
    conversationId: 7002,
    accountsCount: 7,
    unreadUrgent: true,
    notificationMessagesCount: 12,
  });
  expect((await list('page=3')).body.length).toBe(5);
  expect([(await list('archived=true')).body.length, (await list('trashed=true')).body.length]).toEqual([3, 2]);
  expect((await list('searchQuery=emerg')).body.map((entry: Conversation) => entry.conversationId)).toEqual([7001]);
  // The badge is 1 although conversation 7002 alone has a notificationMessagesCount of 12, so it
  // isn't a sum of messages.
  expect((await ada.ask('GET api/v2/badges')).body.messaging.chat.total).toBe(1);
});

test('a message is counted and told to the others, and read by them', async () => {
  const [ada, ann] = [await service.as('ada.moreau'), await service.as('ann.lee')];
  const hers = await listen(ada, 'presence-messaging_global-101', 'presence-badges-101');
  await post(ann, 7005, { messageText: ' On my way ', handshake: 'a-2' });
  // The same handshake makes this the same message: the unread count stays 1 and list_new comes
  // once. The blanks around the first text are gone when it is read.
  await post(ann, 7005, { messageText: 'On my way', handshake: 'a-2' });
  expect(await read(ada, 7005)).toMatchObject({ text: 'On my way', unreadMessagesCount: 1, readStatus: 'unread' });
  await ada.ask('PATCH api/v2/conversations/7005/read');
  expect(await read(ann, 7005)).toMatchObject({ readStatus: 'complete' });
  hers.socket.close();
  expect(hers.names()).toEqual(['list_new', 'badges', 'push', 'badges']);
  expect(hers.told[0]?.[1]).toMatchObject({ accountId: 2, conversationId: 7005, attachments: [] });
  expect(hers.told[0]?.[1]).not.toHaveProperty('unreadMessagesCount');
});

test('state is the own one: an archived conversation comes back for its sender only, a deleted one by the trash', async () => {
  const [ada, ann] = [await service.as('ada.moreau'), await service.as('ann.lee')];
  const change = async (action: string) => (await ada.ask(`PATCH api/v2/conversations/7005/${action}`)).status;
  // State is kept for each member, so the same conversation is read once as ada and once as ann.
  const state = async (person: Person) => (await read(person, 7005)).state;
  await change('archive');
  await post(ann, 7005, { messageText: 'Hello' });
  expect([await state(ada), await state(ann)]).toEqual(['archived', 'available']);
  await post(ada, 7005, { messageText: 'Hello' });
  expect(await state(ada)).toBe('available');
  await change('trash');
  await ada.ask('DELETE api/v2/conversations/7005');
  // The deleted conversation is refused to its member, and the refusal has no state. Putting it in
  // the trash again still works, since the member's entry was kept.
  expect(await state(ada)).toBeUndefined();
  await change('trash');
  expect(await state(ada)).toBe('trashed');
});

test('administrators change a group, and the last one stays', async () => {
  const [ada, ann, luc] = [await service.as('ada.moreau'), await service.as('ann.lee'), await service.as('luc.gagnon')];
  const conversers = 'api/v2/conversations/7003/conversers';
  // ada is the only administrator here, and removeMember() refuses to let the last one go. The
  // same request succeeds below, once 102 is an administrator too.
  expect((await ada.ask(`DELETE ${conversers}/left`)).status).toBe(400);
  expect((await ann.ask(`PATCH ${conversers}/add`, { accountIds: [102] })).status).toBe(403);
  expect((await luc.ask('GET api/v2/conversations/7003/thread')).status).toBe(403);
  await ada.ask(`PATCH ${conversers}/add`, { accountIds: [102] });
  // Somebody who has just joined gets the earlier messages as well; 200 a page is enough to have
  // all 121 rows in one answer.
  expect((await luc.ask('GET api/v2/conversations/7003/thread?page=1&perPage=200')).body.length).toBe(121);
  await ada.ask(`PATCH ${conversers}/admin/add`, { accountId: 102 });
  const hers = await listen(ada, 'presence-messaging_global-101', 'presence-messaging_conversation-7003');
  expect((await ada.ask(`DELETE ${conversers}/left`)).status).toBe(204);
  hers.socket.close();
  // Only checks that the event is among those told, because the change of members sends others on
  // the same two channels.
  expect(hers.names()).toContain('list_left');
  // One came and one left, so the group is back at the four members it began with.
  expect((await read(luc, 7003)).accountsCount).toBe(4);
});

test('a message stays seen by all when somebody joins or leaves, and who joins isn’t among its readers', async () => {
  const [ada, ann, luc] = [await service.as('ada.moreau'), await service.as('ann.lee'), await service.as('luc.gagnon')];
  // Three people make a group, with its creator as administrator; with two, the changes of members
  // below would be refused.
  const { id } = (await ada.ask('POST api/v2/conversations', { accountIds: [101, 2, 1] })).body;
  const change = (line: string, body: object) => ada.ask(`PATCH api/v2/conversations/${id}/conversers/${line}`, body);
  const markAsRead = (person: Person) => person.ask(`PATCH api/v2/conversations/${id}/read`);
  await post(ada, id, { messageText: 'Bed 12 is free' });
  // The thread comes with the newest first, so the first entry is the message just posted.
  const [message] = (await ada.ask(`GET api/v2/conversations/${id}/thread`)).body;
  const hers = await listen(ada, 'presence-messaging_global-101');
  await markAsRead(ann);
  await change('remove', { accountId: 1 });
  await change('add', { accountIds: [102] });
  // Reads the rows about leaving and joining, too. They don't count for the read status, which
  // goes by the last message that somebody has written.
  await markAsRead(ann);
  const readers = (await ada.ask(`GET api/v2/conversations/${id}/read?messageId=${message.messageId}`)).body;
  hers.socket.close();
  const told = hers.told.filter(([event]) => event === 'list_read').map(([, { readStatus }]) => readStatus);
  // After ann has read, one of two others has: partial. Without account 1 she is the only other
  // one: complete. 102 has a joinedId that isn't below the message's id and so isn't waited for:
  // still complete.
  expect(told).toEqual(['partial', 'complete', 'complete']);
  expect(readers).toEqual({ readAccounts: [101, 2], unreadAccounts: [] });

  // This message is newer than the joining of 102, so now two others are waited for. luc has read
  // it and ann hasn't, which makes one of two.
  await post(ada, id, { messageText: 'Bed 3 too' });
  await markAsRead(luc);
  expect(await read(ada, id)).toMatchObject({ readStatus: 'partial' });
});

test('two people have one conversation, more people a new one each time', async () => {
  const ada = await service.as('ada.moreau');
  const create = async (accountIds: number[]) => (await ada.ask('POST api/v2/conversations', { accountIds })).body.id;
  // The creator is put into the set with the ids, so [2, 101] stands for two people and [101] for
  // ada alone. Both conversations exist already and are found again.
  expect([await create([2, 101]), await create([101])]).toEqual([7005, 7010]);
  expect(await create([2, 3, 101])).not.toBe(await create([2, 3, 101]));
  // The list has to name the one who asks, or the request is refused.
  expect((await ada.ask('POST api/v2/conversations', { accountIds: [2, 3] })).status).toBe(400);
});

test('words are found at their beginning, with their places in the thread', async () => {
  const ada = await service.as('ada.moreau');
  const { body, headers } = await ada.ask('GET api/v2/search/messaging/messages?query=protoc&page=1');
  expect(headers['x-total-count']).toBe('2');
  const counts = body.map(
    ({ conversation, count, message }: { conversation: Conversation } & Record<string, unknown>) => [
      conversation.conversationId,
      count,
      !!message,
    ],
  );
  // Several hits in a conversation come as a count alone; a single hit brings its message along.
  expect(counts).toEqual([
    [7003, 12, false],
    [7004, 1, true],
  ]);
  const hits: ChatMessage[] = (await ada.ask('GET api/v2/search/messaging/7003/messages?query=protocol&page=1')).body;
  // The page of a hit is a page of the thread, not of the search: asking for that page at 50 a
  // page has to bring the message.
  expect([...new Set(hits.map(({ page }) => page))]).toEqual([1, 2]);
  const [hit] = hits;
  const { body: thread } = await ada.ask(`GET api/v2/conversations/7003/thread/preview?page=${hit?.page}&perPage=50`);
  expect(thread.map(({ messageId }: ChatMessage) => messageId)).toContain(hit?.messageId);
});

test('Alma Rivard types and answers, and a part of a conversation arrives as a document', async () => {
  const ada = await service.as('ada.moreau');
  const hers = await listen(ada, 'presence-messaging_conversation-7006', 'presence-messaging_global-101');
  // Both promises are set up before anything is posted, so that neither event can come too early
  // to be noticed.
  const answered = new Promise<void>((resolve) => {
    hers.socket.on('mess_new', ({ accountId }) => accountId === 1 && resolve());
  });
  const exported = new Promise<{ conversationId: number }>((resolve) => {
    hers.socket.on('list_export_completed', resolve);
  });
  await post(ada, 7006, { messageText: 'Are you there?' });
  // Leaves out the newest row and takes the next two. The export gets them with the later one as
  // its beginning, which works because the two ends may come in either order.
  const [newest, older] = (await ada.ask('GET api/v2/conversations/7005/thread')).body.slice(1);
  await ada.ask('POST api/v2/conversations/7005/export/to_conversation', {
    toConversationId: 7010,
    fromMessageId: newest.messageId,
    toMessageId: older.messageId,
  });
  await Promise.all([answered, exported]);
  hers.socket.close();
  // A missing mess_typing would have the index -1 and fail here as well, since a mess_new has been
  // waited for.
  expect(hers.names().indexOf('mess_typing')).toBeGreaterThan(hers.names().indexOf('mess_new'));
  const [{ attachments }] = (await ada.ask('GET api/v2/conversations/7010/thread')).body;
  const document = await service.ask(`GET ${new URL(attachments[0].url).pathname}`);
  expect(document.body.startsWith('%PDF')).toBe(true);
  // Tj is the PDF operator that draws a text, and the two exported messages need at least one
  // each.
  expect(document.body.match(/Tj/g).length).toBeGreaterThanOrEqual(2);
});

test('presence and sounds are kept, one change at a time', async () => {
  const ada = await service.as('ada.moreau');
  await ada.ask('PATCH api/v2/messaging/user_status/busy?customStatus=Back%20at%202');
  const recent = (await ada.ask('GET api/v2/messaging/user_status/recent_custom_status')).body;
  // The status just set is put before the older one.
  expect(recent).toEqual({ recentCustomStatus: ['Back at 2', 'In surgery'] });
  const change = (body: object) => ada.ask('PATCH api/v2/messaging/notifications/mobile/settings', body);
  expect((await change({ specialSoundName: 'ding.mp3' })).body).toEqual({ specialSoundName: 'ding.mp3' });
  expect((await change({ specialSoundName: 'ding.mp3', normalSoundName: 'pop.mp3' })).status).toBe(400);
});

test('who is taken out of a group while typing writes on elsewhere, and may close their browser', async () => {
  const [ada, luc] = [await service.as('ada.moreau'), await service.as('luc.gagnon')];
  const { id } = (await ada.ask('POST api/v2/conversations', { accountIds: [101, 102, 2] })).body;
  const own = (await luc.ask('POST api/v2/conversations', { accountIds: [102, 2] })).body;
  const hers = await listen(ada, `presence-messaging_conversation-${id}`);
  const his = await listen(luc, `presence-messaging_conversation-${id}`);
  // Typing is begun and then ended by the removal, not by luc himself: removeMember() stops it
  // while he is still a member.
  const remove = async () => {
    await luc.ask(`POST api/v2/conversations/${id}/typing`, { active: true });
    await ada.ask(`PATCH api/v2/conversations/${id}/conversers/remove`, { accountId: 102 });
  };
  await remove();
  expect((await post(luc, own.id, { messageText: 'Hello' })).status).toBe(204);
  await ada.ask(`PATCH api/v2/conversations/${id}/conversers/add`, { accountIds: [102] });
  await remove();
  his.socket.close();
  hers.socket.close();
  const typing = hers.told.filter(([event]) => event === 'mess_typing').map(([, { active }]) => active);
  // Two rounds give two pairs. Neither the message elsewhere nor the closed socket, which also
  // calls stopTyping(), may add another false.
  expect(typing).toEqual([true, false, true, false]);
});

test.each([
  ['a mention that is none', { mentions: [null] }],
  ['a mention of nobody', { mentions: [{ accountId: 99_999, firstIndex: 0, lastIndex: 3, text: '@No' }] }],
  ['a text that is none', { messageText: 5 }],
])('a message with %s is refused, and its thread stays readable', async (_what, content) => {
  const ada = await service.as('ada.moreau');
  const before = (await ada.ask('GET api/v2/conversations/7005/thread')).body;
  // Which of the two statuses comes depends on what is wrong; what matters is that nothing of the
  // message was stored.
  expect([400, 404]).toContain((await post(ada, 7005, { messageText: 'Hello', ...content })).status);
  expect((await ada.ask('GET api/v2/conversations/7005/thread')).body).toEqual(before);
});
