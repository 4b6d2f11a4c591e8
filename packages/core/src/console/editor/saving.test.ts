/*
 * Checks preparation, saving and placing of lessons. The first tests call prepareLesson directly
 * on frozen input, which throws if it is written to. The later ones open a console against a test
 * server, dispatch edits, run the requests and compare the store or the server's answers. Some
 * disturb the server on purpose to see what a failure leaves behind.
 */
import { answerTo, openConsole } from '@meridane/tests/openConsole';
import { run } from '@meridane/tests/openStore';
import { expect, test } from 'vitest';
import type { LessonRecord } from '../../lessons/records';
import { markerOf } from '../../quizzes/gapFill';
import type { QuizRecord } from '../../quizzes/records';
import { selectLessons } from '../lessons/selectors';
import { addQuestionToQuizz } from '../quizEditor/quizzes';
import { addASlide } from './cards';
import { addNotion } from './chapters';
import * as fetches from './fetches';
import { addContentPage } from './pageOrder';
import { updateNotionName } from './pages';
import * as placing from './placing';
import { prepareLesson } from './preparation';
import * as saving from './saving';
import { updateLessonTitle } from './settings';
import { frozen } from './testing';

/**
 * Sends one quiz through prepareLesson as the sole chapter's quiz and returns what became of it.
 * The status matters because 'online' is what triggers the filter for empty questions.
 */
const prepared = (quizz: QuizRecord, status: LessonRecord['status'] = 'saved') =>
  prepareLesson(frozen({ status, chapters: [{ quizz }] })).chapters?.[0]?.quizz;

test('only a published lesson loses its empty questions', () => {
  // The second question has a choice with a value but no label, so it counts as empty.
  const quiz = { questions: [{ title: 'Why?' }, { choices: [{ value: 0 }] }] };
  expect(prepared(quiz)?.questions).toHaveLength(2);
  expect(prepared(quiz, 'online')?.questions).toEqual([{ title: 'Why?' }]);
});

test('markers and gaps agree after a save; a tag’s mere letters are no marker', () => {
  // The text holds markers for b and c, the gaps are a and b. Only b is on both sides, so marker c
  // and gap a must go, and the plain letter "a" in the text must not rescue gap a.
  const gapFill = { text: `a ${markerOf('b')}${markerOf('c')}`, gaps: [{ tag: 'a' }, { tag: 'b' }] };
  expect(prepared({ questions: [{ type: 'gap-fill', gapFill }] })?.questions?.[0]?.gapFill).toEqual({
    text: `a ${markerOf('b')}`,
    gaps: [{ tag: 'b' }],
  });
  // With no gaps at all the markers stay, so an unfinished question is not stripped of its text.
  const unfinished = { questions: [{ type: 'gap-fill', gapFill: { ...gapFill, gaps: [] } }] } as const;
  expect(prepared(unfinished)).toEqual(unfinished);
});

test('a diagnostic gets an axis, and its choices count for it', () => {
  // The quiz has neither axes nor an _axisId, so both have to be filled in by the preparation.
  const quiz = prepared({
    type: 'diagnostic',
    questions: [{ choices: [{ diagnosticInfos: [{ points: 1 }] }] }],
  });
  const [axis] = quiz?.diagnostic?.axes ?? [];
  expect(axis?.name).toBe('Axe1');
  // The points survive, and the added _axisId is that of the axis just made, not merely some id.
  expect(quiz?.questions?.[0]?.choices?.[0]?.diagnosticInfos).toEqual([{ points: 1, _axisId: axis?._id }]);
});

async function openNewLesson() {
  const opened = await openConsole();
  const created = await answerTo(saving.createEmptyLesson('private'));
  // lesson is a function because edits put a new record into the store: callers must read it again
  // before the next edit or they would build on an old one.
  return { ...opened, id: created._id, lesson: () => selectLessons(opened.state())[created._id] ?? created };
}

test('a lesson is written, saved, published, fetched again and copied', async () => {
  const { dispatch, lesson, id } = await openNewLesson();
  const firstVersion = lesson().version ?? 1;
  dispatch(addNotion(lesson()));
  // Page position 0 reaches the chapter's own record: the name is expected on chapters[0] below,
  // with its outer spaces trimmed by the save.
  dispatch(updateNotionName(lesson(), 0, 0, '  Roses '));
  dispatch(addContentPage(lesson(), 0));
  dispatch(addASlide(lesson(), 0, 1));
  // Two calls end in one question further down. toMatchObject compares array lengths, so
  // questions: [{}] means exactly one.
  dispatch(addQuestionToQuizz(lesson(), 0, 'quizz'));
  dispatch(addQuestionToQuizz(lesson(), 0, 'quizz'));

  await run(saving.updateLesson(lesson()));
  // Ids made in the client start with 'local-'. None may be left once the save's answer has
  // reached the store.
  expect(JSON.stringify(lesson())).not.toContain('local-');
  expect(lesson()).toMatchObject({
    status: 'saved',
    chapters: [{ name: 'Roses', quizz: { questions: [{}] } }],
  });

  // Publishing drops the blank question, which is why the one added on the server next is the only
  // one in the lesson fetched afterwards.
  await run(saving.publishLesson(lesson()));
  await run(saving.addQuestionToLesson(id, 0, 'quizz', { title: 'Why?' }));
  expect(await answerTo(fetches.fetchLesson(id))).toMatchObject({
    status: 'online',
    chapters: [{ quizz: { questions: [{ title: 'Why?' }] } }],
  });

  // Four writes have gone out by now: the creation, the save, the publication and the added
  // question.
  expect(await answerTo(fetches.fetchModifications(lesson()))).toHaveLength(4);
  // The first version dates from createEmptyLesson, which sets the status to 'draft', so loading
  // it must bring that status back.
  expect(await answerTo(fetches.loadVersion(lesson(), firstVersion))).toMatchObject({
    status: 'draft',
  });
  // A copy has an id of its own but the same chapters as its source.
  const copy = await answerTo(saving.forkLesson(lesson()));
  expect(copy._id).not.toBe(id);
  expect(copy.chapters).toEqual(lesson().chapters);
});

