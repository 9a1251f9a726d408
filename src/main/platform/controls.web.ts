import type {
  handleColor as handleColorOnPhone,
  ignoreRelease as ignoreReleaseOnPhone,
  buttonState as onPhone,
} from './controls';

/** In a browser tabs and options are selected, buttons are pressed. */
export const buttonState: typeof onPhone = ({ 'aria-selected': selected, 'aria-current': current }) => ({
  'aria-selected': undefined,
  'aria-pressed': selected,
  'aria-current': current,
});

/** A browser makes a click of it, on what lies under the finger by then: an option of the menu that has just opened. */
export const ignoreRelease: typeof ignoreReleaseOnPhone = () => {
  const over = new AbortController();
  const { signal } = over;
  window.addEventListener('click', (event) => event.stopPropagation(), { capture: true, once: true, signal });
  for (const next of ['pointerdown', 'keydown'])
    window.addEventListener(next, () => over.abort(), { capture: true, signal });
};

export const handleColor: typeof handleColorOnPhone = 'transparent';

/** Space presses these as Enter does. React Native's components know it of buttons only. */
const alsoPressed = '[role=checkbox], [role=radio], [role=switch], [role=tab]';

function pressWithSpace(event: KeyboardEvent) {
  if (event.key !== ' ' || !(event.target instanceof Element) || !event.target.matches(alsoPressed)) return;
  event.preventDefault();
  event.target.dispatchEvent(new KeyboardEvent(event.type, { key: 'Enter', bubbles: true }));
}
window.addEventListener('keydown', pressWithSpace);
window.addEventListener('keyup', pressWithSpace);
