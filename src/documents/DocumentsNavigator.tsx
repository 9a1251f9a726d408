/*
 * Builds the documents drawer around a stack of two lazily loaded screens from the same module;
 * the folder's id distinguishes one folder screen from another.
 */
import { drawer, lazyScreen, severalOf, stack } from '../main/navigation/navigators';
import type { ParamsOf } from '../main/navigation/routes';
import { DocumentDrawerContent } from './DocumentDrawerContent';

export const DocumentsDrawer = drawer(DocumentDrawerContent, {
  Documents: stack({
    documents: lazyScreen(() => import('./Documents')),
    folders: severalOf(
      lazyScreen(() => import('./Documents'), 'Folder'),
      ({ folder }: ParamsOf<'folders'>) => folder.id,
    ),
  }),
});
