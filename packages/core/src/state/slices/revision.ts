export type RevisionState = Readonly<Record<string, unknown>>;

export const initialRevision: RevisionState = {};
