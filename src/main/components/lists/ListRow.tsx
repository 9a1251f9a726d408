import type { ReactNode } from 'react';
import { ErrorBoundary } from '../lifecycle/ErrorBoundary';

interface Props {
  record: unknown;
  draw: () => ReactNode;
}

/** A row of a list. A damaged record costs its row, never the list; the list may use the row again for another one. */
export const ListRow = ({ record, draw }: Props) => (
  <ErrorBoundary record={record} fallback={() => null}>
    <Drawn draw={draw} />
  </ErrorBoundary>
);

const Drawn = ({ draw }: Pick<Props, 'draw'>) => draw();
