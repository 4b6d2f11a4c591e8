/*
 * Tells persons 1 and 2 of the track for newcomers; FIRST_WEEKS comes from the tracks themselves,
 * so the destination follows if that id changes.
 */
import { sampleId } from './ids';
import { FIRST_WEEKS } from './tracks';
import type { Notification } from './types';

export const notifications: Notification[] = [1, 2].map((person) => ({
  _id: sampleId('notification', person),
  _userId: sampleId('person', person),
  creationDate: '2025-10-06T08:00:00.000Z',
  lastUpdate: '2025-10-06T08:00:00.000Z',
  title: 'A track for you',
  body: 'Your first weeks in the shop: have a look around.',
  destination: { type: 'track', destinationId: FIRST_WEEKS },
}));
