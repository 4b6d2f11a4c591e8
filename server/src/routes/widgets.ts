/*
 * Works out the figures of the home widgets and the list of authors from the current state on each
 * request. The author widget and the author list share authorsFor, the widget taking only the top
 * of it.
 */
import { route } from '../route';
import type { Account, LearningState } from '../state';
import { lessonsOf } from './lessons';
import { tipsFor } from './tips';

const RANKED = 5;
const AUTHORS = 3;

/** Those who wrote the person's lessons, the most viewed first. */
function authorsFor(state: LearningState, account: Account) {
  const lessons = lessonsOf(state, account);
  return [...state.accounts.values()]
    .map(({ profile: { _id, alias, email, img } }) => {
      // Authors are counted only by the lessons that lessonsOf gives for the asking account; those
      // left with none are filtered out below.
      const own = lessons.filter(({ author }) => author?._userId === _id);
      // Only the first word becomes the first name: "Ada Mary Tester" gives "Ada" and "Mary
      // Tester", and a missing alias gives two empty names.
      const [firstName, ...names] = (alias ?? '').split(' ');
      const totalLessonsViews = own.reduce((total, { metrics }) => total + (metrics?.view ?? 0), 0);
      return {
        _id,
        firstName,
        lastName: names.join(' '),
        email,
        img,
        nbLessons: own.length,
        totalLessonsViews,
      };
    })
    .filter(({ nbLessons }) => nbLessons > 0)
    .sort((a, b) => b.totalLessonsViews - a.totalLessonsViews);
}

export const widgetRoutes = [
  route('GET', { path: '{user}/widgets/global-stats-small' }, ({ state, account }) => ({
    nbrOfConnectedUsers: [...state.accounts.values()].filter(({ lastConnection }) => lastConnection).length,
    nbrOfTips: tipsFor(state, account).length,
    nbrOfLessons: lessonsOf(state, account).length,
  })),
  route('GET', { path: '{user}/widgets/ranking-small' }, ({ state }) =>
    [...state.accounts.values()]
      .map(({ profile }) => ({ name: profile.alias, score: profile.points }))
      .sort((a, b) => b.score - a.score)
      .slice(0, RANKED),
  ),
  route('GET', { path: '{user}/widgets/author-small' }, ({ state, account }) =>
    authorsFor(state, account).slice(0, AUTHORS),
  ),
  route('GET', { path: '{user}/authors/:size/:page' }, ({ state, account }) => ({
    results: authorsFor(state, account),
  })),
];
