import { navigationContainer } from '../navigation/NavigationService';

const listeners: (() => boolean)[] = [];

/** On a phone the navigation itself takes the press that nobody wants. */
function goBack() {
  if (!navigationContainer.isReady() || !navigationContainer.canGoBack()) return false;
  navigationContainer.goBack();
  return true;
}

// The browser's back button stands for the phone's. It always finds one entry of ours to leave, so that the page stays.
const stay = () => window.history.pushState('application', '');
if (window.history.state !== 'application') stay();
window.addEventListener('popstate', () => {
  if ([goBack, ...listeners].reverse().some((listener) => listener())) stay();
  else window.history.back();
});

export function listenToHardwareBack(listener: () => boolean): () => void {
  const own = () => listener();
  listeners.push(own);
  return () => {
    listeners.splice(listeners.indexOf(own), 1);
  };
}
