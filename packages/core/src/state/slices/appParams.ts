import type { AppCreationParams } from '../../config/records';

/** What the app was built with; empty until the boot has stored it. */
export interface AppParamsState {
  readonly parameters: Partial<AppCreationParams>;
}

export const initialAppParams: AppParamsState = { parameters: {} };
