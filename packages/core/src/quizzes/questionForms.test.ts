/*
 * Exercises the pure functions behind three forms of question: gap-fill texts, image maps and
 * choices that count for themes. The gap-fill cases share one question whose gaps are stored in
 * another order than its text has them. The expected lists therefore show that the markers in the
 * text, not the stored gaps, set the order. Mixing words depends on a replaceable source of random
 * numbers, which is set back after each test.
 */
import { afterEach, describe, expect, it } from 'vitest';
import { setRandom } from '../common/random';
import { diagnosticPatternList, selectCommonDiagnosticTheme } from './diagnosticPatterns';
import * as gapFill from './gapFill';
import { selectDenormalizedPoints, selectNormalizedPoint } from './imageMap';
import type { QuestionRecord } from './records';

describe('gap-fill texts', () => {
  const marker = (tag: string) => `$[gap-start](${tag})[gap-end]`;
  // The text runs 7, 2, x while the gaps are stored as 2, 7, and the marker x has no gap at all.
  const question: QuestionRecord = {
    gapFill: {
      text: `A ${marker('7')} is ${marker('2')}, a ${marker('x')}.`,
      gaps: [
        {
          tag: '2',
          choices: [{ value: 1, label: 'red', good: true }, { value: 2, label: 'blue' }, { value: 3 }],
        },
        { tag: '7', choices: [{ value: 4, label: 'rose', good: true }] },
      ],
    },
  };
  afterEach(() => setRandom());

  it('are cut into texts and tags', () => {
    // Tags stand at the odd positions, which getTextPieces relies on to tell them from plain text.
    expect(gapFill.getGapFillTextElements(question)).toEqual(['A ', '7', ' is ', '2', ', a ', 'x', '.']);
    expect(gapFill.getOrderedGapsTag(question)).toEqual(['7', '2', 'x']);
    expect(gapFill.getOrderedGapsTag({ gapFill: { text: marker('a'), gaps: [] } })).toEqual([]);
  });

  // The last tag stays selected. An unknown tag has index -1, and adding 1 leads to the first tag.
  it.each([
    ['7', '2'],
    ['x', 'x'],
    ['unknown', '7'],
  ])('lead from gap %s to gap %s', (tag, next) => expect(gapFill.getNextGapTag(question, tag)).toBe(next));

  it('give and take words by tag in the order of the text', () => {
    const good = gapFill.getGapFillGoodAnswerMap(question);
    expect([...good]).toEqual([
      ['7', 4],
      ['2', 1],
    ]);
    // The marker without a gap still takes a place, with an undefined value, so that later words
    // would not move up.
    expect(gapFill.getConvertedGapFillAnswers(question, good)).toEqual([
      { value: 4 },
      { value: 1 },
      { value: undefined },
    ]);
    expect(gapFill.getGapGoodText(question, '7')).toBe('rose');
    expect(gapFill.getGapGoodText(question, 'x')).toBe('');
  });

  it('take only what stands in a marker for a gap, and need no word for a gap without one', () => {
    // The tag 2 also occurs as a plain word, and the gap tagged airports has no marker, so both
    // words must come out as text.
    const airports: QuestionRecord = {
      gapFill: {
        text: ` 2 airports\nin ${marker('2')}, ${marker('x')}`,
        gaps: [{ tag: '2' }, { tag: 'airports' }],
      },
    };
    const pieces = gapFill.getTextPieces(airports);
    expect(pieces.map((piece) => (piece.kind === 'gap' ? '_' : piece.text)).join('|')).toBe(
      '2|airports|in|_|,|x',
    );
    expect(gapFill.areGapsFilled(airports, new Map())).toBe(false);
    // A word whose value is 0 fills its gap, since the presence of the tag counts and not the
    // value.
    expect(gapFill.areGapsFilled(airports, new Map([['2', 0]]))).toBe(true);
  });

  it('mix their words anew each time', () => {
    setRandom(() => 0);
    const mixed = gapFill.randomizeGapFillChoices(question);
    expect(mixed.gapFill?.gaps?.[0].choices?.map(({ value }) => value)).toEqual([3, 1, 2]);
    setRandom(() => 0.99);
    // Here the words keep their order, so an equal question shows that mixing changes nothing
    // else.
    expect(gapFill.randomizeGapFillChoices(question)).toEqual(question);
    expect(gapFill.randomizeGapFillChoices({})).toEqual({});
  });
});

describe('image-map zones', () => {
  const zone = { value: 1, good: true, position: { left: 1500, top: 1500, width: 300, height: 600 } };

  it('go from the square to pixels and back', () => {
    // The height comes before the width: left is 1500 / 3000 * 300 = 150 and top is 1500 / 3000 *
    // 150 = 75. Swapping the two sizes would swap these results.
    const [drawn] = selectDenormalizedPoints([zone], 150, 300);
    expect(drawn).toEqual({ ...zone, position: { left: 150, top: 75, width: 30, height: 30 } });
    expect(selectNormalizedPoint(drawn, 150, 300)).toEqual(zone);
  });

  it('can be the right ones only', () => {
    expect(selectDenormalizedPoints([{ ...zone, good: false }, zone], 3000, 3000, true)).toEqual([zone]);
  });
});

it('finds the one theme that all choices count for', () => {
  const choice = (_themeId: string, points: number) => ({
    diagnosticInfos: [{ _id: `${points}`, _themeId, points }],
  });
  // Points and ids differ but the theme is the same, so one pattern remains; the choice without
  // diagnostic infos is passed over.
  const same = { choices: [choice('t', 1), choice('t', 2), { value: 3 }] };
  expect(diagnosticPatternList(same)).toHaveLength(1);
  expect(selectCommonDiagnosticTheme(same)).toBe('t');
  expect(selectCommonDiagnosticTheme({ choices: [choice('t', 1), choice('u', 1)] })).toBeUndefined();
  expect(diagnosticPatternList(undefined)).toEqual([]);
});
