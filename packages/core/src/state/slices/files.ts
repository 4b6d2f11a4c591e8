export type FilesState = Readonly<Record<string, unknown>>;

export const initialFiles: FilesState = {};
