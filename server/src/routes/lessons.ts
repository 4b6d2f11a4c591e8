/*
 * Serves lessons and what learners make of them: ratings, rankings, recommendations to colleagues
 * and proposed questions. `lessonsOf` decides which lessons a person receives and is the base of
 * the personal lists, here and in the routes of discussions and live sessions, while `lesson`
 * finds a single one by id or refuses with 404. Ratings, shares and suggestions are kept in stores
 * of their own beside the content. Figures are worked out at each request from the lesson's
 * `metrics` and what those stores and the runs add.
 */
import { randomInt } from 'node:crypto';
import { type Static, Type } from '@sinclair/typebox';
import type { Lesson } from '../content/types';
import { isMeantBy } from '../names';
import { Refusal, route, since } from '../route';
import { type Account, changedSince, goneFrom, kept, type LearningState, newId } from '../state';
import { runsOf, runsThatCount } from './activeLessons';

const online = { status: Type.Literal('online') };
const access = {
  ...online,
  additionnalVisibilityMode: Type.Optional(Type.Literal('lms')),
  alreadyAccessedTracksIds: Type.Optional(Type.String()),
};
/**
 * Query values are text; since only digits pass, `Number` in `atMost` cannot yield NaN. A value of
 * `0` is allowed and gives an empty list.
 */
const maxResults = { maxResults: Type.Optional(Type.String({ pattern: '^\\d+$' })) };

const isOnline = (lesson: Lesson) => lesson.status === 'online';
/** A lesson of another system that the organisation has bound in. */
const isExternal = (lesson: Lesson) => '_externalId' in lesson;
const isInCatalog = (lesson: Lesson) => lesson.visibility === 'catalog';

/**
 * One group in common is enough, and a lesson without groups reaches nobody.
 */
const sharesGroup = (lesson: Lesson, account: Account) =>
  lesson._accessingUserGroupIds.some((id) => account.groups.includes(id));

/** The lessons that one of the person's groups receives. */
export const lessonsOf = (state: LearningState, account: Account): readonly Lesson[] =>
  state.content.lessons.filter(
    (lesson) => isOnline(lesson) && !isExternal(lesson) && sharesGroup(lesson, account),
  );

/**
 * This returns the content's own object, not a copy, so callers can compare lessons by identity,
 * as the recommendations do.
 */
function lesson(state: LearningState, id: string | undefined): Lesson {
  const found = state.content.lessons.find(({ _id }) => _id === id);
  if (!found) throw new Refusal(404);
  return found;
}

/** The answers to "How did you like it?", one for each person and lesson. */
export const ratingsOf = kept(() => new Map<string, { readonly lessonId: string; readonly score: number }>());

/** Lessons recommended to colleagues, each once. */
export const sharesOf = kept(() => new Set<`${string} to ${string}: ${string}`>());

const suggestion = Type.Object({
  clientId: Type.String({ minLength: 1 }),
  question: Type.Object({ type: Type.String(), title: Type.Optional(Type.String()) }),
  _lessonId: Type.Optional(Type.String()),
  _ownerMemberId: Type.Optional(Type.String()),
});
/**
 * What is stored: the device's data with the id that the server gave and the account that sent it.
 */
type Suggestion = Static<typeof suggestion> & { readonly _id: string; readonly _userId: string };

/** Questions that learners propose, by the id that the learner's device gave them. */
export const suggestionsOf = kept(() => new Map<string, Suggestion>());

/**
 * An account may have no alias; the empty text keeps the name search from meeting `undefined`.
 */
const nameOf = ({ profile }: Account) => profile.alias ?? '';

/** Everybody who has the lesson. */
const learnersOf = (state: LearningState, lesson: Lesson): readonly Account[] =>
  [...state.accounts.values()].filter((account) => sharesGroup(lesson, account));

/** What each learner has won with all finished attempts, the most first. */
function rankingOf(state: LearningState, lessonId: string) {
  // Points add up over a person's runs of this lesson: two complete runs with 40 and 25 make 65.
  // Somebody without a complete run gets no entry and is missing from the ranking, rather than
  // standing there with 0.
  const won = new Map<string, number>();
  for (const { _userId, _lessonId, score, achieved } of runsThatCount(runsOf(state).values())) {
    if (_lessonId === lessonId && Number(achieved) === 100) won.set(_userId, score + (won.get(_userId) ?? 0));
  }
  // The sort is stable, so people with equal scores stay in the order in which their first
  // complete run was met.
  return [...won]
    .sort(([, a], [, b]) => b - a)
    .map(([_userId, score]) => {
      // The account may be gone while its runs remain; the line then stays, without name and
      // image.
      const profile = state.accounts.get(_userId)?.profile;
      return { _userId, userName: profile?.alias, userImg: profile?.img, score };
    });
}

