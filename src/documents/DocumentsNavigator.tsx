import { ComingScreen, drawer, stack } from '../main/navigation/navigators';

export const DocumentsDrawer = drawer(ComingScreen, {
  Documents: stack({
    documents: ComingScreen,
    folders: ComingScreen,
  }),
});
