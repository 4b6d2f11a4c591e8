export type OfflineFilesState = Readonly<Record<string, unknown>>;

export const initialOfflineFiles: OfflineFilesState = {};
