import { useState } from 'react';
import { useUpToDate } from '../../main/navigation/useUpToDate';
import { useDispatch } from '../../main/store/hooks';
import { fetchConversationMessages, fetchMissedMessages, MESSAGES_PER_PAGE } from './threadActions';

export interface ThreadPages {
  load: 'loading' | 'loaded' | 'failed';
  /** The newest messages are there. */
  hasFirst: boolean;
  /** There are older ones than those held. */
  hasMore: boolean;
  /** Asks for the next page, unless one is on its way or has failed. */
  loadMore: () => void;
  /** Asks again for the page that didn't come. */
  retry: () => void;
  /** Loads what was written while nobody told of it. */
  refresh: () => void;
}

/** Loads the messages of the open thread into its slice, page by page from the newest on. */
export function useThreadPages(conversationId: number): ThreadPages {
  const dispatch = useDispatch();
  const [{ page, hasMore, load }, setPages] = useState({
    page: 0,
    hasMore: true,
    load: 'loading' as ThreadPages['load'],
  });

  const fetchPage = async (next: number): Promise<void> => {
    const before = { page: next - 1, hasMore: true };
    setPages({ ...before, load: 'loading' });
    const loaded = await dispatch(fetchConversationMessages(conversationId, next));
    if (!loaded) return setPages({ ...before, load: 'failed' });
    // Messages that have come since move the older ones to later pages. For a few rows the list doesn't ask on.
    if (loaded.hasMore && loaded.added < MESSAGES_PER_PAGE / 2) return fetchPage(next + 1);
    setPages({ page: next, hasMore: loaded.hasMore, load: 'loaded' });
  };
  const fetchNext = () => fetchPage(page + 1);
  // What comes later is told.
  useUpToDate((occasion) => (occasion === 'opened' || load === 'failed') && fetchNext());

  return {
    load,
    hasFirst: page > 0,
    hasMore,
    loadMore() {
      if (hasMore && load === 'loaded') fetchNext();
    },
    retry: fetchNext,
    refresh() {
      if (page > 0) dispatch(fetchMissedMessages(conversationId));
      else if (load === 'failed') fetchNext();
    },
  };
}
