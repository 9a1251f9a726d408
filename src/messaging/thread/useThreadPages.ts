import { useEffect, useEffectEvent, useState } from 'react';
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

  const fetchNext = async () => {
    setPages({ page, hasMore, load: 'loading' });
    const messages = await dispatch(fetchConversationMessages(conversationId, page + 1));
    if (messages) setPages({ page: page + 1, hasMore: messages.length === MESSAGES_PER_PAGE, load: 'loaded' });
    else setPages({ page, hasMore, load: 'failed' });
  };
  const begin = useEffectEvent(() => {
    fetchNext();
  });
  useEffect(() => begin(), []);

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
