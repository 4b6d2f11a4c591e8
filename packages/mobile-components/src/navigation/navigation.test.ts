/*
 * Runs the real navigation actions against a real store and checks which pages are open
 * afterwards. In place of a mounted navigator, the service gets a small object that feeds actions
 * into React Navigation's own StackRouter and keeps the resulting state in `state`. A test
 * dispatches thunks with `go`, then reads the outcome as a short string from `open()` or as params
 * from `shownParams()`. Store, state and recorded actions are made anew before each test, so every
 * test starts at Login on a phone-sized window.
 */
import { configureStore } from '@meridane/app/state/configureStore';
import { buildReducers } from '@meridane/app/state/reducers';
import { computeWindowBreakPoint } from '@meridane/core/context/device';
import type { ChapterRecord, LessonRecord } from '@meridane/core/lessons/records';
import type { ActiveLesson } from '@meridane/core/progress/records';
import { FETCH_ACTIVE_LESSONS } from '@meridane/core/state/actionTypes';
import { startAction } from '@meridane/core/state/lifecycle';
import { setStore, type Thunk } from '@meridane/core/state/store';
import { withVideoMetaData } from '@meridane/core/tips/edits';
import { createTipTimeline } from '@meridane/core/tips/factories';
import { changeLocalTip } from '@meridane/core/tips/localThunks';
import { StackRouter } from '@react-navigation/routers';
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import * as pages from './actions';
import * as lessons from './lessonActions';
import type { Pages } from './moves';
import * as service from './navigationService';
import { ROOT, routeNames } from './navigators';
import * as practice from './practiceActions';
import * as tips from './tipsActions';

let store: ReturnType<ReturnType<typeof configureStore>>;
const router = StackRouter({});
let state: ReturnType<typeof router.getInitialState>;
let dispatched: object[];
/**
 * Calls the listener that the service registered last, as the library does when its state has
 * changed.
 */
let changed = () => {};

const routes = { routeNames: [...routeNames(ROOT)], routeParamList: {}, routeGetIdList: {} };
type RootAction = Parameters<typeof router.getStateForAction>[1];
/**
 * Compares with the key of the present state, so an action without a target, such as OPEN_DRAWER,
 * is recorded in `dispatched` but changes no pages.
 */
const isForRoot = (action: object): action is RootAction => 'target' in action && action.target === state.key;
const go = (action: Thunk) => store.dispatch(action);

/**
 * The dispatch comes after the stubs, since it is what brings the new size into the store.
 */
function useWindow(width: number, height: number) {
  vi.stubGlobal('innerWidth', width);
  vi.stubGlobal('innerHeight', height);
  store.dispatch(computeWindowBreakPoint());
}

beforeEach(() => {
  store = configureStore()(buildReducers());
  setStore(store);
  // With no initial route named, the router starts at the first name of ROOT; that is why a test
  // in which nothing opens still finds Login.
  state = router.getInitialState(routes);
  dispatched = [];
  service.setTopLevelNavigator({
    getState: () => state,
    getRootState: () => state,
    addListener: (_event, listener) => {
      changed = () => Reflect.apply(listener, null, []);
      return () => undefined;
    },
    dispatch: (action) => {
      dispatched.push(action);
      // The router answers null to an action that it cannot handle, and the state then stays as it
      // was. What it does return may be partial, as after a RESET, so it is completed before it is
      // kept.
      const next = isForRoot(action) && router.getStateForAction(state, action, routes);
      if (next) state = router.getRehydratedState(next, routes);
    },
  });
  useWindow(390, 844);
});
// Takes back the stubbed window size, so that it does not reach code that runs after the test.
afterEach(() => vi.unstubAllGlobals());

