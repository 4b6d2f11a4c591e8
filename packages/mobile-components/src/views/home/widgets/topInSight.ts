import { createContext } from 'react';

/** Whether somebody can see the first widgets: their tab is in view and not scrolled far. */
export const TopInSight = createContext(true);
