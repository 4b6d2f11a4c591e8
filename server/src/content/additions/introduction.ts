/*
 * Prepares a new starter who must pass two introduction tracks. One group holds it together:
 * tracks and lessons are restricted to it, and the person is a member of it besides the general
 * group. Taking the person out of that group would cut the link to all of this content.
 */
import { EVERYBODY, group } from '../groups';
import { type ShortLesson, shortLesson } from '../lessons/short';
import { person } from '../people';
import { track } from '../tracks';
import type { Addition, Track } from '../types';

const starters = group(340, 'New starters', 'apron');
const forStarters = { _accessingUserGroupIds: [starters._id] };
/**
 * The spread adds the group restriction, and "as const" keeps the track type a literal instead of
 * a plain string. Both tracks share this object.
 */
const compulsory = { ...forStarters, trackType: 'introduction-compulsory' } as const;

export const welcome = track(340, 'Welcome to Orlanta', 'shop', 3, compulsory);
const houseRules = track(341, 'Before your first shift', 'extinguisher', 4, compulsory);

/**
 * Only the _id of the track is used, once for access and once for the position. The number doubles
 * as rank, so 340, 341 and 342 follow one another in the welcome track. The group restriction is
 * repeated on each lesson, not just on its track.
 */
const lesson = (number: number, { _id }: Track, sketch: ShortLesson) =>
  shortLesson(number, sketch, {
    ...forStarters,
    summary: sketch.text,
    _accessingTrackIds: [_id],
    _trackOrganization: [{ _trackId: _id, rank: number }],
  });

export const introductionLessons = [
  lesson(340, welcome, {
    title: 'Who we are',
    drawing: 'shop-front',
    category: 3,
    text: 'Orlanta has twelve shops. In each of them, advice comes before the sale.',
    question: ['What comes first?', '*Advice', 'The sale'],
  }),
  lesson(341, welcome, {
    title: 'Your apron and your badge',
    drawing: 'apron',
    category: 3,
    text: 'The apron tells customers whom to ask, and the badge what to call you.',
    question: ['When do you wear the badge?', '*On every shift', 'On Saturdays'],
  }),
  lesson(342, welcome, {
    title: 'Whom to ask',
    drawing: 'counter',
    category: 3,
    text: 'For four weeks you have a colleague at your side. No question is too small.',
    question: ['You don’t know an answer. You …', '*ask your colleague', 'guess'],
  }),
  lesson(343, houseRules, {
    title: 'Exits and the meeting point',
    drawing: 'extinguisher',
    category: 4,
    text: 'At the alarm, leave by the nearest exit and meet the others in the car park.',
    question: ['Where do you meet?', '*In the car park', 'At the till'],
  }),
];

/** Somebody who gets to the home only through two compulsory tracks. */
export const introduction: Addition = {
  people: [
    person(340, {
      role: 'starter',
      shows: 'two compulsory introduction tracks before the home',
      name: 'Sunniva Brandt',
      job: 'Trainee',
      points: 0,
      groups: [EVERYBODY, starters._id],
    }),
  ],
  groups: [starters],
  tracks: [welcome, houseRules],
  lessons: introductionLessons,
};
