import { createSelector } from 'reselect';
import type { RootState } from '../state/rootState';
import type { ById } from '../state/status';
import type { TipRecord } from './records';

/** The user's own tips, as they are being changed on this device. */
export const getEditTipList = createSelector(
  [({ memberTips }: RootState) => memberTips.tips, ({ memberTips }: RootState) => memberTips.tempTips],
  (tips, tempTips): ById<TipRecord> => ({ ...tips, ...tempTips }),
);

export const getCurrentEditedTip = (state: RootState, tipCid: string | null | undefined): TipRecord | null =>
  (tipCid && getEditTipList(state)[tipCid]) || null;
