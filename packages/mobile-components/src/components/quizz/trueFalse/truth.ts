import type { TranslationKey } from '@meridane/core/i18n/translate';
import type { ChoiceRecord } from '@meridane/core/quizzes/records';
import type { Selection } from '../questionType';

export const TRUE_VALUE = 0;
export const FALSE_VALUE = 1;

export const isTrueChoice = (choice: ChoiceRecord | undefined): boolean =>
  `${choice?.value}` === `${TRUE_VALUE}`;

/** Null while nothing is chosen. */
export const truthOf = (chosen: Selection[number] | undefined): boolean | null =>
  chosen ? `${chosen.value}` === `${TRUE_VALUE}` : null;

export const truthKey = (isTrue: boolean): TranslationKey =>
  isTrue
    ? 'global-user:lesson.chapter.quizz.trueFalse.true'
    : 'global-user:lesson.chapter.quizz.trueFalse.false';
