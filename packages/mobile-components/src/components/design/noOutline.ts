/**
 * For what shows the focus in its own way, or needs not show it: browsers frame it otherwise. The style is named since
 * their own one ignores the width.
 */
export const NO_OUTLINE = { outlineStyle: 'solid', outlineWidth: 0 } as const;