/** The open pages, those inside another one in brackets; of a drawer or of tabs, the one in view. */
function drawn({ routes: open, index }: Pages, isStack = true): string {
  // A stack is drawn with all its pages, from the bottom up. Drawers and tabs hold an entry for
  // each of their pages, opened or not, so there just the one in view says anything.
  const shown = isStack ? open : open.slice(index ?? 0, (index ?? 0) + 1);
  // These pages hold a drawer or tabs instead of a stack. Another page of that kind has to be
  // added here, or all its entries would be drawn as if they lay on each other.
  const isList = (name: string) => !['Main', 'main', 'TipsEditMain'].includes(name);
  return shown
    .map(({ name, state: inner }) => (inner ? `${name}(${drawn(inner, isList(name))})` : name))
    .join(' ');
}
/**
 * Cuts off the frame around the home: `Main(AppHomePage(main Lesson))` becomes `main Lesson`.
 * Anything else comes back whole, such as `Login`, `Main(Settings)`, or `Main(AppHomePage)` while
 * the home has no pages inside yet.
 */
const open = () => /^Main\(AppHomePage\((.*)\)\)$/.exec(drawn(state))?.[1] ?? drawn(state);
const shownParams = () => service.getCurrentRoute()?.params;

const question = { _id: 'q', type: 'simple' as const, choices: [{ value: 1, good: true }] };
const quizz = { questions: [question] };
const standard = { type: 'standard' as const, name: 'Page', content: 'Text' };
const chapter = (_id: string, fields: Partial<ChapterRecord> = {}): ChapterRecord => ({ _id, ...fields });
const lesson = (_id: string, ...chapters: ChapterRecord[]): LessonRecord => ({ _id, chapters });
/**
 * Two chapters give the lesson a list of chapters on a phone. The first has pages but no quiz, so
 * reading it completes it; the second also has an end quiz.
 */
const garden = lesson('garden', chapter('c0', standard), chapter('c1', { ...standard, quizz }));
const record = (fields: Partial<ActiveLesson> = {}): ActiveLesson => ({ _lessonId: 'x', ...fields });

describe('go-to actions', () => {
  const challenge = { start: 1, duration: 2 };
  // Each row starts from Login. Where the expected string holds a page that the action did not
  // name, such as `main` under `LessonStart` or the first `AuthorList` inside the other, that is
  // the bottom page which a new stack gets.
  it.each<[Thunk, string, object?]>([
    [pages.goToLogin(), 'Login'],
    [pages.goToHome(), 'main'],
    [pages.goToFlux(), 'main(Flux)'],
    [pages.goToLessonSearch('saw'), 'main LessonSearch', { search: 'saw' }],
    [pages.goToStartLesson(garden), 'main LessonStart', { lessonId: 'garden' }],
    [pages.goToTrack({ _id: 't' }), 'main LessonsForGroup', { groupId: 't' }],
    [pages.goToTeamUserStats('g', 'u'), 'main TeamUserStatsRoot', { groupId: 'g', userId: 'u' }],
    [pages.goToAuthor({ _id: 'a' }), 'Main(AuthorList(AuthorList AuthorDetail))', { authorId: 'a' }],
    [pages.suggestContent(), 'Main(SuggestContent)'],
    [lessons.goToDiagnostic(garden), 'main Lesson(LessonDiagnosticSummary)', { lessonId: 'garden' }],
    [
      lessons.finishChallenge(garden, challenge),
      'main Lesson(LessonFinish)',
      { lessonId: 'garden', challenge, timeElapsed: true },
    ],
    [tips.goToEditTipsOverlay({ tipsCid: 'a' }), 'main TipsEdit(TipsEditOverlay)', { overlayId: 'new' }],
    [tips.goToEditTipsQuizz('a'), 'main TipsEdit(TipsEditMain(TipsEditQuizz))'],
  ])('open their page, also from outside the logged-in area (%#)', (action, expected, params) => {
    go(action);
    expect(open()).toBe(expected);
    if (params) expect(shownParams()).toMatchObject(params);
  });

  it('change nothing for a name that no navigator has, or while nobody is logged in', () => {
    go(pages.goToDrawerPage('Settings'));
    expect(open()).toBe('Login');
    // Unlike a page of the side menu, this opens the logged-in area by itself. From here on the
    // unknown name is the sole reason for nothing to change.
    go(pages.goToTrack({ _id: 't' }));
    const before = state;
    service.drawerNavigate('Nowhere', { fromMenu: true });
    expect(state.routes).toEqual(before.routes);
  });
});

