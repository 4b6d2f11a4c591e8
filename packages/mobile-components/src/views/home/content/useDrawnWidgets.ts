import { getMissingLessonsStatus } from '@meridane/core/lessons/missing';
import { useInstalments } from '../../../components/lists/useInstalments';
import { useAppSelector } from '../../../components/state/hooks';

/** So many widgets, or rows of them, fill the first screen. */
const FIRST = 3;

/** How many of the home's widgets to draw by now. Those below the first lessons come after them: they would be pushed down. */
export function useDrawnWidgets(total: number): number {
  const isEmpty = useAppSelector((state) => getMissingLessonsStatus(state) === 'loading');
  return useInstalments(isEmpty ? FIRST : total, FIRST);
}
