/** Less than this is a bar of the browser that comes and goes. */
const LOWEST_KEYBOARD = 100;

/** A page only sees that less of it is left to look at. */
function keyboardHeight(): number {
  const { visualViewport: seen } = globalThis;
  if (!seen) return 0;
  const covered = Math.round(innerHeight - seen.height * seen.scale);
  return covered < LOWEST_KEYBOARD ? 0 : covered;
}

/** See the phone's module; a device with keys of its own never shows one. */
export function onKeyboardChange(listener: (height: number) => void): () => void {
  const { visualViewport: seen } = globalThis;
  let last = keyboardHeight();
  const resized = () => {
    const height = keyboardHeight();
    if (height !== last) listener(height);
    last = height;
  };
  seen?.addEventListener('resize', resized);
  return () => seen?.removeEventListener('resize', resized);
}

/** A button that has just been pressed keeps the focus: what it opens leads back there. */
export function dismissKeyboard(): void {
  const focused = document.activeElement;
  if (focused instanceof HTMLElement && focused.matches('input, textarea, [contenteditable]')) focused.blur();
}

/** What the library answers to no key, or to one key only, by the key that presses such a control elsewhere. */
const PRESSED_BY: Readonly<Record<string, string>> = {
  ' ': '[role=checkbox], [role=radio], [role=switch], [role=tab]',
  Enter: '[role=link]:not([href])',
};

if (typeof document !== 'undefined') {
  document.addEventListener('keydown', (event) => {
    const { key, target, repeat } = event;
    const isOurs = target instanceof HTMLElement && !(target instanceof HTMLInputElement);
    if (!isOurs || !PRESSED_BY[key] || !target.matches(PRESSED_BY[key])) return;
    // The space bar would scroll the page.
    event.preventDefault();
    if (!repeat) target.click();
  });
}