describe('open pages', () => {
  it('come back into view with what they were opened with', () => {
    service.navigate('TipsEdit', { tipsCid: 'a', sourcePage: 'flux' });
    go(pages.goToLessonSearch());
    // The editor lies under the search page, so it comes back and the search page above it closes.
    // Its params are merged: `tipsType` is added, while `sourcePage` stays although this call
    // doesn't name it.
    service.navigate('TipsEdit', { tipsCid: 'a', tipsType: 'podcast' });
    expect(open()).toBe('main TipsEdit');
    expect(shownParams()).toEqual({ tipsCid: 'a', sourcePage: 'flux', tipsType: 'podcast' });
  });

  it('of the side menu close when another one is chosen', () => {
    go(pages.goToTrack({ _id: 't' }));
    go(pages.goToDrawerPage('Settings', { fromMenu: true }));
    expect(open()).toBe('Main(Settings)');
    expect(shownParams()).toEqual({ fromMenu: true });
    go(pages.goBack());
    // Not `main`: choosing Settings replaced the home by an unopened page, so the track is gone
    // and there is nothing inside to draw.
    expect(open()).toBe('Main(AppHomePage)');
  });

  it('lead back to the page of the side menu over which they opened, as it was', () => {
    go(pages.goToHome());
    go(pages.goToDrawerPage('AuthorList', { fromMenu: true }));
    go(pages.goToAuthor({ _id: 'a' }));
    const author = service.getCurrentRoute();
    for (const leave of [pages.goBack(), lessons.closeLesson({})]) {
      go(pages.goToStartLesson(garden));
      // The lesson opens from a home that is already covered, so the home keeps the menu page
      // noted in its `over` param when LessonStart opened.
      go(lessons.goToLesson(garden));
      expect(open()).toBe('main LessonStart Lesson(LessonSummary)');
      go(leave);
      // Going back takes one page off at a time and needs a second step, while closing the lesson
      // takes LessonStart along and is done in one.
      if (open() === 'main LessonStart') go(leave);
      // The key is compared too, so this has to be the very same page and not a new one with equal
      // params.
      expect(service.getCurrentRoute()).toEqual(author);
    }
  });

  it('lead back there after a swipe too, which only takes the upper page off', async () => {
    go(pages.goToHome());
    go(pages.goToDrawerPage('BattleList', { fromMenu: true }));
    const battles = service.getCurrentRoute();
    go(pages.goToTrack({ _id: 't' }));
    // Walks down to the home and cuts its stack to the first page. The `over` param is left in
    // place, as when the library itself takes a page off without asking `back`.
    const swipe = (open: Pages): Pages => ({
      ...open,
      routes: open.routes.map((page) =>
        page.name === 'AppHomePage' && page.state
          ? { ...page, state: { routes: page.state.routes.slice(0, 1), index: 0 } }
          : { ...page, ...(page.state && { state: swipe(page.state) }) },
      ),
    });
    // The track still covers the home, so no menu page is due and this must change nothing.
    service.returnToMenuPage();
    expect(open()).toBe('main LessonsForGroup');
    (await service.getNavigator()).dispatch({ type: 'RESET', payload: swipe(state), target: state.key });
    expect(open()).toBe('main');
    service.returnToMenuPage();
    expect(service.getCurrentRoute()).toEqual(battles);
  });

  it('lead home again once the home itself was in view', () => {
    go(pages.goToHome());
    // Opening the track makes the home remember BattleList. Once the home is shown with nothing
    // over it, that must be forgotten, or going back from LessonStart would end at BattleList
    // instead of `main`.
    for (const leave of [pages.goToHome(), pages.goToDrawerPage('AppHomePage')]) {
      go(pages.goToDrawerPage('BattleList'));
      go(pages.goToTrack({ _id: 't' }));
      go(leave);
      go(pages.goToHome());
      go(pages.goToStartLesson(garden));
      go(pages.goBack());
      expect(open()).toBe('main');
    }
  });

  it('close one by one with the back button, never the first one', () => {
    go(pages.goToTrack({ _id: 't' }));
    go(lessons.goToLesson(garden));
    go(lessons.goToChapter(garden, record(), garden.chapters?.[0], 0));
    // The presses leave the chapter, the lesson and the track in turn. The fourth finds nothing
    // underneath, so `back` gives no new pages and `main` stays.
    const left = ['main LessonsForGroup Lesson(LessonSummary)', 'main LessonsForGroup', 'main', 'main'];
    for (const expected of left) {
      go(pages.goBack());
      expect(open()).toBe(expected);
    }
  });
});

