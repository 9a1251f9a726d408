import { useRef, useState } from 'react';
import { t } from '../../i18n';
import { BackButton } from '../../main/components/headers/BackButton';
import { CustomizableSceneHeader } from '../../main/components/headers/CustomizableSceneHeader';
import { HeaderTitle } from '../../main/components/headers/HeaderTitle';
import { TextButton } from '../../main/components/headers/headerButtons';
import { usePages } from '../../main/components/lists/usePages';
import { useAnswer } from '../../main/navigation/ask';
import { useParams } from '../../main/navigation/useParams';
import { useUnsavedForm } from '../../main/navigation/useUnsavedForm';
import { joinPages } from '../../main/rest/latest';
import { useDispatch } from '../../main/store/hooks';
import { Colors } from '../../main/theme';
import { byKind, keyOf, type Recipient, without } from './choice';
import { RecipientInput } from './RecipientInput';
import { Recipients } from './Recipients';
import { searchRecipients } from './searchRecipients';

/** Where people, groups and lists are chosen. The choice counts when it is confirmed. */
export default function PeoplePicker() {
  const params = useParams<'peoplePicker'>();
  const { title, color = Colors.aquaGreen, contacts = [], groups = [], lists = [] } = params;
  const initial = [...contacts, ...groups, ...lists];
  const [chosen, setChosen] = useState<Recipient[]>(initial);
  const [text, setText] = useState('');
  const search = useRecipientSearch(text, chosen, params);
  const answer = useAnswer<'peoplePicker'>();
  const isModified = chosen.length !== initial.length || without(chosen, initial).length > 0;

  useUnsavedForm(isModified);

  const choose = (next: Recipient[]) => {
    setChosen(next);
    setText('');
    search.restart(next);
  };

  return (
    <>
      <CustomizableSceneHeader
        color={color}
        leftSection={<BackButton />}
        centerSection={<HeaderTitle text={title} />}
        rightSection={
          <TextButton text={t('actions.confirm')} disabled={!isModified} onPress={() => answer(byKind(chosen))} />
        }
      />
      <RecipientInput
        recipients={chosen}
        initialGuests={params.initialGuests}
        event={params.event}
        inputValue={text}
        onChangeText={(typed) => {
          setText(typed);
          search.searchSoon(typed, 400);
        }}
        removeRecipient={(recipient) => choose(without(chosen, [recipient]))}
      />
      <Recipients
        {...search.found}
        isConvocation={params.isConvocation}
        messagingContext={params.messagingContext}
        onPick={(recipient) => choose([...without(chosen, [recipient]), recipient])}
      />
    </>
  );
}

/**
 * Whom the text finds, without those chosen. With an empty field everybody who was ever suggested stays, so that a pick
 * leaves the others where they are; the search that follows it adds to them.
 */
function useRecipientSearch(text: string, chosen: Recipient[], params: Parameters<typeof searchRecipients>[3]) {
  const dispatch = useDispatch();
  // A search that follows a choice at once has to know it before the screen does.
  const excluded = useRef(chosen);
  const pages = usePages((query, page) => dispatch(searchRecipients(query, page, excluded.current, params)), keyOf);

  const [suggested, setSuggested] = useState({ from: pages.rows, rows: pages.rows });
  const isSuggestion = pages.query === '';
  if (isSuggestion && suggested.from !== pages.rows) {
    setSuggested({ from: pages.rows, rows: joinPages(suggested.rows, pages.rows, keyOf) });
  }

  // Until the answer to a text comes, too: its letters needn't draw the rows again.
  const showsSuggestions = text === '' || (isSuggestion && pages.load !== 'failed');
  const hasLeftSearch = text === '' && !isSuggestion;
  return {
    found: {
      rows: without(showsSuggestions ? suggested.rows : pages.rows, chosen),
      load: pages.load,
      hasMore: hasLeftSearch || pages.hasMore,
      onReload: pages.onReload,
      onMore: hasLeftSearch ? () => pages.search('') : pages.onMore,
    },
    searchSoon: pages.searchSoon,
    restart(next: Recipient[]) {
      excluded.current = next;
      pages.search('');
    },
  };
}
