import type { JoinedLesson } from '@meridane/core/lessons/joinedLesson';
import { expect, test } from 'vitest';
import { lessonStatus } from './lessonStatus';

const chapters = ['a', 'b'].map((_id) => ({ _id, type: 'standard' as const, name: 'Page', content: 'Text' }));
const after = (read: readonly string[], achieved?: number): Partial<JoinedLesson> => ({
  lessonActive: {
    _lessonId: 'l',
    achieved,
    viewedContent: read.map((_chapterId) => ({ _chapterId, viewd: true })),
  },
  lessonAchieved: achieved === 100,
});

const FULL = { kind: 'progress', progress: 100 };

test.each<[string, Partial<JoinedLesson>, object]>([
  ['a code that was not entered', { activationMode: 'code', playMode: 'battle' }, { kind: 'locked' }],
  ['a code that was', { activationMode: 'code', ...after(['a']) }, { kind: 'progress', progress: 50 }],
  ['all read', { ...after(['a', 'b'], 100), playMode: 'battle' }, { kind: 'passed' }],
  ['finished without success', { ...after([], 100), playMode: 'battle' }, { kind: 'failed' }],
  ['all read, while its chapters are being loaded', { chapters: [], ...after(['a', 'b'], 100) }, FULL],
  ['a battle', { ...after(['a']), playMode: 'battle' }, { kind: 'battle' }],
  ['nothing yet', {}, { kind: 'progress', progress: 0 }],
])('the badge after %s', (_, lesson, status) => {
  expect(lessonStatus({ _id: 'l', chapters, ...lesson })).toEqual(status);
});
