/*
 * Checks what becomes of edits and saves made while an earlier save is still unanswered. The first
 * request is held at the server, further edits and saves follow, and letGo then frees the queue.
 * Afterwards the server's copy and the state's copy are compared, since an edit that was not saved
 * may be in the latter alone. The order matters: underWay has to be awaited before the next edit,
 * or that edit could still travel with the first request.
 */
import { ruth } from '@meridane/server/content/people';
import type { RequestPattern } from '@meridane/server/requests';
import { ACTING_IDS, answerTo, openConsole } from '@meridane/tests/openConsole';
import { run } from '@meridane/tests/openStore';
import { expect, test } from 'vitest';
import { entryOf } from '../common/unknown';
import { doLoginMobile } from '../session/thunks';
import { LOGOUT, SELECTED_ACTING_USER_ID, UPDATE_LESSON } from '../state/actionTypes';
import { resolve } from '../state/lifecycle';
import { updateLangConfig, updateSupportEmail } from './config/edits';
import { config as configOf } from './config/selectors';
import { fetchConfig, updateConfig, updateHomeConfig } from './config/thunks';
import { memberCreatorGroups } from './creatorGroups/selectors';
import { fetchCreatorGroups } from './creatorGroups/thunks';
import { flattenCreatorGroups } from './creatorGroups/tree';
import { addSubCreatorGroup, removeSubCreatorGroup } from './creatorGroups/treeEdits';
import { addNotion, updateNotionMainTitle } from './editor/chapters';
import {
  createEmptyLesson,
  deleteLesson,
  publishLesson,
  unpublishLesson,
  updateLesson,
} from './editor/saving';
import { updateLessonSummary, updateLessonTitle } from './editor/settings';
import { selectLessons } from './lessons/selectors';
import { updateLessonQuestionTitle } from './quizEditor/questions';
import { addQuestionToQuizz } from './quizEditor/quizzes';

/** The server takes the first of these requests up only when it is let go. */
async function openWithDelay(pattern: RequestPattern) {
  const opened = await openConsole();
  let letGo = () => {};
  // The promise hands its resolver out to letGo, so the test decides when the server goes on.
  const until = new Promise<void>((go) => {
    letGo = go;
  });
  // The 1 limits the delay to one request; later ones that match the pattern are answered at once.
  opened.server.disturb(pattern, { kind: 'delay', until }, 1);
  const sent = () => opened.server.received(pattern);
  // Expects exactly one request, so it also fails if a second save overtakes the queue.
  return { ...opened, letGo, sent, underWay: () => expect.poll(sent).toHaveLength(1) };
}

async function openLesson() {
  const opened = await openWithDelay('PUT /member/lessons/*');
  const created = await answerTo(createEmptyLesson());
  // Read anew at each call, because every edit has to start from the latest copy; the creation's
  // answer serves until the state has the lesson.
  const lesson = () => selectLessons(opened.state())[created._id] ?? created;
  return { ...opened, lesson, stored: () => opened.member.lessons.get(created._id) };
}

test('a lesson that is edited and saved during a save ends as its author left it, with the ids first given', async () => {
  const { dispatch, lesson, stored, sent, letGo, underWay, member, types } = await openLesson();
  dispatch(addNotion(lesson()));
  dispatch(updateNotionMainTitle(lesson(), 0, 'Soil'));
  const saves = [run(updateLesson(lesson()))];
  await underWay();
  for (const title of ['Ro', 'Rose', 'Roses']) {
    dispatch(updateLessonTitle(lesson(), title));
    // These three saves wait behind the held one, each begun with a newer title.
    saves.push(run(updateLesson(lesson())));
  }
  // No save follows this edit, so it can survive only in the state, past the answers still to
  // come.
  dispatch(updateLessonSummary(lesson(), 'Not saved yet'));
  letGo();
  const titles = (await Promise.all(saves)).map((answer) => answer?.body.title);

  // Four saves make two requests: the held one and the last, which also speaks for 'Ro' and
  // 'Rose'.
  expect(sent()).toHaveLength(2);
  expect(titles.slice(1)).toEqual(['Roses', 'Roses', 'Roses']);
  // Saves that were left out resolve as well: four here and one more besides them, five in all.
  expect(types().filter((type) => type === resolve(UPDATE_LESSON))).toHaveLength(1 + saves.length);
  expect(stored()).toMatchObject({ title: 'Roses', chapters: [{ mainTitle: 'Soil' }] });
  // The second save must send the chapter with the ids that the first one gave it; otherwise the
  // two versions would differ.
  expect(stored().chapters).toEqual(member.savedVersions.at(-2)?.chapters);
  expect(lesson()).toEqual({ ...stored(), summary: 'Not saved yet' });
});

