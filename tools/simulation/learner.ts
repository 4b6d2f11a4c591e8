import type { AppStore } from '@meridane/core/state/store';
import type { LearningState } from '@meridane/server/state';
import type { Chance } from './chance';
import type { Screens } from './screens';

/** Who uses the phone, and what there is to use. */
export interface Learner {
  readonly store: AppStore;
  readonly server: LearningState;
  readonly screens: Screens;
  readonly chance: Chance;
  readonly _id: string;
  readonly colleague: string;
  readonly lessons: readonly string[];
  readonly tips: readonly string[];
  readonly badges: readonly string[];
  /** The tips that the learner has begun and not thrown away, by their `cid`. */
  readonly ownTips: Set<string>;
  /** Notes what the learner has made, under the name that the server's holdings give it. */
  readonly note: (thing: string, value: unknown) => void;
  /** The learner no longer wants it; what has gone out by now stays on the server. */
  readonly withdraw: (thing: string) => void;
  /** Compares what the app shows of it with what was noted. */
  readonly check: (thing: string, value: unknown) => void;
}

/** Dispatches what a screen dispatches, and nothing that lies below it. */
export type Deed = (learner: Learner) => void | Promise<void>;
