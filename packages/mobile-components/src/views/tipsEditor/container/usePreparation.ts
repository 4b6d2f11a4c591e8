import {
  completeRecordedFilm,
  needsPreparation,
  prepareTipForEdition,
} from '@meridane/core/tips/clips/preparation';
import type { TipRecord } from '@meridane/core/tips/records';
import { useEffect, useState } from 'react';
import { useAppDispatch } from '../../../components/state/hooks';
import { useRequest } from '../../../components/state/useRequest';

type Preparation =
  | { readonly kind: 'checking' | 'ready' }
  /** From 0 to 100. After a failure it stays where it is. */
  | { readonly kind: 'working'; readonly progress: number };

/** Brings the files of the tip, as it was opened, onto the device. The work goes on when the editor is left. */
export function usePreparation(tip: TipRecord): Preparation {
  const { send } = useRequest();
  const dispatch = useAppDispatch();
  const [opened] = useState(tip);
  const [preparation, setPreparation] = useState<Preparation>({
    kind: needsPreparation(tip) ? 'checking' : 'ready',
  });
  useEffect(
    () =>
      send(prepareTipForEdition(opened), {
        next: (progress) => setPreparation({ kind: 'working', progress }),
        error: () =>
          setPreparation((last) => (last.kind === 'working' ? last : { kind: 'working', progress: 0 })),
        complete: () => {
          setPreparation({ kind: 'ready' });
          void dispatch(completeRecordedFilm(opened.cid));
        },
      }),
    [send, dispatch, opened],
  );
  return preparation;
}
