import { act, render, screen } from '@testing-library/react-native';
import { Image } from 'expo-image';
import { signals } from '../../../main/rest/events';
import { Attachment } from '../../../models/attachment';
import { ConversationMessage } from '../../conversations/conversationMessage';
import { messageJson } from '../../examples';
import { ConversationThreadMediaBubble } from './ConversationThreadMediaBubble';

test('a picture that couldn’t be loaded is asked for again when it may come', async () => {
  const picture = { id: 5, name: 'wound.png', contentType: 'image/png', fileSize: 2000, previewUrl: 'p', url: 'w' };
  const message = ConversationMessage.parse({ ...messageJson, attachments: [picture] });
  render(<ConversationThreadMediaBubble message={message} attachment={Attachment.parse(picture)} />);
  const shown = () => screen.UNSAFE_queryByType(Image)?.props;
  await act(async () => shown()?.onError());
  expect(shown()).toBeUndefined();
  expect(screen.getByText('See the file')).toBeVisible();
  expect(screen.queryByText(/too big/)).toBeNull();

  await act(async () => signals.emit('outdated'));
  expect(shown()?.source).toBe('p');
});
