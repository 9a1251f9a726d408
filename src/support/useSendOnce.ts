import { useRef } from 'react';
import type { Json } from '../models/record';

/**
 * Sends a message and gives the list that it stands in then. When an answer was lost, the message may have arrived all
 * the same: the next try looks for it in the list before it sends it again.
 */
export function useSendOnce() {
  const mayHaveArrived = useRef(false);
  return async (send: () => Promise<Json>, load: () => Promise<Json>, isIn: (list: Json) => boolean): Promise<Json> => {
    if (mayHaveArrived.current) {
      const list = await load();
      mayHaveArrived.current = false;
      if (isIn(list)) return list;
    }
    try {
      return await send();
    } catch (failure) {
      mayHaveArrived.current = (failure as { status?: number }).status === undefined;
      throw failure;
    }
  };
}
