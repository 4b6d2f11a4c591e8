/*
 * Holds the expected shape of the answer for request types whose body is known, and fits arriving
 * answers to it. `inShape` looks up the entry of the type, calls it with the request's data if it
 * is a function, and hands shape and body to `usableOf`. The private lessons go in two steps:
 * their page is fitted on arrival with its records left as they are, and `lessonsInShape` fits the
 * records later, in whatever portions its caller passes. The tables are constant, so neither
 * function depends on earlier calls.
 */
import { ACTIVITY, CONFIRMED_ACTIVITY } from '../activity/shapes';
import { CATEGORY } from '../categories/shapes';
import { type AnyShape, needed, oneOf, type ShapeOf } from '../common/shape';
import { usableOf } from '../common/usable';
import { MEMBER_CONFIG, SUPPORT, TEXT_BY_LOCALE } from '../design/shapes';
import { COMMENT, CONFIRMED_COMMENT, DISCUSSION } from '../discussions/shapes';
import { GROUP } from '../groups/shapes';
import type { LessonRecord } from '../lessons/records';
import { CHAPTERS_OF_LESSON, LESSON, RELATED_LESSONS } from '../lessons/shapes';
import { LIVE_SESSION } from '../liveSessions/shapes';
import { NOTIFICATION } from '../notifications/shapes';
import { BATTLE, CONFIRMED_BATTLE, LESSON_ACTIVITY, RUN } from '../progress/shapes';
import type { LearnerRequests, OriginalData, RequestBody, RequestType } from '../state/actions';
import * as types from '../state/actionTypes';
import { GROUP_STATS, MANAGED_USER_STATS, MANAGED_USERS } from '../team/shapes';
import { TIMELINE_ACTION } from '../timeline/shapes';
import { CONFIRMED_VIEWING, MOODS_OF_TIPS, TIP, VIEWING } from '../tips/shapes';
import { TRACK } from '../tracks/shapes';
import * as users from '../users/shapes';
import { WIDGET_DATA } from '../widgets/shapes';

/** Every request whose answer holds records; of the others nobody reads it. */
type Telling = {
  /**
   * `unknown extends X` holds only when X is `unknown` or `any`. Such request types become `never`
   * here and drop out of the union, so the table below needs no entry for them.
   */
  [K in keyof LearnerRequests]: unknown extends RequestBody<K> ? never : K;
}[keyof LearnerRequests];

/**
 * The envelope of a list that comes in pages; only `results` is marked as needed. The `const` type
 * parameter and `as const` keep words such as 'text' as literal types, without which the result
 * could not be compared with `ShapeOf` in the table.
 */
const page = <const S>(record: S) =>
  ({
    results: needed([record]),
    deleted: ['text'],
    next: 'anything',
    earlier: 'anything',
    asOf: 'number',
  }) as const;

/**
 * For lists that come either bare or in a page: both `[a, b]` and `{ results: [a, b] }` fit.
 * `lengthOf` in `request.ts` reads the same two forms.
 */
const anyList = <const S>(record: S) => oneOf([record], page(record));

const CONFIGS = { allConfigs: needed([MEMBER_CONFIG]), currentConfig: MEMBER_CONFIG } as const;

/**
 * The spread comes first, so a field named below wins over one of the same name in the profile.
 */
const LOGIN_ANSWER = {
  ...users.PROFILE,
  support: SUPPORT,
  tosVersion: 'number',
  tosContent: TEXT_BY_LOCALE,
  tosUrl: TEXT_BY_LOCALE,
  legalMentionsUrl: 'text',
} as const;

/**
 * `NonNullable` because a shape describes only an answer that is there; a null body is dealt with
 * in `inShape`. A function's result is checked just as `AnyShape`, not against the body of its
 * request type.
 */
type Described<K extends RequestType> =
  | ShapeOf<NonNullable<RequestBody<K>>>
  /** Where it depends on what was asked for. */
  | ((asked: OriginalData<K>) => AnyShape);

