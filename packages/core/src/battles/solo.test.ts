import { toolDuel } from '@meridane/server/content/additions/battles';
import { maya } from '@meridane/server/content/people';
import { attempts } from '@meridane/server/content/runs';
import { sampleContent } from '@meridane/server/content/sample';
import { openStore, run } from '@meridane/tests/openStore';
import { expect, test } from 'vitest';
import { pullChapters } from '../lessons/actions';
import { selectActiveLesson } from '../progress/selectors';
import { fetchAll } from '../sync/fetchAll';
import { selectSoloMode } from './solo';

const [begun] = attempts(maya, toolDuel, { chapters: 1 });

const drawless = { ...begun, drawQuestions: [] };

test.each([
  ['never started', [], 0, 2],
  ['finished', attempts(maya, toolDuel), 0, 2],
  ['begun', [begun], 2, 2],
  ['begun without drawn questions', [drawless], 0, 2],
  ['begun in a live session, which draws none', [{ ...drawless, _lessonSessionId: 'live' }], 2, 0],
])('playing alone on a lesson that was %s', async (_, runs, answersKept, drawn) => {
  const { store } = await openStore({ as: 'learner', content: { ...sampleContent(), runs } });
  await run(fetchAll());
  await run(pullChapters([toolDuel._id]));
  store.dispatch(selectSoloMode(toolDuel._id));
  const record = selectActiveLesson(store.getState(), toolDuel._id);
  expect(record?.drawQuestions).toHaveLength(drawn);
  expect(record?.answers ?? []).toHaveLength(answersKept);
});