describe('a press on new pages waits until the library knows of them, and', () => {
  beforeEach(() => service.reset('Main'));
  const learn = () => {
    service.reset('Content');
    changed();
  };

  it('opens the side menu', () => {
    const opening = { type: 'OPEN_DRAWER' };
    go(pages.openMenu());
    // Nothing may be sent yet, as the library has no drawer that could answer; the press has to be
    // kept until `changed` is called.
    expect(dispatched).not.toContainEqual(opening);
    learn();
    expect(dispatched.at(-1)).toEqual(opening);
  });

  it('opens one of its pages', () => {
    go(pages.goToDrawerPage('Settings'));
    learn();
    expect(open()).toBe('Main(Settings)');
  });
});

describe('a lesson', () => {
  // Lessons made here share the chapters of `garden` and differ by id alone, so it is the id that
  // decides whether one replaces another.
  const inLesson = (id: string) => lessons.goToLesson(lesson(id, ...(garden.chapters ?? [])));

  it('takes the place of the one that was open', () => {
    go(pages.goToStartLesson(garden));
    go(inLesson('a'));
    go(inLesson('b'));
    expect(open()).toBe('main LessonStart Lesson(LessonSummary)');
    // An exact match: the params of lesson `a` must not be merged into those of `b`.
    expect(shownParams()).toEqual({ lessonId: 'b' });
  });

  // The start page goes along with the lesson, whichever lesson it was for, but the list of a
  // track stays. In the last row no lesson is in view, and closing one changes nothing.
  it.each([
    [[pages.goToStartLesson(garden), inLesson('a')], 'main'],
    [[pages.goToTrack({ _id: 't' }), inLesson('a')], 'main LessonsForGroup'],
    [[pages.goToTrack({ _id: 't' })], 'main LessonsForGroup'],
  ])('closes with the page that it was started from (%#)', (before, expected) => {
    before.forEach(go);
    go(lessons.closeLesson({}));
    expect(open()).toBe(expected);
  });

  // A single chapter has no list to return to on a phone, so its end leads home. A lesson without
  // chapters counts none rather than one, and therefore gets the list.
  it.each([
    [garden, 'main Lesson(LessonSummary)'],
    [lesson('single', chapter('c', standard)), 'main'],
    // Its chapters are still to come.
    [{ _id: 'new' }, 'main Lesson(LessonSummary)'],
  ])('goes from the end of a chapter to its list of chapters, if it has one (%#)', (opened, expected) => {
    go(lessons.goToLesson(opened));
    go(lessons.backToLessonSummary(opened, record()));
    expect(open()).toBe(expected);
  });

  it('has one chapter and one end open, whatever is asked for twice', () => {
    const challenge = { start: 1, duration: 2 };
    go(lessons.goToLesson(garden, { selectedBattleId: 'battle' }));
    go(lessons.goToLessonContent(garden, 0, challenge, record()));
    // Moves from chapter 0 to chapter 1 without naming the challenge. The lesson keeps it, since
    // params are merged there, but the chapter starts over with its own params and steps.
    go(lessons.goToEndQuizz(garden, 1, undefined, record()));
    expect(open()).toBe('main Lesson(LessonSummary LessonChapter(LessonEndQuizz))');
    // The path runs through Main and the home to the home's stack, where the lesson is the second
    // page, after `main`.
    const [, opened] = state.routes[0]?.state?.routes[0]?.state?.routes ?? [];
    expect(opened?.params).toEqual({ lessonId: 'garden', selectedBattleId: 'battle', challenge });
    expect(opened?.state?.routes[1]?.params).toEqual({ lessonId: 'garden', chapterIndex: 1 });

    go(lessons.goToLessonFinishSimple(garden));
    go(lessons.goToLessonFinishSimple(garden));
    expect(open()).toBe('main Lesson(LessonSummary LessonChapter(LessonEndQuizz) LessonFinish)');
  });

  it('opens on a battle’s result from outside', () => {
    // A chosen battle opens the lesson itself and not LessonFinish, hence no page inside it.
    go(lessons.goToLessonFinishSimple(garden, { lessonId: 'garden', selectedBattleId: 'battle' }));
    expect(open()).toBe('main Lesson');
    expect(shownParams()).toEqual({ lessonId: 'garden', selectedBattleId: 'battle' });
  });

  it('keeps nothing of one battle for the next', () => {
    const duel = { ...garden, playMode: 'battle' };
    go(lessons.goToLesson(duel, { selectedBattleId: 'first' }));
    go(lessons.goToLessonFinishSimple(duel));
    // The lesson id is the same as before, so the lesson would normally come back with its finish
    // screen and old params. Being opened afresh, it is closed first.
    go(lessons.goToLessonFinishSimple(duel, { lessonId: 'garden', selectedBattleId: 'second' }));
    expect(open()).toBe('main Lesson');
    go(lessons.goToLesson(duel));
    expect(shownParams()).toEqual({ lessonId: 'garden' });
  });
});

