import type { ReactNode } from 'react';
import { type Place, PlaceContext } from '../buttons/place';
import { ErrorBoundary } from '../lifecycle/ErrorBoundary';

interface Props {
  record: unknown;
  place?: Place;
  draw: () => ReactNode;
}

/** A row of a list. A damaged record costs its row, never the list; the list may use the row again for another one. */
export const ListRow = ({ record, place, draw }: Props) => (
  <ErrorBoundary record={record} fallback={() => null}>
    <PlaceContext value={place}>
      <Drawn draw={draw} />
    </PlaceContext>
  </ErrorBoundary>
);

const Drawn = ({ draw }: Pick<Props, 'draw'>) => draw();
