/*
 * Builds the sample live sessions from short sketches. liveSession fills in defaults and codes,
 * then spreads the sketch last, so a field given there wins, as visibilityModes does in session 6.
 * Start times are worked out when the module loads.
 */
import { daysAgo, inDays } from './dates';
import { sampleId } from './ids';
import { firstSaturday } from './lessons/firstSaturday';
import { openingUp } from './lessons/openingUp';
import type { LiveSession } from './types';

/**
 * The code is required because codes is derived from it: 'lift42' yields the access value
 * 'LIFT42', while the code field keeps its lower case.
 */
type Sketch = Pick<LiveSession, '_lessonId' | 'startDate' | 'code'> & Partial<LiveSession>;

/** The code can be typed, in any case, or scanned from the poster in the room. */
export const liveSession = (number: number, sketch: Sketch): LiveSession => ({
  _id: sampleId('session', number),
  lastUpdate: daysAgo(7),
  location: sketch.room ? { name: 'Brookfield shop', room: sketch.room } : undefined,
  codes: [
    { type: 'access', value: sketch.code.toUpperCase() },
    { type: 'scan', value: sampleId('session', number) },
  ],
  presenters: [sampleId('person', 4)],
  visibilityModes: [],
  ...sketch,
});

/**
 * Written as a number, so it has to match partsOf(3) in the lifting lesson; the two below follow
 * their lessons by themselves.
 */
const LIFTING = sampleId('lesson', 3);
const SATURDAY = firstSaturday._id;
const OPENING = openingUp._id;

/** Between them, "saturday" and "morning" ask every type of question. */
export const liveSessions: LiveSession[] = [
  liveSession(1, { _lessonId: LIFTING, code: 'lift42', startDate: inDays(0, 8, 30), room: 'Staff room' }),
  liveSession(2, { _lessonId: SATURDAY, code: 'saturday', startDate: inDays(0, 14), room: 'Staff room' }),
  liveSession(3, { _lessonId: OPENING, code: 'morning', startDate: inDays(0, 7, 15), room: 'Stock room' }),
  liveSession(4, { _lessonId: SATURDAY, code: 'online', startDate: inDays(1, 10) }),
  // No list shows these.
  liveSession(5, {
    _lessonId: LIFTING,
    code: 'leads',
    startDate: inDays(1, 16),
    room: 'Office',
    protected: true,
  }),
  liveSession(6, { _lessonId: OPENING, code: 'invited', startDate: inDays(1, 7), visibilityModes: ['code'] }),
  liveSession(7, {
    _lessonId: LIFTING,
    code: 'extra',
    startDate: inDays(0, 17),
    room: 'Yard',
    byCodeOnly: true,
  }),
];
