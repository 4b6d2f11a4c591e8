import type { Locator, Page } from 'playwright-core';
import type { Content } from '../../server/src/content/types';
import type { LearningServer } from '../../server/src/server';
import type { Size } from '../browser';

/** What a scene has cost; times in milliseconds. */
export interface Figures {
  /** From the first press or key, without one from the start, to the end of the step or to `until`. */
  readonly took: number;
  /** The longest wait from a press or key to the frame that shows its effect. 16 stands for "16 or less". */
  readonly touch: number;
  /** The longest time that the app could not answer; under 50 counts as 0. */
  readonly task: number;
  /** How many times a component was drawn. */
  readonly drawn: number;
  /** Calls of the server, without media. */
  readonly requests: number;
  /** The most rows that were mounted at one time. */
  readonly rows: number;
}

/** A text, or what a CSS selector finds. */
export type Sight = string | { readonly selector: string };

/** The most that each figure may be, and how to measure. */
export interface Demands extends Partial<Figures> {
  /** Figures that must not grow with the number of lessons: counts not at all, times by half at most. */
  readonly same?: readonly (keyof Figures)[];
  /** How often single components may be drawn, by name: `{ HomeHeader: 0 }`. */
  readonly components?: Readonly<Record<string, number>>;
  /** The scene ends with the frame that first shows this. The page notes the time itself: a script's waiting would add to it. */
  readonly until?: Sight;
  /** The CSS selector of what `rows` counts. */
  readonly row?: string;
  /** In place of the run's slow-down. */
  readonly slowdown?: number;
}

/** A press shows within one frame. */
export const ONE_FRAME = { touch: 16, slowdown: 1 } as const satisfies Demands;

/** The pace of a quick typist. Without one, all keys would come in one frame, and the first would wait for the last. */
export const TYPING = { delay: 120 } as const;

/** No more lessons are mounted in a list than it needs. The stars tell their rows and cards from other buttons. */
export const lessonRowsOf = (testId: string) =>
  ({
    row: `[data-testid="${testId}"] [role=button] [role=img][aria-label$="/5"]`,
    rows: 80,
  }) satisfies Demands;

export interface Stage {
  readonly page: Page;
  readonly server: LearningServer;
  /** How many lessons this run has. */
  readonly lessons: number;
  /** Plays one scene on the slow phone and prints its line. What is done between scenes runs at full speed. */
  readonly measure: (name: string, step: () => Promise<unknown>, demands?: Demands) => Promise<void>;
  /** A press without the checks that a locator's `click` runs inside the page's events, which would count as the app's. */
  readonly tap: (target: Pick<Locator, 'hover'>) => Promise<void>;
  /** Ends once a text shows. Waiting for a role is coarser, and costs the page time of its own. */
  readonly sees: (text: string) => Promise<unknown>;
}

/** What a file of `scenes/` exports as `scenes`. */
export interface Scenes {
  /** The scenes are played once with each number of lessons, the smallest first. 2,000 by default. */
  readonly lessons?: readonly number[];
  /** Titles of the sample's lessons that are there too, not yet begun. The generated lessons are finished, but for six. */
  readonly fromSample?: readonly string[];
  /** Changes what the server holds. */
  readonly content?: (large: Content) => Content;
  readonly size?: Size;
  /** The page is empty at first. Otherwise the learner is at home, all lessons are there, and nothing is downloaded. */
  readonly beforeStart?: boolean;
  readonly play: (stage: Stage) => Promise<void>;
}
