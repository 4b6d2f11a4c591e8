/** Tells screen readers which of several buttons is the current one: a browser's can't be selected, phones know only that. */
export const asCurrent = (isCurrent: boolean, kind: 'page' | 'step') => ({
  'aria-current': isCurrent ? kind : undefined,
  accessibilityState: { selected: isCurrent },
});