// The second row has a publication waiting before two plain updates: it may not be skipped in
// their favour, as they do not publish. In the last row an update after the deletion must not
// bring the lesson back.
test.each([
  ['online', [publishLesson, updateLesson]],
  ['online', [updateLesson, publishLesson, updateLesson, updateLesson]],
  ['saved', [publishLesson, unpublishLesson]],
  ['deleted', [updateLesson, deleteLesson, updateLesson]],
] as const)(
  'a lesson ends %s, though the state has not heard of it when the next save begins',
  async (status, saves) => {
    const { dispatch, lesson, stored, letGo, underWay } = await openLesson();
    const [first, ...others] = saves;
    const answers = [run(first(lesson()))];
    await underWay();
    for (const save of others) {
      // The lesson still has its status from before the held save, so the next save starts from an
      // outdated one. The added '!' shows whether later edits arrive.
      dispatch(updateLessonTitle(lesson(), `${lesson().title}!`));
      answers.push(run(save(lesson())));
    }
    letGo();
    await Promise.all(answers);
    expect(stored()).toMatchObject({ status, title: expect.stringContaining('!') });
    expect(lesson()).toEqual(stored());
  },
);

test('a question into which its author writes is not lost to a save that left it out as empty', async () => {
  const { dispatch, lesson, letGo, underWay } = await openLesson();
  dispatch(addNotion(lesson()));
  dispatch(addQuestionToQuizz(lesson(), 0, 'quizz'));
  const saving = run(publishLesson(lesson()));
  await underWay();
  // The request has already gone without the empty question, and its answer lacks it too. Storing
  // that answer as it is would delete the title just written.
  dispatch(updateLessonQuestionTitle(lesson(), 0, 0, 'quizz', 'Why?'));
  letGo();
  await saving;
  expect(lesson()).toMatchObject({
    status: 'online',
    chapters: [{ quizz: { questions: [{ title: 'Why?' }] } }],
  });
});

test('of two configurations the later one stays, here and on the server', async () => {
  const { dispatch, state, member, letGo, underWay } = await openWithDelay('POST /member/config/me');
  await run(fetchConfig());
  const config = () => configOf(state()) ?? {};
  // This edit sends its own save, which is the request that underWay waits for.
  dispatch(updateHomeConfig(config(), { tips: { active: true } }));
  await underWay();
  dispatch(updateSupportEmail(config(), 'help@orlanta.example'));
  const saving = run(updateConfig(config()));
  // Comes after the save was begun and is not saved itself: the server is to keep 'en' while the
  // state shows 'fr'.
  dispatch(updateLangConfig(config(), 'fr'));
  letGo();
  await saving;
  expect(member.config).toMatchObject({
    locale: 'en',
    design: { homeConfig: { tips: { active: true } } },
    support: { email: 'help@orlanta.example' },
  });
  expect(config()).toEqual({ ...member.config, locale: 'fr' });
});

test('a save that waits at the logout is still sent, and has nothing in common with those of the next author', async () => {
  const { dispatch, member, sent, letGo, underWay } = await openWithDelay('POST /member/config/me');
  const saves = [run(updateConfig({ _id: 'first', locale: 'en' }))];
  await underWay();
  // Waits behind the held save and is still unsent when the logout comes.
  saves.push(run(updateConfig({ _id: 'first', locale: 'de' })));
  dispatch({ type: LOGOUT });
  await run(doLoginMobile(ruth.login, ruth.password));
  dispatch({ type: SELECTED_ACTING_USER_ID, ...ACTING_IDS });
  // Awaited before letGo: if this save queued behind those of the previous author, it would never
  // settle. Its refusal shows that it was sent on its own.
  await expect(run(updateConfig({ locale: 'fr' }))).rejects.toMatchObject({ status: 403 });
  letGo();
  await Promise.all(saves);
  // Second to arrive, ahead of the waiting 'de', and without the _id of the earlier author's
  // record.
  expect(sent()[1]?.body).toEqual({ locale: 'fr' });
  expect(member.config).toEqual({ _id: 'first', locale: 'de' });
});

test('groups that are added and removed in a row all reach the server', async () => {
  const { dispatch, state, member, sent, letGo, underWay } = await openWithDelay(
    'POST /member/creator-groups/updateTree',
  );
  await run(fetchCreatorGroups());
  const shown = () => memberCreatorGroups(state());
  const [office, shops] = shown();
  // The tree is read anew for each addition, so that it includes the groups added just before.
  const add = (name: string) => dispatch(addSubCreatorGroup(shown(), office, name, name));
  add('Legal');
  await underWay();
  add('Press');
  dispatch(removeSubCreatorGroup(shown(), shops));
  add('Fairs');
  add('Travel');
  letGo();
  // Nothing returned by the edits is kept to be awaited, so the requests are polled for instead.
  await expect.poll(sent).toHaveLength(3);
  await expect
    .poll(() => flattenCreatorGroups(member.creatorGroups).map(({ name }) => name))
    .toEqual(['Head office', 'Fairs', 'Legal', 'Press', 'Travel']);
  // Five edits make three requests. The removal keeps one of its own, because the additions after
  // it carry no idsToRemove and would leave the group on the server.
  expect(sent().map(({ body }) => entryOf(body, 'idsToRemove'))).toEqual([undefined, shops._id, undefined]);
});