describe('a chapter opens at', () => {
  // The two quizzes ask different questions, `q` at the start and `r` at the end, so that an
  // answer to one does not count for the other.
  const full = chapter('c', {
    ...standard,
    entryQuizz: quizz,
    quizz: { questions: [{ ...question, _id: 'r' }] },
  });
  const answer = (_questionId: string) => ({ _questionId, values: [1], endTimeStamp: 1, validated: true });
  const entered = record({ answers: [answer('q')] });
  const read = { ...entered, viewedContent: [{ _chapterId: 'c', viewd: true }] };
  // The first four rows follow one chapter: nothing done, entry quiz answered, pages read, all
  // done. A completed chapter starts again at its entry quiz. The last chapter has no step at all,
  // so nothing opens and Login stays.
  it.each([
    ['LessonEntryQuizz', full, record()],
    ['LessonContent', full, entered],
    ['LessonEndQuizz', full, read],
    ['LessonEntryQuizz', full, { ...read, answers: [answer('q'), answer('r')] }],
    ['LessonContent', chapter('c', standard), record()],
    ['LessonEndQuizz', chapter('c', { quizz }), record()],
    ['Login', chapter('c'), record()],
  ])('%s (%#)', (expected, opened, done) => {
    go(lessons.goToChapter(lesson('l', opened), done, opened, 0));
    expect(service.getCurrentRoute()?.name).toBe(expected);
  });
});

