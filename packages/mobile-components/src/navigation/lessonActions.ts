import { isLargeScreen, largeScreen } from '@meridane/core/context/layout';
import {
  chapterHasAnyContent,
  hasReadContent,
  isChapterCompleted,
  isEntryQuizzCompleted,
} from '@meridane/core/lessons/chapterCompletion';
import { chapterHasEndQuizz, chapterHasEntryQuizz } from '@meridane/core/lessons/content/chapterQuizzes';
import type { JoinedLesson } from '@meridane/core/lessons/joinedLesson';
import type { ChapterRecord } from '@meridane/core/lessons/records';
import { getLessonFromId } from '@meridane/core/lessons/selectors';
import { isBattle } from '@meridane/core/lessons/traits';
import { getSessionToContinue } from '@meridane/core/liveSessions/selectors';
import type { ActiveLesson } from '@meridane/core/progress/records';
import type { Thunk } from '@meridane/core/state/store';
import * as navigationService from './navigationService';
import type { ChallengeRecord, LessonParams, RouteParams } from './routes';

type Lesson = JoinedLesson;
type MaybeRecord = ActiveLesson | null | undefined;
type MaybeChallenge = ChallengeRecord | null | undefined;
type LessonExtras = Partial<LessonParams>;

/** Such a lesson has no page that lists its chapters: going back from a chapter leaves it. */
const hasNoSummary = ({ chapters }: Lesson): boolean => largeScreen() || chapters?.length === 1;

/** Opens a step of the chapter at an index. */
type GoToStep = (
  lesson: Lesson,
  chapterIndex: number,
  challenge?: MaybeChallenge,
  lessonActive?: MaybeRecord,
  extras?: LessonExtras,
) => Thunk;

/** A chapter without the step goes on with the next one. */
const goToStep =
  (
    step: navigationService.Step,
    has: (chapter: ChapterRecord | undefined, lessonActive: MaybeRecord) => boolean,
    next: GoToStep,
  ): GoToStep =>
  (lesson, chapterIndex, challenge, lessonActive, extras) =>
  (dispatch) => {
    if (!has(lesson.chapters?.[chapterIndex], lessonActive)) {
      dispatch(next(lesson, chapterIndex, challenge, lessonActive));
      return;
    }
    // A challenge that the lesson was opened in goes on when a step does not name it.
    const inside = { lessonId: lesson._id, ...(challenge && { challenge }) };
    navigationService.navigateDeep([
      { routeName: 'Lesson', params: { ...extras, ...inside } },
      {
        routeName: 'LessonChapter',
        params: { ...inside, chapterIndex },
        insteadOf: hasNoSummary(lesson) ? 'LessonSummary' : undefined,
      },
      step,
    ]);
  };

/** The chapter's end quiz; a chapter without one is over. */
export const goToEndQuizz = goToStep(
  { routeName: 'LessonEndQuizz', params: { questionIndex: 0 } },
  (chapter, lessonActive) => chapterHasEndQuizz(chapter) || !lessonActive,
  (lesson, _chapterIndex, challenge, lessonActive) => backToLessonSummary(lesson, lessonActive, challenge),
);

/** The chapter's pages, or its end quiz when it has none. */
export const goToLessonContent = goToStep(
  { routeName: 'LessonContent', params: { cardIndex: 0 } },
  chapterHasAnyContent,
  goToEndQuizz,
);

/** The chapter's entry quiz, or the first later step that it has. */
export const goToEntryQuizz = goToStep(
  { routeName: 'LessonEntryQuizz', params: { questionIndex: 0 } },
  chapterHasEntryQuizz,
  goToLessonContent,
);

/** Opens a chapter at its first unfinished step, a completed one at its first step. */
export const goToChapter =
  (
    lesson: Lesson,
    lessonActive: MaybeRecord,
    chapter: ChapterRecord | undefined,
    chapterIndex: number,
    _achieved?: boolean,
    challenge?: MaybeChallenge,
    extras?: LessonExtras,
  ): Thunk =>
  (dispatch) => {
    const again = isChapterCompleted(chapter, lessonActive);
    const step = [
      chapterHasEntryQuizz(chapter) &&
        (again || !isEntryQuizzCompleted(chapter, lessonActive)) &&
        goToEntryQuizz,
      chapterHasAnyContent(chapter) && (again || !hasReadContent(chapter, lessonActive)) && goToLessonContent,
      chapterHasEndQuizz(chapter) && goToEndQuizz,
    ].find((open) => !!open);
    if (step) dispatch(step(lesson, chapterIndex, challenge, lessonActive, extras));
  };