/** What each request is answered with. */
const ANSWERS: {
  /**
   * The keys are required: a learner request with a known body type doesn't compile until it is
   * described here. The `as` clause takes out the `TRASH_ACTION_` types with a number, which
   * therefore have no entry and pass through `inShape` unchanged.
   */
  readonly [K in Telling as K extends `TRASH_ACTION_${number}` ? never : K]: Described<K>;
} = {
  [types.FETCH_USER_CONFIG]: CONFIGS,
  [types.FETCH_ALL_DESIGNS]: CONFIGS,

  [types.FETCH_TRACK]: TRACK,
  [types.FETCH_TRACKS]: page(TRACK),
  [types.FETCH_CATEGORIES]: {
    ...page(CATEGORY),
    deleted: [oneOf('text', { _id: needed('text'), lastUpdate: 'date' })],
  },
  [types.FETCH_CATEGORY]: CATEGORY,
  [types.FETCH_USER_GROUPS]: page(GROUP),
  [types.FETCH_USER_GROUP]: GROUP,
  [types.FETCH_MANAGED_USER_GROUPS]: anyList(GROUP),
  [types.FETCH_DEMO_GROUPS]: anyList(GROUP),
  [types.FETCH_AVATARS]: page(users.AVATAR),
  [types.FETCH_USER_BADGES]: page(users.BADGE),
  [types.FETCH_USER_BADGE]: users.BADGE,
  [types.FETCH_BADGE_RULES]: anyList(users.BADGE_RULE),
  [types.FETCH_CUSTOM_BADGES]: page(users.CUSTOM_BADGE),
  [types.SEND_MARK_BADGE_AS_READ]: { _id: needed('text') },
  [types.FETCH_LESSON_USERS]: page(users.LESSON_USER),
  [types.FETCH_AUTHORS]: anyList(users.AUTHOR),
  [types.FETCH_SCORES]: [users.GROUP_SCORE],
  [types.FETCH_GROUP_SCORE]: users.GROUP_SCORE,
  [types.FETCH_LESSON_RANKING]: [users.SCOREBOARD_ENTRY],
  [types.FETCH_MANAGED_USERS_GLOBAL_STATS]: [GROUP_STATS],
  [types.FETCH_MANAGED_USERS]: [MANAGED_USERS],
  [types.FETCH_MANAGED_USER_STATS]: MANAGED_USER_STATS,
  [types.FETCH_USER_NOTIFICATIONS]: [NOTIFICATION],

  // These come by the thousand, and get their shape a few at a time.
  [types.FETCH_ALL_PRIVATE_LESSONS]: page('anything'),
  [types.FETCH_ALL_EXTERNAL_PRIVATE_LESSONS]: page(LESSON),
  [types.FETCH_LESSON_CATALOG]: page(LESSON),
  [types.FETCH_LESSONS]: page(LESSON),
  [types.FETCH_CATEGORY_LESSONS]: page(LESSON),
  [types.FETCH_LESSONS_FOR_AUTHOR]: page(LESSON),
  [types.FETCH_LESSON]: LESSON,
  [types.FETCH_LESSON_CHAPTERS]: CHAPTERS_OF_LESSON,
  [types.FETCH_LESSON_RECOMMANDATIONS]: { relatedContent: RELATED_LESSONS },

  [types.FETCH_ACTIVE_LESSONS]: page(RUN),
  [types.FETCH_ACTIVE_LESSONS_HISTORY]: [RUN],
  [types.SEND_UPDATE_ACTIVE_LESSON]: RUN,
  [types.FETCH_LESSONS_ACTIVITY]: [LESSON_ACTIVITY],
  [types.FETCH_LESSON_SESSIONS]: [LIVE_SESSION],
  [types.FETCH_LESSON_SESSION]: LIVE_SESSION,
  [types.FETCH_BATTLES]: page(BATTLE),
  [types.FETCH_BATTLE]: BATTLE,
  // A function although it ignores what was asked: as a plain value the shape would have to match
  // `ShapeOf` of the whole body type, while a function may return any shape. The other
  // `CONFIRMED_` entries do the same.
  [types.SEND_CREATE_BATTLE]: () => CONFIRMED_BATTLE,
  [types.SEND_UPDATE_BATTLE]: () => CONFIRMED_BATTLE,

  [types.LOGIN]: LOGIN_ANSWER,
  [types.CREATE_USER]: LOGIN_ANSWER,
  [types.FACEBOOK_LOGIN]: users.PROFILE,
  [types.FETCH_USER_PROFILE]: users.PROFILE,
  [types.GET_UPLOAD_PROFILE_PICTURE]: { signedRequest: needed('text'), url: needed('text') },

  [types.FETCH_USER_DISCUSSIONS]: [DISCUSSION],
  [types.FETCH_USER_DISCUSSIONS_FOR_LESSON]: [DISCUSSION],
  [types.FETCH_DISCUSSION_COMMENTS]: [{ _id: needed('text'), comments: [COMMENT] }],
  [types.SEND_CREATE_DISCUSSION]: DISCUSSION,
  [types.SEND_POST_NEW_COMMENT_IN_DISCUTION]: () => CONFIRMED_COMMENT,
  [types.SEND_CREATE_LESSON_SUGGESTION]: 'anything',
  [types.FETCH_NEW_TIMELINE_ACTIONS]: [TIMELINE_ACTION],
  [types.FETCH_OLD_TIMELINE_ACTIONS]: [TIMELINE_ACTION],
  [types.FETCH_TIMELINE_RULES]: [{ _id: needed('text') }],
  // One request type serves all widgets, so the name in the request's data picks the shape. The
  // data passed to `inShape` must therefore be that of the very request being answered.
  [types.FETCH_APP_WIDGET_DATA]: ({ widgetName }) => WIDGET_DATA[widgetName],

  [types.FETCH_TIPS]: [TIP],
  [types.FETCH_TIP]: TIP,
  [types.FETCH_EDIT_TIPS]: [TIP],
  [types.CREATE_OR_UPDATE_TIP]: TIP,
  // The upload has a state of its own for an answer without an address.
  [types.GET_SIGNED_REQUEST_URL]: 'anything',
  [types.FETCH_TIPS_ACTIVE]: [VIEWING],
  [types.SEND_CREATE_TIPS_ACTIVE]: () => CONFIRMED_VIEWING,
  [types.FETCH_USER_TIPS_METRICS]: MOODS_OF_TIPS,

  [types.SYNCHRONIZE_USER_ACTIVITIES]: () => CONFIRMED_ACTIVITY,
  [types.FETCH_USER_ACTIVITIES]: [{ activities: [ACTIVITY] }],
  [types.ACTIVITY_SYNCED_ON_SERVER]: () => CONFIRMED_ACTIVITY,
};