// One case has the server refuse with status 500, the other loses the exchange. Both must reject,
// and the title typed before must still be in the store.
test.each([
  { kind: 'refuse', status: 500 },
  { kind: 'lose', when: 'before' },
] as const)('a save that meets "$kind" fails and leaves the edits', async (disturbance) => {
  const { dispatch, lesson, server } = await openNewLesson();
  dispatch(updateLessonTitle(lesson(), 'Unsaved'));
  server.disturb('PUT /member/lessons/*', disturbance);
  await expect(run(saving.updateLesson(lesson()))).rejects.toBeDefined();
  expect(lesson().title).toBe('Unsaved');
});

test('a file becomes a lesson', async () => {
  await openConsole();
  expect(
    await answerTo(saving.importLessonFromFile(new File(['Prune in March.'], 'Roses.docx'))),
  ).toMatchObject({
    title: 'Roses.docx',
    chapters: [{ content: 'Prune in March.' }],
  });
});

test('a lesson is placed, bookmarked, accepted and found', async () => {
  const { id, member, lesson } = await openNewLesson();
  // The empty defaults satisfy the type checker, since destructuring an array may yield undefined.
  const [garden = '', till = '', catalog = ''] = member.tracks.all().map(({ _id }) => _id);
  // Puts the lesson in the garden track first, so that the update that follows has a track to
  // remove as well as one to add.
  await run(placing.massUpdateLessonsTracks([id], [garden]));
  await run(
    placing.applyTrackUpdatesOnLesson(id, {
      trackIdsToAdd: [till],
      trackIdsToRemove: [garden],
      modifiedTrackOrgs: [{ _trackId: till, rank: 2 }],
    }),
  );
  await run(placing.updateLessonSubtrack(id, { _trackId: garden, _subTrackId: 'spring' }));
  await run(placing.updateLessonsRank({ [id]: 7 }));
  await run(placing.massUpdateLessonsCategories([id], ['seasons']));
  await run(placing.massUpdateLessonsCreatorGroup([id], 'shops'));
  await run(placing.addLessonToCatalogTrack(lesson(), catalog));
  await run(placing.removeLessonFromCatalogTrack(lesson(), catalog));
  await run(placing.bookmarkCapsuleForDepartment(id));
  // The lesson was created as a draft and is not published in this test, so the status 'online'
  // expected below comes from this validation.
  await run(saving.validateLesson(id));

  // _accessingTrackIds holds just the added track, while _trackOrganization has an entry for each
  // of the two placements: the rank in one track and the subtrack in the other.
  expect(await answerTo(fetches.fetchBookmarkedCapsules())).toMatchObject([
    {
      status: 'online',
      rank: 7,
      categories: ['seasons'],
      _creatorGroupId: 'shops',
      _accessingTrackIds: [till],
      _trackOrganization: [{ rank: 2 }, { _subTrackId: 'spring' }],
    },
  ]);
  await run(placing.unbookmarkCapsuleForDepartment(id));
  expect(await answerTo(fetches.fetchBookmarkedCapsules())).toEqual([]);
  expect(await answerTo(fetches.fetchCatalog('Capsule du'))).toMatchObject([{ _id: id }]);
  expect(await answerTo(fetches.fetchHierarchieCatalog('Capsule du'))).toHaveLength(1);
  expect(await answerTo(fetches.getWebContentMetadata('http://example.com'))).toMatchObject({
    isSecure: false,
  });
});

test('a failed change of tracks keeps the later ones back; adding lessons to a track sends nothing', async () => {
  const { server, requests } = await openConsole();
  server.disturb('POST /member/lessons/*/tracks', { kind: 'refuse', status: 500 });
  const updates = { trackIdsToAdd: ['a'], trackIdsToRemove: ['b'] };
  await expect(run(placing.applyTrackUpdatesOnLesson('l', updates))).rejects.toBeDefined();
  await expect(run(placing.addLessonsToTrack([], {}))).rejects.toBeDefined();
  // The refused addition is the one request counted. The removal behind it was never sent.
  expect(requests()).toHaveLength(1);
});
