/*
 * Writes two discussions about lessons, with their comments. Small helpers supply author, id and
 * date, to be spread into each entry.
 */
import { sampleId } from './ids';
import { drills } from './lessons/drills';
import { roses } from './lessons/roses';
import type { Comment, Discussion } from './types';

/**
 * Gives just the two author fields, so it can be spread into discussions and comments alike.
 */
const by = (person: number, userName: string) => ({ _ownerId: sampleId('person', person), userName });
const MAYA = by(1, 'Maya Lindqvist');
const THEO = by(2, 'Théo Marchand');
const RUTH = by(3, 'Ruth Adeyemi');

/**
 * Discussions and comments share one row of numbers, so none may be used twice. `entry(1, 6)` is
 * dated 2025-10-06; the padding keeps the date valid ISO.
 */
const entry = (number: number, day: number) => ({
  _id: sampleId('discussion', number),
  creationDate: `2025-10-${String(day).padStart(2, '0')}T09:30:00.000Z`,
});

/**
 * The type follows from the body: with none, or an empty one, the entry counts as an upvote, like
 * Maya's number 4.
 */
const comments = (...entries: readonly Omit<Comment, 'type'>[]): readonly Comment[] =>
  entries.map((each) => ({ ...each, type: each.body ? 'comment' : 'upvote' }));

export const discussions: Discussion[] = [
  {
    ...entry(1, 6),
    ...THEO,
    title: 'A customer asked about climbing roses. Do you cut those in March, too?',
    _lessonId: roses._id,
    _notionId: null,
    comments: comments(
      { ...entry(2, 6), ...RUTH, body: 'Only the side shoots. The long canes stay for years.' },
      { ...entry(3, 7), ...MAYA, body: 'And tie them flat: they flower more.' },
      { ...entry(4, 7), ...MAYA },
    ),
  },
  {
    ...entry(5, 9),
    ...MAYA,
    title: 'Which drill do you recommend to somebody who drills twice a year?',
    _lessonId: drills._id,
    _notionId: null,
    comments: comments({ ...entry(6, 10), ...RUTH, body: 'The one from the rental desk.' }),
  },
];
