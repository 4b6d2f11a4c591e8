import type { ActiveLesson } from '@meridane/core/progress/records';
import type { AppStore } from '@meridane/core/state/store';
import type { Battle } from '@meridane/server/content/runTypes';
import type { Chance } from './chance';
import type { FileContent, TipFacts } from './facts';
import type { Screens } from './screens';

/** Who uses the phone, and what there is to use. */
export interface Learner {
  readonly store: AppStore;
  readonly screens: Screens;
  readonly chance: Chance;
  readonly _id: string;
  /** Which of the learner's devices it is. */
  readonly device: number;
  readonly colleague: string;
  readonly lessons: readonly string[];
  readonly tips: readonly string[];
  readonly badges: readonly string[];
  /** Those of the server, by their `clientId`. */
  readonly battles: Map<string, Battle>;
  /** What a file holds that has gone to this address. */
  readonly contentOf: FileContent;
  /** The tips that the learner has begun on this phone and not thrown away, by their `cid`. */
  readonly ownTips: Set<string>;
  /** Notes what the learner has made, under the name that the server's holdings give it. */
  readonly note: (thing: string, value: unknown) => void;
  /** The learner no longer wants it; what has gone out by now stays on the server. */
  readonly withdraw: (thing: string) => void;
  /** Compares what the app shows of a record with what was noted of it. */
  readonly check: (record: string, facts: Readonly<Record<string, unknown>>) => void;
  /** Whether colleagues may see this of the learner's tip; or, without anything, no such tip. */
  readonly isPublished: (cid: string, facts: TipFacts | undefined) => boolean;
  /** What the notes call a run. */
  readonly nameOfRun: (run: ActiveLesson) => string;
  /** Notes a run that was just begun, perhaps in place of another one or for a live session. */
  readonly beginRun: (
    run: ActiveLesson,
    how: { readonly before?: ActiveLesson; readonly session?: string },
  ) => void;
}

/** Dispatches what a screen dispatches, and nothing that lies below it. */
export type Deed = (learner: Learner) => void | Promise<void>;
