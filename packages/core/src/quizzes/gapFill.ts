import { memo } from '../common/memo';
import { shuffle } from '../common/random';
import type { ChoiceValue, Gap, QuestionRecord } from './records';

type MaybeQuestion = QuestionRecord | null | undefined;

/** The value of the word in each gap, by the gap's tag, in the order of the text. */
export type GapAnswers = ReadonlyMap<string, ChoiceValue | null>;

const GAP_MARKER = /\$\[gap-start\]\((\w*)\)\[gap-end\]/g;
const GAP_EDGE = /\$\[gap-start\]\(|\)\[gap-end\]/;

const NO_GAPS: readonly Gap[] = [];

export const markerOf = (tag: string): string => `$[gap-start](${tag})[gap-end]`;

/** As it stands in the gap's marker. */
export const tagOf = ({ tag }: Gap): string => String(tag ?? '');

export const getGapFillText = (question: MaybeQuestion): string => question?.gapFill?.text ?? '';

export const getGaps = (question: MaybeQuestion): readonly Gap[] => question?.gapFill?.gaps ?? NO_GAPS;

/** The text in pieces: plain text, tag, plain text, tag, …, plain text. */
export const getGapFillTextElements = memo((question: MaybeQuestion): readonly string[] =>
  question ? getGapFillText(question).split(GAP_EDGE) : [],
);

/** The tags in the order of the text, a repeated one each time. */
export const getOrderedGapsTag = memo((question: MaybeQuestion): readonly string[] =>
  getGaps(question).length === 0
    ? []
    : Array.from(getGapFillText(question).matchAll(GAP_MARKER), ([, tag]) => tag),
);

export const getGapFromTag = (question: MaybeQuestion, tag: string | null | undefined): Gap | null =>
  getGaps(question).find((gap) => tagOf(gap) === tag) ?? null;

/** The gaps in the order of the text, nothing where the text has a marker and the question no gap. */
export const getOrderedGaps = memo((question: MaybeQuestion): readonly (Gap | null)[] =>
  getOrderedGapsTag(question).map((tag) => getGapFromTag(question, tag)),
);

export type TextPiece =
  | { readonly kind: 'word'; readonly text: string }
  | { readonly kind: 'gap'; readonly tag: string; readonly gap: Gap };

/** The text word by word. Only what stands in a marker is a gap: a tag may be a number that the text also uses. */
export const getTextPieces = (question: MaybeQuestion): readonly TextPiece[] =>
  getGapFillTextElements(question).flatMap((element, position): TextPiece[] => {
    const gap = position % 2 === 1 && getGapFromTag(question, element);
    if (gap) return [{ kind: 'gap', tag: element, gap }];
    return (element.match(/\S+/g) ?? []).map((text) => ({ kind: 'word', text }));
  });

/** Gaps without a marker don't count: the learner has no place to fill them. */
export const areGapsFilled = (question: MaybeQuestion, chosen: GapAnswers): boolean =>
  getOrderedGapsTag(question).every((tag) => chosen.has(tag) || !getGapFromTag(question, tag));

export const getFirstGapTag = (question: MaybeQuestion): string => getOrderedGapsTag(question)[0] ?? '';

/** The tag to go on with; the last one stays selected. */
export function getNextGapTag(question: MaybeQuestion, tag: string): string {
  const tags = getOrderedGapsTag(question);
  if (tags.length === 0) return '';
  return tag === tags[tags.length - 1] ? tag : tags[tags.indexOf(tag) + 1];
}

const goodWord = (gap: Gap | null | undefined) => gap?.choices?.find(({ good }) => good);

export const getGapGoodTextFromGap = (gap: Gap | null | undefined): string => goodWord(gap)?.label ?? '';

export const getGapGoodValueFromGap = (gap: Gap | null | undefined): ChoiceValue | null =>
  goodWord(gap)?.value ?? null;

export const getGapGoodText = (question: MaybeQuestion, tag: string | null | undefined): string =>
  getGapGoodTextFromGap(getGapFromTag(question, tag));

export const getGapFillGoodAnswerMap = memo((question: MaybeQuestion): GapAnswers => {
  const answers = new Map<string, ChoiceValue | null>();
  for (const tag of getOrderedGapsTag(question)) {
    const gap = getGapFromTag(question, tag);
    if (gap) answers.set(tag, getGapGoodValueFromGap(gap));
  }
  return answers;
});

/**
 * The chosen words in the order of the text. An answer keeps the bare values of these records:
 * only those are compared with the good words.
 */
export const getConvertedGapFillAnswers = memo(
  (
    question: MaybeQuestion,
    chosen: GapAnswers | null | undefined,
  ): readonly { readonly value: ChoiceValue | null | undefined }[] =>
    chosen?.size ? getOrderedGapsTag(question).map((tag) => ({ value: chosen.get(tag) })) : [],
);

/** The words in their gaps, as an answer has them in the order of the text. */
export const getGapAnswers = (
  question: MaybeQuestion,
  given: readonly { readonly value?: ChoiceValue | null }[],
): GapAnswers =>
  new Map(
    getOrderedGapsTag(question)
      .slice(0, given.length)
      .map((tag, place) => [tag, given[place].value ?? null]),
  );

/** The question with the words of every gap in a random order, drawn anew at each call. */
export function randomizeGapFillChoices(question: MaybeQuestion): QuestionRecord {
  const gaps = getGaps(question);
  if (!question || gaps.length === 0) return {};
  return {
    ...question,
    gapFill: {
      ...question.gapFill,
      gaps: gaps.map((gap) => ({ ...gap, choices: gap.choices && shuffle(gap.choices) })),
    },
  };
}

/** Leaves no gap without its marker, and no marker without its gap, unless the author has made no gap yet. */
export function withMatchingGaps(question: QuestionRecord): QuestionRecord {
  const text = getOrderedGapsTag(question)
    .filter((tag) => getGaps(question).length > 0 && !getGapFromTag(question, tag))
    .reduce((rest, tag) => rest.replace(markerOf(tag), ''), getGapFillText(question));
  const gaps = getGaps(question).filter((gap) => text.includes(markerOf(tagOf(gap))));
  return { ...question, gapFill: { ...question.gapFill, text, gaps } };
}
