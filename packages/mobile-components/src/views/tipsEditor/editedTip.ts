import { getCurrentEditedTip } from '@meridane/core/tips/editList';
import { changeLocalTip } from '@meridane/core/tips/localThunks';
import type { TipRecord } from '@meridane/core/tips/records';
import { createContext, use, useState } from 'react';
import { useAppDispatch, useAppSelector } from '../../components/state/hooks';
import type { TipsEditParams } from '../../navigation/routes';
import { goToEditTipsHome } from '../../navigation/tipsActions';

/** What the editor was opened for. No edit changes it: the tip is read from the store, so that a covered page can rest. */
export interface TipEdition extends Pick<TipsEditParams, 'sourcePage'> {
  /** The tip's `cid`. */
  readonly tipId: string;
  /** For each text field on screen, what makes it hand on at once a text that it still holds back. */
  readonly fields: Set<() => void>;
}

export const TipEditionContext = createContext<TipEdition | undefined>(undefined);

export function useTipEdition(): TipEdition {
  const edition = use(TipEditionContext);
  if (!edition) throw new Error('This belongs inside the tips editor');
  return edition;
}

/** For every page of the editor. They are only drawn while the tip exists. */
export function useEditedTip(): TipRecord {
  const { tipId } = useTipEdition();
  const tip = useAppSelector((state) => getCurrentEditedTip(state, tipId));
  if (!tip) throw new Error('The tip is gone');
  return tip;
}

/** Stores a change of the tip as that is at the call, which may be later than what its caller has drawn. */
export function useChangeTip(): (change: (tip: TipRecord) => TipRecord) => void {
  const { tipId } = useTipEdition();
  const dispatch = useAppDispatch();
  return (change) => dispatch(changeLocalTip(tipId, change));
}

/**
 * For the editors of a text, a break or a part. They draw the tip as it was when they opened, which lets them slide
 * away unchanged, and end on the editor's home: after storing a change, if there is one.
 */
export function useCutting() {
  const [tip] = useState(useEditedTip());
  const changeTip = useChangeTip();
  const dispatch = useAppDispatch();
  const finish = (markerPosition?: number, change?: (stored: TipRecord) => TipRecord) => {
    if (change) changeTip(change);
    dispatch(goToEditTipsHome({ tipsCid: tip.cid, markerPosition }));
  };
  return { tip, finish };
}
