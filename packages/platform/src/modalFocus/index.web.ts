/** See the phone's module. The Escape key leaves the modal, as the back button does. */
export function enterModal(modal: unknown, leave: () => void): () => void {
  if (!(modal instanceof HTMLElement)) return () => undefined;
  const before = document.activeElement;
  modal.focus({ preventScroll: true });
  const pressed = (event: KeyboardEvent) => {
    if (event.key !== 'Escape') return;
    event.stopPropagation();
    leave();
  };
  modal.addEventListener('keydown', pressed);
  return () => {
    modal.removeEventListener('keydown', pressed);
    // What lies behind the modal takes the focus again only once it is open to the user.
    requestAnimationFrame(() => {
      const isFree = document.activeElement === document.body || document.activeElement === null;
      if (isFree && before instanceof HTMLElement) before.focus({ preventScroll: true });
    });
  };
}
