import { AccessibilityInfo, Keyboard, type View } from 'react-native';

const known = new WeakSet<View>();

/**
 * Until a page or modal that opens stands in its place; what still moves may lie beside the screen, and the side menu is
 * hidden from screen readers until it has come, which takes a busy phone twice its time. In milliseconds.
 */
const ARRIVAL = 500;

const pages = new Set<View>();
const modals = new Set<View>();
let timer: ReturnType<typeof setTimeout> | undefined;

/** Leads to what has opened last. A modal lies over the pages that open with it, which are new the next time. */
function lead(): void {
  const modal = [...modals].at(-1);
  const view = modal ?? [...pages].at(-1);
  if (view) AccessibilityInfo.sendAccessibilityEvent(view, 'focus');
  if (!modal) for (const page of pages) known.add(page);
  pages.clear();
  modals.clear();
}

/** Unlike what is drawn, the call doesn't wait for the running code to end: the phone would not know the view yet. */
function arrive(views: Set<View>, view: View): () => void {
  views.add(view);
  clearTimeout(timer);
  timer = setTimeout(lead, ARRIVAL);
  return () => views.delete(view);
}

/**
 * Brings a screen reader to the start of a page that opens; in one that comes back it finds the way by itself. The
 * returned function is called when the page is covered or gone.
 */
export const enterPage = (page: View): (() => void) =>
  known.has(page) ? () => undefined : arrive(pages, page);

/** Before a modal opens: what is typed from now on is not meant for the field beneath it. */
export const leaveField = (): void => Keyboard.dismiss();

/**
 * Brings a screen reader into a modal that has just opened. The returned function, called when the modal is gone, leads
 * back to where the user was; a phone's screen reader finds the way by itself.
 */
export const enterModal = (modal: View, _leave: () => void): (() => void) => arrive(modals, modal);

/** Whether a control that has just got the focus was reached with a keyboard: on a phone nothing else gives it. */
export const isReachedByKey = (_control: unknown): boolean => true;
