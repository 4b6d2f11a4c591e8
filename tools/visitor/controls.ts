interface Control {
  readonly element: Element;
  readonly x: number;
  readonly y: number;
}

/** What a person could press now: in view, switched on, and beneath nothing. Runs in the page, and so uses nothing else. */
export function findControls(): readonly Control[] {
  const roles = ['button', 'link', 'tab', 'radio', 'checkbox', 'switch', 'menuitem', 'slider'];
  const pressable = `${roles.map((role) => `[role=${role}]`).join()},button,a,input,textarea`;
  return [...document.querySelectorAll(pressable)].flatMap((element) => {
    const { left, top, width, height } = element.getBoundingClientRect();
    const [x, y] = [left + width / 2, top + height / 2];
    const isInView = width > 2 && height > 2 && x > 0 && y > 0 && x < innerWidth && y < innerHeight;
    if (!isInView || element.closest('[aria-hidden=true],[inert],[aria-disabled=true]')) return [];
    return element.contains(document.elementFromPoint(x, y)) ? [{ element, x, y }] : [];
  });
}
