import type { buttonState as onPhone } from './controls';

/** In a browser tabs and options are selected, buttons are pressed. */
export const buttonState: typeof onPhone = ({ 'aria-selected': selected, 'aria-current': current }) => ({
  'aria-selected': undefined,
  'aria-pressed': selected,
  'aria-current': current,
});

/** Space presses these as Enter does. React Native's components know it of buttons only. */
const alsoPressed = '[role=checkbox], [role=radio], [role=switch], [role=tab]';

function pressWithSpace(event: KeyboardEvent) {
  if (event.key !== ' ' || !(event.target instanceof Element) || !event.target.matches(alsoPressed)) return;
  event.preventDefault();
  event.target.dispatchEvent(new KeyboardEvent(event.type, { key: 'Enter', bubbles: true }));
}
window.addEventListener('keydown', pressWithSpace);
window.addEventListener('keyup', pressWithSpace);
