export type RevisionsState = Readonly<Record<string, unknown>>;

export const initialRevisions: RevisionsState = {};
