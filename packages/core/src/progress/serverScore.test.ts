import { attempts, type Manner } from '@meridane/server/content/runs';
import { sampleContent } from '@meridane/server/content/sample';
import { expect, it } from 'vitest';
import type { LessonRecord } from '../lessons/records';
import type { ActiveLesson } from './records';
import { isLessonSucceeded, pointsWon } from './score';

const { lessons, people } = sampleContent();
const received = <Record>(sent: unknown): Record => JSON.parse(JSON.stringify(sent));

// The two count apart; where they differ, the ranking contradicts the finish screen.
it.each<Manner>([
  { seconds: 9 },
  { seconds: 12, mistakes: 1 },
  { mistakes: 3 },
  { mistakes: 99 },
  { chapters: 1 },
])('the app and the server agree on every lesson of the sample, played with %o', (manner) => {
  for (const sent of lessons) {
    const [run] = attempts(people[0], sent, manner);
    const [lesson, record] = [received<LessonRecord>(sent), received<ActiveLesson>(run)];
    expect(pointsWon(lesson, record), sent.title).toBe(run.score);
    if (run.achieved) expect(isLessonSucceeded(record, lesson), sent.title).toBe(run.stats?.success);
  }
});
