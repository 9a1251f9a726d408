import { lazy } from 'react';

/** At the address "/?gallery" the preview shows every component of the application in place of the application. */
export const gallery = () =>
  new URLSearchParams(window.location.search).has('gallery') ? lazy(() => import('./Gallery')) : undefined;
