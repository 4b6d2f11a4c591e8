import type { PermissionName } from '../permissions/types';

/** In a browser the code is typed. */
export const SCANNER_PERMISSIONS: readonly PermissionName[] = [];
