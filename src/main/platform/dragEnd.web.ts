function ignore(event: Event) {
  event.stopPropagation();
  event.preventDefault();
}

/** A browser also clicks what lies under the mouse when it lets go after a drag. To be called while it is dragging. */
export function ignoreClickAfterDrag() {
  const letGo = () => {
    window.addEventListener('click', ignore, { capture: true, once: true });
    // The click comes at once, or not at all.
    setTimeout(() => window.removeEventListener('click', ignore, true));
  };
  window.addEventListener('pointerup', letGo, { capture: true, once: true });
}