describe('on a large screen', () => {
  // Runs after the outer `beforeEach` and so replaces the phone size set there.
  beforeEach(() => useWindow(1024, 768));
  const place = () => open().replace(/^main Lesson\((.*)\)$/, '$1');

  it('a lesson opens at its first chapter, the end of a chapter leads to the next one to do', () => {
    go(lessons.goToLesson(garden));
    expect(place()).toBe('LessonChapter(LessonContent)');
    // Chapter `c0` has been read and has no quiz, so it is complete; the first one still to do is
    // at index 1.
    go(lessons.backToLessonSummary(garden, record({ viewedContent: [{ _chapterId: 'c0', viewd: true }] })));
    expect(place()).toBe('LessonChapter(LessonContent)');
    // Both chapters draw as the same string, so the index has to prove that the next one opened.
    // The chapter is the lesson's first page here, as no list lies under it.
    expect(state.routes[0]?.state?.routes[0]?.state?.routes[1]?.state?.routes[0]?.params).toMatchObject({
      chapterIndex: 1,
    });
  });

  it('a lesson that waited for its chapters leaves no empty page behind', () => {
    go(lessons.goToLesson({ _id: 'garden' }));
    expect(place()).toBe('LessonSummary');
    // The chapter is opened in place of LessonSummary, because on a large screen going back from a
    // chapter leaves the lesson.
    go(lessons.goToFirstChapter(garden));
    expect(place()).toBe('LessonChapter(LessonContent)');
  });
});

describe('a page that has nothing to offer', () => {
  it.each([
    [practice.goToObjective(), 'There are no remaining capsules available'],
    [practice.goToMemorize(), 'You cannot start a memorization session'],
  ])('says why instead of opening (%#)', (action, title) => {
    go(pages.goToHome());
    go(action);
    expect(open()).toBe('main');
    // An array must match in length as well, so exactly one notification may show.
    expect(store.getState().notificationSystem.notifications).toMatchObject([{ title, duration: 5000 }]);
  });

  it('blames nobody while what the learner has done is on its way', () => {
    go(pages.goToHome());
    // Marks the fetch as under way without ending it. The same action that refuses in the test
    // above must now say that it is loading.
    store.dispatch(startAction(FETCH_ACTIVE_LESSONS, undefined));
    go(practice.goToMemorize());
    expect(store.getState().notificationSystem.notifications).toMatchObject([
      { title: 'Loading capsules', text: 'Loading...' },
    ]);
  });
});

it('makes the tip that is to be edited, and asks for a first clip', () => {
  go(tips.goToEditTips({ tipsType: 'podcast', sourceUserGroupId: 'g' }));
  const [tip] = Object.values(store.getState().memberTips.tempTips);
  expect(tip).toMatchObject({ tipsType: 'podcast', _accessingUserGroupIds: ['g'], status: 'draft' });
  expect(open()).toBe('main TipsEdit(TipsEditMain(TipsEditHome))');
  // Clears the editor away, so that the second call is not answered by the page still open from
  // the first.
  service.reset('main');
  go(tips.goToEditTips());
  expect(open()).toBe('main TipsEdit(TipsEditAddTimeline)');
});

it('keeps where the editor came from, and puts its steps in the place of the recorder', () => {
  go(tips.goToEditTips({ sourcePage: 'flux' }));
  const [tipsCid] = Object.keys(store.getState().memberTips.tempTips);
  // With a clip in place, the next call opens the editor's steps instead of asking for a first
  // clip.
  go(changeLocalTip(tipsCid, (tip) => withVideoMetaData(tip, { timeline: [createTipTimeline()] })));
  go(tips.goToEditTips({ tipsCid }));
  go(tips.goToEditTipsAddTimeline({ tipsCid }));
  expect(open()).toBe('main TipsEdit(TipsEditMain(TipsEditHome) TipsEditAddTimeline)');
  const editor = service.getDrawerCurrentPage()?.state?.routes.at(-1);
  // Neither of the two later calls named `sourcePage`; it is still there because the editor stayed
  // open and its params were merged.
  expect(editor?.params).toMatchObject({ sourcePage: 'flux' });
});
