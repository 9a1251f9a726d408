import { render, screen } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import { signedInStore } from '../../../main/testing/service';
import { Message } from '../message';
import { MessagesListItem } from './MessagesListItem';

test.each([
  ['\n\nCould you\ntake my clinic\r\non Friday?', 'Could you take my clinic on Friday?'],
  ['Call when K < 3\nor pH > 7.5 &amp; rising', 'Call when K < 3 or pH > 7.5 &amp; rising'],
  [' \n ', 'Empty message'],
])('the row of a draft shows its lines as one, since a phone ends there at the first break: %j', (text, line) => {
  const draft = Message.parse({ id: 8, draft: true, last_comment: { id: 1, text } });
  render(
    <Provider store={signedInStore()}>
      <MessagesListItem message={draft} onPress={jest.fn()} />
    </Provider>,
  );
  screen.getByText(line, { normalizer: String });
});
