import { startBattle } from '@meridane/core/battles/thunks';
import { getLessonFromId } from '@meridane/core/lessons/selectors';
import { fetchLessonChapters } from '@meridane/core/lessons/thunks';
import { getFileNameFromUrl } from '@meridane/core/offline/filePaths';
import { replyQuizz } from '@meridane/core/progress/replies';
import { startLesson } from '@meridane/core/progress/run';
import { selectActiveLesson } from '@meridane/core/progress/selectors';
import { doLoginMobile } from '@meridane/core/session/thunks';
import type { RootState } from '@meridane/core/state/rootState';
import { getStore } from '@meridane/core/state/store';
import { fetchAll } from '@meridane/core/sync/fetchAll';
import { syncTempData } from '@meridane/core/sync/synchronisation';
import { removeApp, startApp } from '@meridane/tests/device';
import { run } from '@meridane/tests/openStore';
import type { Credentials } from '../browser';
import type { Chance } from '../simulation/chance';
import { rename } from '../simulation/deeds/profile';
import { discuss, rate, recommend, suggest } from '../simulation/deeds/social';
import type { Deed, Learner } from '../simulation/learner';
import { Screens } from '../simulation/screens';
import { nameOfRun } from './made';

/** Answers a question of a lesson as the sample has it. */
const study: Deed = async ({ store, chance, lessons, _id }) => {
  const lessonId = chance.pick(lessons);
  const answer = await run(fetchLessonChapters(lessonId));
  const lesson = getLessonFromId(store.getState(), lessonId);
  const chapters = answer?.body?.chapters;
  if (!lesson || !chapters) return;
  const asked = chapters.flatMap((chapter) =>
    (chapter.quizz?.questions ?? []).flatMap((question) => {
      const right =
        question.type === 'simple' ? question.choices?.find(({ good }) => good)?.value : undefined;
      return right === undefined ? [] : { chapter, question, right };
    }),
  );
  if (asked.length === 0) return;
  const { chapter, question, right } = chance.pick(asked);
  store.dispatch(startLesson({ _id }, { ...lesson, chapters }));
  const record = selectActiveLesson(store.getState(), lessonId);
  if (record) store.dispatch(replyQuizz({ chapters }, record, question, chapter, [right], 'quizz'));
};

const fight: Deed = ({ store, chance, lessons, colleague }) => {
  const lesson = getLessonFromId(store.getState(), chance.pick(lessons));
  if (lesson) store.dispatch(startBattle(lesson, { _id: colleague }));
};

const DEEDS: readonly Deed[] = [
  study,
  study,
  study,
  fight,
  discuss,
  discuss,
  rate,
  recommend,
  rename,
  suggest,
];

/** Somebody who uses the app without its screens, beside the visitor: a colleague, or the same person on another device. */
export class Companion {
  private readonly chance: Chance;
  private readonly note: Learner['note'];
  /** Whom it shares and fights with. */
  private readonly colleague: string;

  constructor(chance: Chance, colleague: string, note: Learner['note']) {
    this.chance = chance;
    this.colleague = colleague;
    this.note = note;
  }

  async enter(url: string, { login, password }: Credentials): Promise<void> {
    await startApp(url);
    await run(doLoginMobile(login, password));
    await run(fetchAll());
  }

  get state(): RootState {
    return getStore().getState();
  }

  async act(): Promise<void> {
    const { chance, colleague, note, state } = this;
    const lessons = Object.keys(state.lessonsPrivate.lessonsPrivate);
    // Who is in no group has nothing to talk about.
    if (lessons.length === 0) return;
    await chance.pick(DEEDS)({
      store: getStore(),
      screens: new Screens(),
      chance,
      _id: state.userProfile._id ?? '',
      device: 1,
      colleague,
      lessons,
      tips: [],
      badges: [],
      battles: new Map(),
      contentOf: getFileNameFromUrl,
      ownTips: new Set(),
      isPublished: () => true,
      note,
      withdraw: () => {},
      check: () => {},
      nameOfRun,
      beginRun: () => {},
    });
  }

  async send(): Promise<void> {
    await run(syncTempData());
  }

  async catchUp(): Promise<void> {
    await run(fetchAll());
  }

  async leave(): Promise<void> {
    await removeApp();
  }
}
