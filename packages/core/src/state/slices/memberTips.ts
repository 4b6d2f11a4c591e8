import type { TipRecord, TipSend, TipUploadEntry } from '../../tips/records';
import type { ById, ConfirmedMeanwhile, LoadStatus } from '../status';

/** The tips that the user makes. */
export interface MemberTipsState {
  /** As the server gave them. */
  readonly tips: ById<TipRecord>;
  /** Working copies, and what is left of those that are still to be deleted on the server. */
  readonly tempTips: ById<TipRecord>;
  /** By the `cid` of the tip. */
  readonly sends: ById<TipSend>;
  /** By the path of the file on the device. */
  readonly uploads: ById<TipUploadEntry>;
  /** Picture files of each clip, one for each second. */
  readonly frames: ById<readonly string[]>;
  /** Of the server's list. */
  readonly status: LoadStatus;
  readonly fetchEditTipsLoading: boolean;
  readonly confirmedMeanwhile?: ConfirmedMeanwhile;
}

export const initialMemberTips: MemberTipsState = {
  tips: {},
  tempTips: {},
  sends: {},
  uploads: {},
  frames: {},
  status: null,
  fetchEditTipsLoading: false,
};
