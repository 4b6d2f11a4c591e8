/*
 * Supplies ways to make work in a store that must end up on the server, and a table that pairs
 * request patterns with the function that causes each. The worker holds on to one store and its
 * server, picks lessons, tips and colleagues from the server's content, and dispatches the core's
 * own thunks. Some work builds on earlier work that has to be sent first, so those functions are
 * asynchronous and sync in between.
 */
import { startUserActivity, suspendUserActivity } from '@meridane/core/activity/thunks';
import { createDefaultQuestion } from '@meridane/core/authoring/factories';
import { finishBattle, startBattle } from '@meridane/core/battles/thunks';
import { createDiscussion } from '@meridane/core/discussions/factories';
import * as discussions from '@meridane/core/discussions/thunks';
import { createLessonSuggestion } from '@meridane/core/lessons/thunks';
import { startLesson } from '@meridane/core/progress/run';
import { syncTempData } from '@meridane/core/sync/synchronisation';
import { createNewTip } from '@meridane/core/tips/factories';
import { createLocalTip } from '@meridane/core/tips/localThunks';
import { createActiveTips } from '@meridane/core/tips/thunks';
import { markBadgeAsRead } from '@meridane/core/users/badgeThunks';
import type { RequestPattern } from '@meridane/server/requests';
import { type OpenedStore, run } from './openStore';

/** The logged user at work: each function makes something that has to reach the server. */
export function worker({ store, server }: Pick<OpenedStore, 'store' | 'server'>) {
  // These are functions so that each call reads the state of that moment, such as the profile
  // after it has changed.
  const me = () => store.getState().userProfile;
  const lesson = () => ({ _id: server.state.content.lessons[0]._id });
  const tipsId = () => server.state.content.tips[0]._id;
  // Takes the second account in order of insertion: of a, b and c it gives b. With fewer than two
  // accounts the id is undefined.
  const colleague = () => ({ _id: [...server.state.accounts.keys()][1] });
  // Finds the discussion by the title that discuss gives it. Before there is one, callers get a
  // blank discussion instead of undefined.
  const discussion = () =>
    Object.values(store.getState().comment.discussions).find(({ title }) => title === 'Why?') ?? {
      _id: '',
      comments: [],
    };
  const discuss = () =>
    store.dispatch(discussions.createDiscussion(createDiscussion(me()._id, lesson(), null, 'Why?')));
  return {
    me,
    lesson,
    tipsId,
    colleague,
    discussion,
    discuss,
    // The discussion is synced before the comment is made, and looked up only afterwards, so that
    // the comment belongs to it as the store holds it after the sync.
    async comment(): Promise<void> {
      discuss();
      await run(syncTempData());
      store.dispatch(discussions.createComment(me()._id, discussion(), 'Because.'));
    },
    async playBattle(): Promise<void> {
      // Keeps the first player's active lesson, which is what finishes the battle after the sync.
      // If there is none, nothing is finished.
      const [{ lessonActive }] = store.dispatch(startBattle(lesson(), colleague())).users;
      await run(syncTempData());
      if (lessonActive) store.dispatch(finishBattle(lessonActive));
    },
    learn: () => store.dispatch(startLesson(me(), lesson())),
    challenge: () => store.dispatch(startBattle(lesson(), colleague())),
    watch: () => store.dispatch(createActiveTips({ clientId: 'v', _tipsId: tipsId(), completion: 1 })),
    publish(): void {
      const tip = createNewTip('information');
      const notion = { ...tip.notion, name: 'Gloves', content: 'Wear them.' };
      store.dispatch(createLocalTip({ ...tip, notion, _canBePublished: true }));
    },
    spendTime(): void {
      store.dispatch(startUserActivity(lesson()._id, 'learn'));
      store.dispatch(suspendUserActivity());
    },
    suggest: () => store.dispatch(createLessonSuggestion(createDefaultQuestion(), lesson())),
    // Takes the first badge granted to the logged user; without one, the thunk gets an empty id.
    readBadge(): void {
      const badge = server.state.content.grantedBadges.find(({ _userId }) => _userId === me()._id);
      store.dispatch(markBadgeAsRead(badge?._id ?? ''));
    },
  };
}

/**
 * Derived from the function, so whatever worker returns is at once open to the table below.
 */
export type Worker = ReturnType<typeof worker>;

export const REPLY = 'POST /users/comments/discussions/*/comment';

/** What the server answers with a record, by the request that brings it. */
export const ANSWERED_WORK: readonly [RequestPattern, (by: Worker) => unknown][] = [
  // These two send what waits.
  [REPLY, (by) => by.comment()],
  ['PUT /user/battles/*', (by) => by.playBattle()],
  ['POST /user/active-lessons', (by) => by.learn()],
  ['POST /user/battles', (by) => by.challenge()],
  ['POST /user/active-tips/*', (by) => by.watch()],
  ['PUT /member/tips/*', (by) => by.publish()],
  ['POST /user/me/user-activity', (by) => by.spendTime()],
  ['POST /users/comments/discussions', (by) => by.discuss()],
  ['POST /user/lesson-suggestion', (by) => by.suggest()],
  ['POST /user/badges/*/read', (by) => by.readBadge()],
];