/**
 * A lesson can name its subject singly, in a list or both ways. An id may thus occur twice, which
 * does not matter to the membership tests that use it.
 */
const subjectsOf = ({ category, categories = [] }: Lesson) =>
  category ? [category, ...categories] : categories;

/**
 * No count means no limit, and a count beyond the length gives all items.
 */
const atMost = <Item>(items: readonly Item[], count: string | undefined) =>
  count === undefined ? items : items.slice(0, Number(count));

/**
 * The highest measure comes first. `<` works on numbers and on text, so a measure must return the
 * same type for every lesson; mixing them would upset the order.
 */
const lessonsBy = (state: LearningState, account: Account, measure: (lesson: Lesson) => number | string) => ({
  results: [...lessonsOf(state, account)].sort((a, b) => (measure(a) < measure(b) ? 1 : -1)),
});

/** The mean of the ratings that the lesson brings along and of those that have come in since the start. */
function ratingOf(state: LearningState, { _id, metrics }: Lesson) {
  // The stored mean is turned back into a sum so that new ratings weigh the same as old ones. A
  // mean of 4 from 3 ratings counts as 12; with a new 5 the sum is 17 over 4 ratings, which makes
  // 4.25.
  const { score = 0, ratings = 0 } = metrics ?? {};
  const given = [...ratingsOf(state).values()].filter(({ lessonId }) => lessonId === _id);
  const sum = given.reduce((total, rating) => total + rating.score, score * ratings);
  const count = ratings + given.length;
  // Without any rating the score is 0, as dividing by the count would give NaN.
  return { score: count > 0 ? sum / count : 0, ratings: count };
}

/** The lesson's own figures, and what has come in since the start. */
function activityOf(state: LearningState, lesson: Lesson) {
  const { view = 0 } = lesson.metrics ?? {};
  // Every run counts as a view here, complete or not, unlike in the ranking: 100 stored views and
  // 3 runs make 103.
  const runs = [...runsOf(state).values()].filter(({ _lessonId }) => _lessonId === lesson._id).length;
  return { _id: lesson._id, views: view + runs, rating: ratingOf(state, lesson).score };
}

