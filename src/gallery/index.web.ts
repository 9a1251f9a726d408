import { lazy } from 'react';

/**
 * At the address "/?gallery" the preview shows every component of the application in place of the application, when it was
 * built for that: written in one piece, the condition keeps the gallery out of all other builds.
 */
export const gallery = () =>
  process.env.EXPO_PUBLIC_GALLERY === '1' && new URLSearchParams(window.location.search).has('gallery')
    ? lazy(() => import('./Gallery'))
    : undefined;
