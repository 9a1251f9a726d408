import type { ReactNode } from 'react';

/** How the screens of a stack lie above each other. Phones keep those that are covered by themselves. */
export const stackOptions: { presentation?: 'transparentModal' } = {};

/** A screen of a stack, which others may cover. */
export const CoveredScreen = ({ children }: { children: ReactNode }) => children;
