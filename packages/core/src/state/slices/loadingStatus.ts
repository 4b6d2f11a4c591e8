export type LoadingStatusState = Readonly<Record<string, unknown>>;

export const initialLoadingStatus: LoadingStatusState = {};