export const goToFirstChapter = (
  lesson: Lesson,
  lessonActive?: MaybeRecord,
  achieved?: boolean,
  challenge?: MaybeChallenge,
  extras?: LessonExtras,
): Thunk => goToChapter(lesson, lessonActive, lesson.chapters?.[0], 0, achieved, challenge, extras);

/** What is open of another battle, such as its finish screen, must not show for this one. */
const openAfresh = (params: LessonParams): void =>
  navigationService.navigateDeep([{ routeName: 'Lesson', params, afresh: true }]);

/**
 * Opens a lesson: on a phone the list of its chapters, elsewhere and for a single chapter the first one. A run of a live
 * session goes on in its room, as long as the session runs.
 */
export const goToLesson =
  (given: Lesson, how?: LessonExtras): Thunk =>
  (dispatch, getState) => {
    const state = getState();
    const lesson = getLessonFromId(state, given._id) ?? given;
    const isOwnRun = !isBattle(lesson) || how?.soloMode;
    const liveSessionId =
      how?.liveSessionId ?? (isOwnRun ? getSessionToContinue(state, lesson.lessonActive) : undefined);
    const extras = liveSessionId ? { ...how, liveSessionId } : how;
    // A live session shows none of the lesson's pages, and opens whatever its first chapter holds.
    const count = liveSessionId ? 0 : (lesson.chapters?.length ?? 0);
    if (isBattle(lesson) && !liveSessionId) {
      // Which chapter comes first depends on the side that will be played.
      openAfresh({ lessonId: lesson._id, ...extras });
    } else if (count === 1) {
      dispatch(goToFirstChapter(lesson, undefined, undefined, extras?.challenge, extras));
    } else if (count > 1 && isLargeScreen(state)) {
      dispatch(goToFirstChapter(lesson, lesson.lessonActive, undefined, extras?.challenge, extras));
    } else {
      // Without its chapters, the lesson waits for them there and then moves on by itself.
      const params = { lessonId: lesson._id, ...extras };
      navigationService.navigateDeep([
        { routeName: 'Lesson', params },
        { routeName: 'LessonSummary', params, insteadOf: 'LessonChapter' },
      ]);
    }
  };

/** Leaves the lesson: from inside it for the page that it was found on, else for the home page. */
export const closeLesson =
  (navigation?: object): Thunk =>
  () =>
    navigation ? navigationService.closeLesson() : navigationService.navigate('main');

/** The end of a chapter: on a large screen the next one to do, else the list of chapters. */
export const backToLessonSummary =
  (lesson: Lesson, lessonActive?: MaybeRecord, challenge?: MaybeChallenge): Thunk =>
  (dispatch) => {
    const { chapters = [], _id: lessonId } = lesson;
    if (largeScreen() && lessonActive && chapters.length > 0) {
      const next = chapters.findIndex((chapter) => !isChapterCompleted(chapter, lessonActive));
      const index = next < 0 ? chapters.length - 1 : next;
      dispatch(goToChapter(lesson, lessonActive, chapters[index], index, undefined, challenge));
    } else if (chapters.length === 1) {
      dispatch(closeLesson());
    } else {
      navigationService.navigateDeep([
        { routeName: 'Lesson', params: { lessonId } },
        { routeName: 'LessonSummary', params: { lessonId }, insteadOf: 'LessonChapter' },
      ]);
    }
  };

/** A battle to open in place of a challenge. */
type ChosenBattle = Required<Pick<LessonParams, 'lessonId' | 'selectedBattleId'>>;

const finish = (lessonId: string, params: Omit<RouteParams['LessonFinish'], 'lessonId'>): void =>
  navigationService.navigateDeep([
    { routeName: 'Lesson', params: { lessonId } },
    { routeName: 'LessonFinish', params: { lessonId, ...params } },
  ]);

/** The end of a lesson; with a chosen battle, the lesson opens on that battle's result. */
export const goToLessonFinishSimple =
  ({ _id: lessonId }: Pick<Lesson, '_id'>, challenge?: MaybeChallenge | ChosenBattle): Thunk =>
  () => {
    if (challenge && 'selectedBattleId' in challenge)
      openAfresh({ lessonId, selectedBattleId: challenge.selectedBattleId });
    else finish(lessonId, { challenge: challenge ?? undefined });
  };

/** The time of a challenge is over. */
export const finishChallenge =
  ({ _id: lessonId }: Pick<Lesson, '_id'>, challenge?: MaybeChallenge): Thunk =>
  () =>
    finish(lessonId, { challenge: challenge ?? undefined, timeElapsed: true });

export const goToDiagnostic =
  ({ _id: lessonId }: Pick<Lesson, '_id'>): Thunk =>
  () =>
    navigationService.navigateDeep([
      { routeName: 'Lesson', params: { lessonId } },
      { routeName: 'LessonDiagnosticSummary', params: { lessonId } },
    ]);
