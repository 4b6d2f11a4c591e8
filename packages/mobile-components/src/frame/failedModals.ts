import { useEffect } from 'react';
import { BehaviorSubject } from 'rxjs';
import { useAppSelector } from '../components/state/hooks';
import { useSubjectValue } from '../components/state/useSubjectValue';
import type { DemandedModal } from './modals';

/** Modals that the state goes on calling for, although they fail to draw. */
const failed = new BehaviorSubject<readonly DemandedModal[]>([]);

export const useFailedModals = (): readonly DemandedModal[] => useSubjectValue(failed);

export const passOver = (modal: DemandedModal): void => failed.next([...failed.value, modal]);

/** A modal that has failed is tried again the next time it becomes due. */
export function useSecondChances(): void {
  const modals = useFailedModals();
  const ended = useAppSelector((state) => modals.find(({ isDue }) => !isDue(state)));
  useEffect(() => {
    if (ended) failed.next(failed.value.filter((modal) => modal !== ended));
  }, [ended]);
}
