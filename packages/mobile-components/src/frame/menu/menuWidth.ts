/*
 * Settles the menu's width once, when the module loads.
 */
import { getWindowDimensions } from '@meridane/platform/window';

/**
 * A window 390 wide gives 301, 480 gives 320 and 900 gives 400.
 */
export const MENU_WIDTH = Math.min(400, Math.max((getWindowDimensions().width * 2) / 3, 301));
