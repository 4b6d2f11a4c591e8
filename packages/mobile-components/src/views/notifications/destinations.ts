import { lessonFromBattle, selectBattles } from '@meridane/core/battles/selectors';
import { fetchBattle } from '@meridane/core/battles/thunks';
import { compareText } from '@meridane/core/common/order';
import { getLessonFromId } from '@meridane/core/lessons/selectors';
import { fetchAllPrivateLessons, fetchLesson } from '@meridane/core/lessons/thunks';
import type { NotificationRecord } from '@meridane/core/notifications/records';
import { fetchUserNotifications } from '@meridane/core/notifications/thunks';
import { PORTALS, showPortal } from '@meridane/core/portals/portals';
import { saveMergeToken } from '@meridane/core/session/actions';
import type { RootState } from '@meridane/core/state/rootState';
import type { Thunk } from '@meridane/core/state/store';
import { selectTrack } from '@meridane/core/tracks/selectors';
import { fetchTrack } from '@meridane/core/tracks/thunks';
import { isInValidMergeProcess } from '@meridane/core/users/account';
import { fetchUser } from '@meridane/core/users/thunks';
import { catchError, EMPTY, map, mergeMap, type Observable, of, throwError } from 'rxjs';
import { goToFlux, goToRankings, goToStartLesson, goToTrack } from '../../navigation/actions';
import { goToLesson, goToLessonFinishSimple } from '../../navigation/lessonActions';
import { findMemorize } from '../../navigation/practiceActions';

/**
 * Looks for what a notification is about. The stream gives the action that opens it, and nothing when nothing would
 * open.
 * Each step follows an answer, never the end of a request: that also comes when the session is over.
 */
export type Lookup = Thunk<Observable<Thunk>>;

const nowhere: Lookup = () => EMPTY;

const atOnce =
  (open: Thunk): Lookup =>
  () =>
    of(open);

/** Takes a record from the store, and asks the server only when it is not there. */
const recordLookup =
  <R>(
    select: (state: RootState, id: string) => R | undefined,
    fetchRecord: (id: string) => Thunk<Observable<unknown>>,
    open: (record: R) => Thunk,
  ) =>
  (id: string | undefined): Lookup =>
  (dispatch, getState) => {
    if (!id) return EMPTY;
    const openStored = () => {
      const record = select(getState(), id);
      return record ? of(open(record)) : EMPTY;
    };
    return select(getState(), id) ? openStored() : dispatch(fetchRecord(id)).pipe(mergeMap(openStored));
  };

const handleLessonNotification = recordLookup(getLessonFromId, fetchLesson, goToStartLesson);
const handleTrackNotification = recordLookup(selectTrack, fetchTrack, goToTrack);
const handleNotificationFlux = atOnce(goToFlux());
const handleMemorizeNotification = findMemorize();
const handleRankingsNotification = atOnce(goToRankings());

const handleBattleNotification =
  (moment: string | undefined, battleId: string | undefined): Lookup =>
  (dispatch, getState) => {
    if (!battleId || (moment !== 'START' && moment !== 'RESULT')) return EMPTY;
    const open = moment === 'START' ? goToLesson : goToLessonFinishSimple;
    return dispatch(fetchBattle(battleId)).pipe(
      // All lessons take a while: only a battle about one that has not reached the device yet waits for them.
      mergeMap(({ body }) =>
        lessonFromBattle(getState(), body)
          ? of(body)
          : dispatch(fetchAllPrivateLessons()).pipe(map(() => body)),
      ),
      catchError((failure) => {
        const stored = Object.values(selectBattles(getState())).find(
          ({ _id, clientId }) => _id === battleId || clientId === battleId,
        );
        return stored ? of(stored) : throwError(() => failure);
      }),
      mergeMap((battle) => {
        const lesson = lessonFromBattle(getState(), battle);
        return lesson ? of(open(lesson, { selectedBattleId: battle.clientId, lessonId: lesson._id })) : EMPTY;
      }),
    );
  };

const MERGE = 'newLoginAndMerge';

const showMergeAccountModal =
  (token: string): Thunk =>
  (dispatch) => {
    dispatch(saveMergeToken(token));
    dispatch(showPortal(PORTALS.MERGE_ACCOUNT_RECONNECT));
  };

/**
 * Without its token the sign-on would leave the learner's progress behind. The device doesn't store the tokens of
 * notifications, and a push may come without one: then the server is asked, also for that of a single entry.
 */
const mergeLookup =
  (token: string | undefined, entryId?: string): Lookup =>
  (dispatch, getState) => {
    if (!isInValidMergeProcess(getState())) return EMPTY;
    if (token) return of(showMergeAccountModal(token));
    return dispatch(fetchUserNotifications()).pipe(
      mergeMap(({ body }) => {
        const found = body
          .filter(({ _id, destination }) => (entryId ? _id === entryId : destination?.type === MERGE))
          .sort((a, b) => compareText(a.creationDate, b.creationDate))
          .at(-1)?.data?.mergeToken;
        return found ? of(showMergeAccountModal(found)) : EMPTY;
      }),
    );
  };

/** A push is newer than the stored profile, which may not know of the merge yet. */
const handleLoginAndMergeAccount =
  (token: string | undefined): Lookup =>
  (dispatch) =>
    dispatch(fetchUser()).pipe(mergeMap(() => dispatch(mergeLookup(token))));

/** Where a push leads, by its text "category.detail.id". */
export function destinationOfPush(extra: string): Lookup {
  const [category, detail, id] = extra.split('.');
  switch (category) {
    case 'BATTLE':
      return handleBattleNotification(detail, id);
    case 'LESSON':
      return handleLessonNotification(id);
    case 'TRACK':
      return handleTrackNotification(id);
    case 'FLUX':
      return handleNotificationFlux;
    case 'MEMORIZE':
      return handleMemorizeNotification;
    case 'RANKING':
      return handleRankingsNotification;
    case MERGE:
      return handleLoginAndMergeAccount(detail);
    default:
      return nowhere;
  }
}

/** Where a notification of the inbox leads. */
export function destinationOfEntry({ _id, data, destination }: NotificationRecord): Lookup {
  if (data?.battleId) return handleBattleNotification('START', data.battleId);
  switch (destination?.type) {
    case 'lesson':
      return handleLessonNotification(destination.destinationId);
    case 'track':
      return handleTrackNotification(destination.destinationId);
    case 'memorize':
      return handleMemorizeNotification;
    case 'ranking':
      return handleRankingsNotification;
    case MERGE:
      return mergeLookup(data?.mergeToken, _id);
    default:
      return nowhere;
  }
}
