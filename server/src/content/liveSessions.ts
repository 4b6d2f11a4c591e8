import { sampleId } from './ids';
import type { LiveSession } from './types';

/** The code can be typed, in any case, or scanned from the poster in the room. */
export const liveSessions: LiveSession[] = [
  {
    _id: sampleId('session', 1),
    _lessonId: sampleId('lesson', 3),
    lastUpdate: '2025-11-07T09:00:00.000Z',
    startDate: '2025-11-14T08:30:00.000Z',
    location: { name: 'Brookfield shop', room: 'Staff room' },
    room: 'Staff room',
    code: 'lift42',
    codes: [
      { type: 'access', value: 'LIFT42' },
      { type: 'scan', value: sampleId('session', 1) },
    ],
    presenters: [sampleId('person', 4)],
    visibilityModes: [],
  },
];
