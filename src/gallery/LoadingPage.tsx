/*
 * Runs a paged list against a simulated source that is slow and fails regularly, so that waiting,
 * error, retry and end can all be seen.
 */
import { Text } from 'react-native';
import { BackButton } from '../main/components/headers/BackButton';
import { CustomizableSceneHeader } from '../main/components/headers/CustomizableSceneHeader';
import { HeaderTitle } from '../main/components/headers/HeaderTitle';
import { PagedList } from '../main/components/lists/PagedList';
import { usePages } from '../main/components/lists/usePages';
import { RowText } from '../main/components/rows/RowText';
import { NavigableListItem } from '../main/components/SharedComponents';
import { people } from './people';

const PER_PAGE = 20;
/**
 * Lives in the module, so the count goes on when the page is closed and opened again.
 */
let asked = 0;

/** Everybody of the gallery, again and again. Every third load fails. */
async function load(_query: string, page: number) {
  await new Promise((resolve) => setTimeout(resolve, 1000));
  asked += 1;
  // Loads 1, 4, 7 and so on fail. A retry counts as a new load, so after a failure the next two
  // succeed.
  if (asked % 3 === 1) throw new Error('Try again');
  // Pages count from 1: page 2 starts at 20 and holds numbers 20 to 39. The total of 100 makes
  // five pages.
  const from = (page - 1) * PER_PAGE;
  const rows = Array.from({ length: PER_PAGE }, (_, index) => ({
    number: from + index,
    account: people[(from + index) % people.length],
  }));
  return { rows, total: 100 };
}

/** A list from its first load, which fails, to its last page. It can be pulled down. */
export function LoadingPage() {
  // The number is unique across pages, while the modulo in load can bring the same account back.
  const pages = usePages(load, ({ number }) => number);
  return (
    <>
      <CustomizableSceneHeader leftSection={<BackButton />} centerSection={<HeaderTitle text="Loading" />} />
      <PagedList
        {...pages}
        refreshable
        empty={<Text>Nobody</Text>}
        renderItem={({ item: { account } }) => (
          <NavigableListItem>
            <RowText title={account?.displayName() ?? ''} />
          </NavigableListItem>
        )}
      />
    </>
  );
}
