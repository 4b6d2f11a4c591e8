import type { TipRecord, TipUploadEntry } from '../../tips/records';
import type { ById, ConfirmedMeanwhile } from '../status';

/** The tips that the user makes. */
export interface MemberTipsState {
  /** As the server gave them. */
  readonly tips: ById<TipRecord>;
  /** Working copies. */
  readonly tempTips: ById<TipRecord>;
  /** By the path of the file on the device. */
  readonly uploads: ById<TipUploadEntry>;
  /** Picture files of each clip, one for each second. */
  readonly frames: ById<readonly string[]>;
  readonly fetchEditTipsLoading: boolean;
  readonly confirmedMeanwhile?: ConfirmedMeanwhile;
}

export const initialMemberTips: MemberTipsState = {
  tips: {},
  tempTips: {},
  uploads: {},
  frames: {},
  fetchEditTipsLoading: false,
};
