import { getDesign } from '@meridane/core/design/design';
import type { Design } from '@meridane/core/design/records';
import { useAppSelector } from '../state/hooks';

/** The design in force; its colours are always there. */
export const useDesign = (): Design => useAppSelector(getDesign);
