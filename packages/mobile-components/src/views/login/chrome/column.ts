/** What people fill in stands in one narrow column, also in a wide window. */
export const COLUMN = { width: '100%', maxWidth: 420, alignSelf: 'center', paddingHorizontal: 20 } as const;
