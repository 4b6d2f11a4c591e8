import type { PermissionName } from '../permissions/types';

export const SCANNER_PERMISSIONS: readonly PermissionName[] = ['camera', 'microphone'];
