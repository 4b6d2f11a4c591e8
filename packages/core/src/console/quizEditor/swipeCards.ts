/*
 * Makes the updaters for the swipe cards of a quiz question. The arguments of an updater become a
 * `QuestionChange`, a function that takes the question and returns the fields to replace;
 * `quizFirst` and `questionFirst` wrap it for the callers. Changes of the card list go through
 * `inCards`, which keeps the other fields of `swipeCards`.
 */
import { createSwipeCardsChoice } from '../../authoring/factories';
import type { SwipeCard, SwipeSide } from '../../quizzes/records';
import { append, changeAt, removeAt, replaceAt } from '../editor/changes';
import { NEW_QUESTION, type QuestionChange, questionFirst, quizFirst } from './addresses';

type Cards = readonly SwipeCard[] | undefined;

/**
 * When `change` yields undefined, that is returned as it is, so no `swipeCards` with a missing
 * list is built.
 */
const inCards =
  (change: (cards: Cards) => Cards): QuestionChange =>
  ({ swipeCards }) => {
    const cards = change(swipeCards?.cards);
    return cards && { swipeCards: { ...swipeCards, cards } };
  };

/**
 * The choices are written in two places, on the question and inside `swipeCards`, so both hold the
 * same list after an update.
 */
export const updateLessonQuestionSwipeCardsChoice = quizFirst(
  (choices: readonly SwipeSide[]) =>
    ({ swipeCards }) => ({ choices, swipeCards: { ...swipeCards, choices } }),
  NEW_QUESTION,
);

export const updateLessonQuestionSwipeCardsCard = quizFirst((index: number, card: SwipeCard) =>
  inCards((cards) => replaceAt(cards, index, card)),
);

/**
 * The new cards come from a freshly made default choice; if that has none, nothing is added.
 */
export const addLessonQuestionSwipeCardsCard = quizFirst(() =>
  inCards((cards) => append(cards, ...(createSwipeCardsChoice().cards ?? []))),
);

export const removeLessonQuestionSwipeCardsCard = quizFirst((index: number) =>
  inCards((cards) => removeAt(cards, index)),
);

/** A card shows a picture or a text, and forgets the other. */
export const updateCardContentType = questionFirst((index: number, contentType: string) =>
  inCards((cards) =>
    changeAt(cards, index, () => ({
      contentType,
      ...(contentType === 'image' ? { name: '', name_i18n: [] } : { icons: [], icons_i18n: [] }),
    })),
  ),
);
