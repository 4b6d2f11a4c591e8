import type { DesignRecord, MemberConfigRecord } from '../../design/records';
import type { ById } from '../status';

/** The designs that can be shown. */
export interface MemberDesignState {
  /** By `_id`, in the order of their arrival: without a selection the last one counts. */
  readonly allDesigns: ById<MemberConfigRecord>;
  /** Laid over the base design. */
  readonly defaultDesign?: DesignRecord;
}

export const initialMemberDesign: MemberDesignState = { allDesigns: {} };