export const lessonRoutes = [
  route(
    'GET',
    { path: '{user}/lessons/private/:size/:page', query: { ...access, ...since } },
    ({ state, account, query }) => {
      const lessons = lessonsOf(state, account);
      // `goneFrom` gets the person's full list, not just the part that changed since the given
      // date.
      return changedSince(lessons, query.since, goneFrom('lessons', state, account, lessons));
    },
  ),
  route('GET', { path: '{user}/lesson-external', query: access }, ({ state, account }) => {
    // `lessonsOf` leaves external lessons out, so this repeats its test with that condition
    // reversed.
    const results = state.content.lessons.filter(
      (lesson) => isOnline(lesson) && isExternal(lesson) && sharesGroup(lesson, account),
    );
    // The name differs from the one used for private lessons, which keeps the two lists apart.
    return { results, deleted: goneFrom('external lessons', state, account, results) };
  }),
  route('GET', { path: '{user}/lessons/catalog/:size/:page', query: since }, ({ state, query }) =>
    changedSince(
      state.content.lessons.filter((lesson) => isOnline(lesson) && isInCatalog(lesson)),
      query.since,
    ),
  ),
  route('GET', { path: '{user}/lessons/:id' }, ({ state, params }) => lesson(state, params.id)),
  route('GET', { path: '{user}/lessons/:id/chapters' }, ({ state, params }) => {
    const { _id, chapters } = lesson(state, params.id);
    return { _id, chapters };
  }),
  route(
    'GET',
    { path: '{user}/lessons/:id/users', query: { search: Type.String(), ...maxResults } },
    ({ state, account, params, query }) => {
      // The person who asks is left out by identity, not by id.
      const others = learnersOf(state, lesson(state, params.id)).filter(
        (other) => other !== account && isMeantBy(nameOf(other), query.search),
      );
      // Who asks for no name wants anybody, as for a battle against a random opponent.
      const first = query.search || others.length === 0 ? 0 : randomInt(others.length);
      // The list is turned, not shuffled: `a, b, c` with `first` 1 becomes `b, c, a`. Everybody
      // stays in it once, and with `maxResults` 1 the answer is one random person.
      const inTurn = [...others.slice(first), ...others.slice(0, first)];
      const results = atMost(inTurn, query.maxResults).map(({ profile }) => ({
        _id: profile._id,
        userName: profile.alias,
        points: profile.points,
        userImg: profile.img,
      }));
      return { results };
    },
  ),
  route('GET', { path: '{user}/lessons/:id/scores', query: maxResults }, ({ state, params, query }) =>
    atMost(rankingOf(state, lesson(state, params.id)._id), query.maxResults),
  ),
  route('GET', { path: '{user}/lessons/:id/recommandations' }, ({ state, account, params }) => {
    const given = lesson(state, params.id);
    // Related means sharing at least one subject with the given lesson, so a lesson without
    // subjects has no related ones. The first three in the content's order are taken.
    const related = lessonsOf(state, account).filter(
      (other) => other !== given && subjectsOf(other).some((id) => subjectsOf(given).includes(id)),
    );
    return { relatedContent: { lessons: related.slice(0, 3) } };
  }),
  route(
    'POST',
    {
      path: '/member/lessons/:id/rateLesson/',
      body: Type.Object({
        _lessonId: Type.String(),
        _memberId: Type.String(),
        type: Type.Literal('review'),
        score: Type.Integer({ minimum: 1, maximum: 5 }),
      }),
    },
    ({ state, account, params, body }) => {
      const rated = lesson(state, params.id);
      // The key joins person and lesson, so rating again replaces the earlier score and does not
      // raise the count. Both ids come from the session and the path; those in the body are only
      // checked for their type.
      ratingsOf(state).set(`${account._id} ${rated._id}`, { lessonId: rated._id, score: body.score });
      return ratingOf(state, rated);
    },
  ),
  route('POST', { path: '/user/lessons/:id/share/:colleague' }, ({ state, account, params }) => {
    const colleague = state.accounts.get(params.colleague ?? '');
    if (!colleague) throw new Refusal(404);
    // An unknown lesson makes `lesson` throw while the text is still being built, so nothing is
    // added.
    sharesOf(state).add(`${account._id} to ${colleague._id}: ${lesson(state, params.id)._id}`);
    return {};
  }),
  route('POST', { path: '{user}/lesson-suggestion', body: suggestion }, ({ state, account, body }) => {
    const known = suggestionsOf(state).get(body.clientId);
    // Suggestions are found by the device's id alone, so an id that another account has used is
    // refused instead of overwriting that person's question.
    if (known && known._userId !== account._id) throw new Refusal(403);
    // Called only for its refusal: a suggestion may do without a lesson, but one that is named has
    // to exist.
    if (body._lessonId) lesson(state, body._lessonId);
    // Sending again keeps the first `_id` and replaces the rest. The body is spread first so that
    // `_id` and `_userId` from here win over keys of the same name in it.
    const stored = { ...body, _id: known?._id ?? newId(), _userId: account._id };
    suggestionsOf(state).set(stored.clientId, stored);
    return stored;
  }),

  route('GET', { path: '/public/lessons/:id' }, ({ state, params }) => lesson(state, params.id)),
  route('GET', { path: '/public/lessons/:size/:page', query: { ...online, ...since } }, ({ state, query }) =>
    changedSince(state.content.lessons.filter(isOnline), query.since),
  ),
  route(
    'GET',
    { path: '/member/categories/:id/lessons/:size/:page', query: online },
    ({ state, account, params }) => ({
      results: lessonsOf(state, account).filter(({ categories }) => categories?.includes(params.id ?? '')),
    }),
  ),
  route('GET', { path: '/member/authors/:id/:size/:page' }, ({ state, account, params }) => ({
    results: lessonsOf(state, account).filter(({ author }) => author?._userId === params.id),
  })),
  route('GET', { path: '{user}/lesson-activity' }, ({ state, account }) =>
    lessonsOf(state, account).map((one) => activityOf(state, one)),
  ),
  route('GET', { path: '/user/lesson-activity/featuredDate' }, ({ state, account }) =>
    lessonsBy(state, account, ({ featuredDate }) => String(featuredDate ?? '')),
  ),
  route('GET', { path: '/user/lesson-activity/mostViewed' }, ({ state, account }) =>
    lessonsBy(state, account, (one) => one.metrics?.view ?? 0),
  ),
  route('GET', { path: '/user/lesson-activity/topRated' }, ({ state, account }) =>
    lessonsBy(state, account, (one) => ratingOf(state, one).score),
  ),
];
