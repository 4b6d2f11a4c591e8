/*
 * Decides which buttons a lesson offers, from its own data, the learner's record of it and whether
 * a code is missing. It touches neither the store nor the screen, so it can be tested with plain
 * objects. Each kind it returns must have an entry in the BUTTONS table of
 * `LessonStartButtons.tsx`.
 */
import type { TranslationKey } from '@meridane/core/i18n/translate';
import { canRetryLesson } from '@meridane/core/lessons/completion';
import { hasAnyDiagnosticQuizz } from '@meridane/core/lessons/content/lessonQuizzes';
import type { JoinedLesson } from '@meridane/core/lessons/joinedLesson';
import { isBattle } from '@meridane/core/lessons/traits';
import { isAchieved } from '@meridane/core/progress/score';

/** A way into a lesson, with the text of its button. */
export interface Way {
  readonly kind: 'scan' | 'battle' | 'play' | 'restart' | 'revise' | 'diagnostic';
  readonly text: TranslationKey;
}

const PLAY = {
  standard: {
    first: 'global-user:lesson.startPage.standard.start',
    again: 'global-user:lesson.startPage.standard.continue',
  },
  battle: {
    first: 'global-user:lesson.startPage.battle.solo',
    again: 'global-user:lesson.startPage.battle.continueSolo',
  },
} as const;

/** What the learner can do with a lesson now, in the order of the buttons. */
export function waysInto(lesson: JoinedLesson, needsCode: boolean): readonly Way[] {
  // Until the code is given, scanning is the one way in, whatever the record says.
  if (needsCode) return [{ kind: 'scan', text: 'global-user:menu-bar.header.scan' }];
  const record = lesson.lessonActive;
  const battle = isBattle(lesson);
  const achieved = isAchieved(lesson, record);
  // The position in this list is the position on screen; a condition that doesn't hold leaves
  // `false` in its place. `play` and the ways after it exclude each other through `achieved`. A
  // finished battle that may be retried gives battle and restart, but no revise.
  const ways: readonly (Way | false)[] = [
    battle && { kind: 'battle', text: 'global-user:lesson.startPage.battle.start' },
    !achieved && { kind: 'play', text: PLAY[battle ? 'battle' : 'standard'][record ? 'again' : 'first'] },
    achieved &&
      canRetryLesson(lesson, record) && {
        kind: 'restart',
        text: 'global-user:lesson.startPage.standard.restart',
      },
    achieved && !battle && { kind: 'revise', text: 'global-user:lesson.startPage.standard.review' },
    achieved &&
      hasAnyDiagnosticQuizz(lesson) && {
        kind: 'diagnostic',
        text: 'global-user:lesson.chapter.quizz.diagnostic.reviewButton',
      },
  ];
  // Drops the `false` entries and keeps the order of the rest.
  return ways.filter((way) => way !== false);
}
