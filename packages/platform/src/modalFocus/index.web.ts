/** What covers a page goes within as many frames. */
const PATIENCE = 30;

/** Nothing else that can be reached has the focus: at most what the element lies in. */
function isFreeFor(element: Element): boolean {
  const focused = document.activeElement;
  return !focused || focused.contains(element) || !!focused.closest('[inert], [aria-hidden=true]');
}

/** Once what covers it has gone, an element takes the focus, unless something else has it by then. */
function focusWhenFree(element: Element | null, giveUp = () => {}, frames = PATIENCE): void {
  if (!(element instanceof HTMLElement)) return;
  requestAnimationFrame(() => {
    if (isFreeFor(element)) element.focus({ preventScroll: true });
    if (document.activeElement === element) return;
    if (frames > 1) focusWhenFree(element, giveUp, frames - 1);
    else giveUp();
  });
}

function onceGone(element: Element, act: () => void): () => void {
  const changes = new MutationObserver(() => {
    if (element.isConnected) return;
    changes.disconnect();
    act();
  });
  changes.observe(document.body, { childList: true, subtree: true });
  return () => changes.disconnect();
}

const lastInPage = new WeakMap<Element, Element>();

/** See the phone's module. A page that comes back has the focus where it was. */
export function enterPage(page: unknown): () => void {
  if (!(page instanceof HTMLElement)) return () => undefined;
  const last = lastInPage.get(page);
  const first = last?.isConnected ? last : page;
  lastInPage.set(page, first);
  let isInView = true;
  let stopWaiting = () => {};
  const enter = () =>
    focusWhenFree(first, () => {
      // A window that opened before the page had the focus is read first.
      const modal = document.activeElement?.closest('[aria-modal=true]');
      if (modal && isInView) stopWaiting = onceGone(modal, enter);
    });
  enter();
  return () => {
    isInView = false;
    stopWaiting();
    const focused = document.activeElement;
    if (focused && page.contains(focused)) lastInPage.set(page, focused);
  };
}

/** What a modal leads back to may lie in pages that another page covers just then: they have it when they return. */
function keepInPages(element: Element | null): void {
  for (let around = element; around; around = around.parentElement)
    if (element && lastInPage.has(around)) lastInPage.set(around, element);
}

/** See the phone's module. A mouse or finger is about to press what it touches, which must stay where it is. */
export const isReachedByKey = (control: unknown): boolean =>
  control instanceof Element && control.matches(':focus-visible');

/** Moves the row around a control until it shows in full: a browser leaves alone what shows with a corner. */
function showInRow(control: HTMLElement): void {
  for (let row = control.parentElement; row; row = row.parentElement) {
    if (row.scrollWidth <= row.clientWidth || !/auto|scroll/.test(getComputedStyle(row).overflowX)) continue;
    const place = control.getBoundingClientRect();
    const room = row.getBoundingClientRect();
    const before = place.left - room.left;
    const after = place.right - room.right;
    if (before < 0 || after > 0) row.scrollBy({ left: before < 0 ? before : Math.min(before, after) });
    return;
  }
}

/** What had the focus before: a field that takes it on its own does so before anybody is asked. */
let earlier: Element | null = null;
let latest: Element | null = null;
/** What a modal has just led back to, until the focus is anywhere. The next modal may open before, and leads there, too. */
let awaited: Element | null = null;
if (typeof document !== 'undefined') {
  document.addEventListener('focusin', ({ target }) => {
    awaited = null;
    earlier = latest;
    latest = target instanceof Element ? target : null;
    if (target instanceof HTMLElement && isReachedByKey(target)) showInRow(target);
  });
}

const openers = new WeakMap<Element, Element | null>();

/** Where the focus belongs once the modal has gone. */
function openerOf(modal: Element): Element | null {
  const focused = document.activeElement;
  const before = modal.contains(focused) ? earlier : focused;
  const found = before === document.body ? awaited : before;
  // A modal that gave way to another one comes back, and has the focus where it was.
  const opener = modal.contains(found) ? (openers.get(modal) ?? null) : found;
  openers.set(modal, opener);
  return opener;
}

/** See the phone's module. Here the modal takes the focus, and has to know where it was. */
export const leaveField = (): void => undefined;

/** See the phone's module. It is a focus trap, as all behind is inert; the Escape key leaves it, as the back button does. */
export function enterModal(modal: unknown, leave: () => void): () => void {
  if (!(modal instanceof HTMLElement)) return () => undefined;
  const before = openerOf(modal);
  if (!modal.contains(document.activeElement)) modal.focus({ preventScroll: true });
  const pressed = (event: KeyboardEvent) => {
    if (event.key !== 'Escape') return;
    event.stopPropagation();
    leave();
  };
  modal.addEventListener('keydown', pressed);
  return () => {
    modal.removeEventListener('keydown', pressed);
    keepInPages(before);
    awaited = before;
    focusWhenFree(before);
  };
}
