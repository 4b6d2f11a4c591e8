export type AuthorsState = Readonly<Record<string, unknown>>;

export const initialAuthors: AuthorsState = {};
