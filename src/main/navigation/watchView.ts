import { navigationContainer } from './NavigationService';

/** Tells later whether the user still looks at the same; a screen can have gone on to something else. */
export function watchView() {
  const inView = () => navigationContainer.current?.getCurrentRoute();
  const view = inView();
  return () => inView() === view;
}
