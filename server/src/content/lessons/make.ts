import { sampleId } from '../ids';
import type { Choice, Question } from '../types';

/** Numbers the chapters, pages and questions of one lesson, so that their ids stay the same from run to run. */
export const partsOf = (lesson: number) => ({
  _id: sampleId('lesson', lesson),
  chapter: (number: number) => sampleId('chapter', lesson * 16 + number),
  page: (number: number) => sampleId('page', lesson * 16 + number),
  question: (number: number) => sampleId('question', lesson * 64 + number),
});

/** Choices numbered from 1; those that begin with an asterisk are right. */
export const choices = (...names: readonly string[]): readonly Choice[] =>
  names.map((name, index) => ({
    value: index + 1,
    name: name.replace(/^\*/, ''),
    good: name.startsWith('*'),
  }));

export const trueOrFalse = (right: boolean): readonly Choice[] => [
  { value: 0, label: 'True', good: right },
  { value: 1, label: 'False', good: !right },
];

/** A scale from 1 up. */
export const scale = (...names: readonly string[]): readonly Choice[] =>
  names.map((name, index) => ({ value: index + 1, name }));

/** A sentence with one marker per gap: `gap('tag')`. */
export const gap = (tag: string) => `$[gap-start](${tag})[gap-end]`;

type Gaps = NonNullable<Question['gapFill']>['gaps'];

/** The words that fit a gap: the first one is right. */
export const words = (tag: string, ...labels: readonly string[]): Gaps[number] => ({
  tag,
  type: 'wordset',
  choices: labels.map((label, index) => ({ label, value: index + 1, good: index === 0 })),
});
