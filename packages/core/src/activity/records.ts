/** Time that a learner spent in the app, in a lesson, in a tip or in a memorize session. */
export interface UserActivityRecord {
  /** The record's key until the server has stored it; never sent. */
  readonly cid?: string;
  readonly _id?: string;
  readonly startDate: string;
  readonly type: UserActivityType;
  readonly _lessonId?: string | null;
  readonly _tipsId?: string;
  /** The `clientId` of the learner's viewing of the tip. */
  readonly _tipsActiveCid?: string;
  /** While the activity goes on: its start by the steady clock. The phone's own may be corrected meanwhile. */
  readonly steadyStart?: number;
  /** Milliseconds; absent or 0 while the activity goes on. */
  readonly duration?: number;
  /** Over, and not stored by the server yet. */
  readonly toCreate?: boolean;
  /** Reported to the learning platform that the app runs in. */
  readonly lmsSync?: boolean;
}

export type UserActivityType = 'launch' | 'learn' | 'memorize';
