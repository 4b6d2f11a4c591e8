interface Control {
  readonly element: Element;
  readonly x: number;
  readonly y: number;
}

/** What a person could press now: in view, switched on, and not quite covered. Runs in the page, and so uses nothing else. */
export function findControls(): readonly Control[] {
  const roles = ['button', 'link', 'tab', 'radio', 'checkbox', 'switch', 'menuitem', 'slider'];
  const pressable = `${roles.map((role) => `[role=${role}]`).join()},button,a,input,textarea`;
  // A modal covers the middle of what closes it.
  const spots = [0.5, 0.05, 0.95].flatMap((across) => [0.5, 0.05, 0.95].map((down) => ({ across, down })));
  return [...document.querySelectorAll(pressable)].flatMap((element) => {
    const { left, top, width, height } = element.getBoundingClientRect();
    if (width <= 2 || height <= 2 || element.closest('[aria-hidden=true],[inert],[aria-disabled=true]'))
      return [];
    const free = spots
      .map(({ across, down }) => ({ x: left + across * width, y: top + down * height }))
      .find(({ x, y }) => element.contains(document.elementFromPoint(x, y)));
    return free ? [{ element, ...free }] : [];
  });
}

/** Views, likes and minutes are counted on, and stand in the names. */
export const withoutNumbers = (name: string): string => name.replace(/[\d\s]+/g, '') || name;

/** The longest that a page may show nothing to press. */
export const SECONDS_WITHOUT_CONTROLS = 60;