/** What no learner asks for isn't described. */
const ALL_ANSWERS: { readonly [K in RequestType]?: Described<K> } = ANSWERS;

/** Nothing is known, so nothing changes. */
const MAY_BE_NULL: ReadonlySet<RequestType> = new Set([types.FETCH_LESSONS_ACTIVITY]);

/**
 * The answer with its records as the app knows them: from here on nobody has to ask what a field holds. Nothing, when
 * the whole answer is of another kind.
 */
export function inShape<K extends RequestType>(
  type: K,
  body: RequestBody<K>,
  asked: OriginalData<K>,
): RequestBody<K> | undefined {
  // Read through the wider table, where an entry may be absent: `type` can be any request type,
  // also one that `ANSWERS` leaves out.
  const described = ALL_ANSWERS[type];
  const shape = typeof described === 'function' ? described(asked) : described;
  // Without a shape the body goes on as it came. The null test must stand before `usableOf`, so
  // that null is returned as null for the types listed above and isn't treated as a body to be
  // fitted; for other types null goes to `usableOf` like any other body.
  if (!shape || (body === null && MAY_BE_NULL.has(type))) return body;
  return usableOf(type, shape, body);
}

/** The lessons of a part of the learner's list. */
export const lessonsInShape = (lessons: readonly LessonRecord[]): readonly LessonRecord[] =>
  usableOf(types.FETCH_ALL_PRIVATE_LESSONS, [LESSON], lessons) ?? [];
