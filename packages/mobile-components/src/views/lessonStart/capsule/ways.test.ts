/*
 * Checks which buttons `waysInto` offers, and in what order, for new, begun and finished lessons,
 * standard and battle. The keys are translated first, so the expected values are the English
 * button texts.
 */
import { t } from '@meridane/core/i18n/translate';
import type { JoinedLesson } from '@meridane/core/lessons/joinedLesson';
import { expect, it } from 'vitest';
import { waysInto } from './ways';

const begun = { _lessonId: 'l' };
/**
 * Finished rows differ in `maxRetry`: with 1 there is no Restart, with 3 there is.
 */
const done = { ...begun, achieved: 100 };

it.each<[Partial<JoinedLesson>, string[]]>([
  [{}, ['Start']],
  [{ lessonActive: begun }, ['Continue']],
  [{ lessonActive: done, maxRetry: 1 }, ['Revise']],
  [{ lessonActive: done, maxRetry: 3 }, ['Restart', 'Revise']],
  [{ playMode: 'battle' }, ['Start Battle', 'Start solo mode']],
  [{ playMode: 'battle', lessonActive: begun }, ['Start Battle', 'Continue solo mode']],
  [{ playMode: 'battle', lessonActive: done, maxRetry: 3 }, ['Start Battle', 'Restart']],
])('%j offers %j', (fields, texts) => {
  expect(waysInto({ _id: 'l', ...fields }, false).map(({ text }) => t(text))).toEqual(texts);
});
