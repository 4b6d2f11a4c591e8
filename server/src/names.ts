const folded = (text: string) => text.normalize('NFD').replace(/\p{M}/gu, '').toLowerCase();

/** Whether somebody who types this means the name: neither capitals nor accents count. */
export const isMeantBy = (name: string, typed: string): boolean => folded(name).includes(folded(typed));
