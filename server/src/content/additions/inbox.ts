/*
 * Turns a short table of messages into notifications for Maya, newest first. Each row gives its
 * age, its texts and the fields that say where a tap leads.
 */
import { daysAgo } from '../dates';
import { sampleId } from '../ids';
import { paint } from '../lessons/paint';
import { roses } from '../lessons/roses';
import { maya, ruth } from '../people';
import type { Addition, Notification } from '../types';

/**
 * The part that differs in shape from row to row. It is spread into the notification as it stands,
 * so a row without data, such as the second, yields a notification without that field.
 */
type Fields = Pick<Notification, 'data' | 'destination'>;

const ENTRIES: readonly (readonly [days: number, title: string, body: string, fields: Fields])[] = [
  [
    1,
    'A word from Ruth',
    'Maya, the new paints arrive on Friday. Would you look at this before then?',
    { data: { senderId: ruth.profile._id }, destination: { type: 'lesson', destinationId: paint._id } },
  ],
  [
    3,
    'Time to revise',
    'Five minutes keep what you have learnt fresh.',
    { destination: { type: 'memorize' } },
  ],
  [
    6,
    'The leaderboard has moved',
    'See where you stand in your shop this week.',
    { destination: { type: 'ranking' } },
  ],
  [
    9,
    'A capsule for you',
    'The roses are in: be ready for the questions.',
    { destination: { type: 'lesson', destinationId: roses._id } },
  ],
  // The app's inbox doesn't know this destination.
  [
    16,
    'Well done, all',
    'Your shop has finished more capsules than ever.',
    { destination: { type: 'flux' } },
  ],
];

/**
 * Ids count from 470 by position, so inserting a row shifts the ids of those below it. Both dates
 * come from the same age.
 */
export const inbox: Addition = {
  notifications: ENTRIES.map(([days, title, body, fields], index) => ({
    _id: sampleId('notification', 470 + index),
    _userId: maya.profile._id,
    creationDate: daysAgo(days),
    lastUpdate: daysAgo(days),
    title,
    body,
    ...fields,
  })),
};
