import { playService, signedInStore } from '../../../main/testing/service';
import { ana, ben } from '../../../models/examples';
import { Comment } from '../comment';
import { Message } from '../message';
import { type Answer, sendAnswer } from './answerActions';

const service = playService();
const messages = `api/v2/accounts/${ana.id}/messages`;
const commenting = `PUT api/1.1.6/accounts/${ana.id}/messages/7`;
const writing = `POST ${messages}`;
const sent = 'GET api/v2/communication/sent';

const own = (id: number, text: string) => ({ id, text, account: { id: ana.id } });
const earlier = new Comment({ id: 3, text: 'Thanks', account: ana });
const answer: Answer = {
  replyMode: 'replyAll',
  replyToMessage: new Message({ id: 7, comments: [earlier] }),
  text: 'Thanks',
  attachments: [],
  comments: [],
  withoutFiles: [],
  recipients: [],
};
const times = (line: string) => service.lines().filter((asked) => asked === line).length;

test('an answer that has arrived counts as sent, and nobody gets it twice', async () => {
  const { dispatch } = signedInStore();
  service.answers = { [commenting]: 'lost', [`GET ${messages}/7`]: 'lost' };
  await expect(dispatch(sendAnswer(answer))).rejects.toBeTruthy();
  service.answers[`GET ${messages}/7`] = { comments: [own(3, 'Thanks'), own(5, 'Thanks')] };
  expect((await dispatch(sendAnswer(answer))).comment?.id).toBe(5);
  expect(times(commenting)).toBe(1);
});

test('an older one with the same words isn’t taken for it, nor that of somebody else', async () => {
  const { dispatch } = signedInStore();
  const theirs = { id: 4, text: 'Thanks', account: { id: ben.id } };
  service.answers = { [commenting]: 500, [`GET ${messages}/7`]: { comments: [own(3, 'Thanks'), theirs] } };
  await expect(dispatch(sendAnswer(answer))).rejects.toMatchObject({ status: 500 });
  service.answers[commenting] = own(5, 'Thanks');
  expect((await dispatch(sendAnswer(answer))).comment?.id).toBe(5);
});

test('an answer to the sender is found among the messages sent, and opened; what was changed goes out too', async () => {
  const { dispatch } = signedInStore();
  const row = (id: number) => ({ lastComment: own(id, 'Thanks'), discussion: { id: id * 10 } });
  const toSender = { ...answer, replyMode: 'replyToSender' } as const;
  const list = [row(3)];
  service.answers = {
    [sent]: () => [...list],
    [writing]() {
      const theirs = { ...own(9, 'Thanks'), account: { id: ben.id } };
      list.unshift({ lastComment: theirs, discussion: { id: 90 } }, row(5));
      return 'lost';
    },
  };
  expect(await dispatch(sendAnswer(toSender))).toMatchObject({ messageId: 50 });
  service.answers[writing] = { id: 60 };
  expect(await dispatch(sendAnswer({ ...toSender, text: 'Thanks a lot' }))).toEqual({ messageId: 60 });
});
