import {
  catchError,
  concat,
  defer,
  EMPTY,
  ignoreElements,
  iif,
  merge,
  type Observable,
  tap,
  throwError,
} from 'rxjs';
import { addNotification, OWN_NOTICE } from '../context/notices';
import { getCurrentOwnerMemberId, hasLeft } from '../context/organisation';
import { fetchConfig } from '../design/thunks';
import { t } from '../i18n/translate';
import { isRequestError, whatFailed } from '../requests/refusals';
import { WORK_SETTLED } from '../state/appActionTypes';
import { isStored } from '../state/persistence';
import type { RootState } from '../state/rootState';
import type { ById } from '../state/status';
import type { Thunk } from '../state/store';
import type { Waiting } from './queue';
import { ALL_QUEUES } from './queues';
import { type Setbacks, WAY } from './setbacks';

export type Sent = Observable<unknown>;

/** The records of one queue, in the order in which they go. */
interface Line {
  readonly onceStored: boolean;
  readonly records: readonly Waiting[];
}

/** A fault of our own fails when its record's turn comes, and disturbs no other. */
const failing = (error: unknown) => (): Sent => throwError(() => error);

/** All that waits. */
const lineUp = (state: RootState): readonly Line[] =>
  ALL_QUEUES.map(({ onceStored, waiting }, i) => {
    try {
      return { onceStored, records: waiting(state) };
    } catch (error) {
      return { onceStored, records: [{ key: `${i}`, record: null, send: failing(error) }] };
    }
  });

/** For which organisation each waiting record was made. */
export function getOrganisationsOfWork(state: RootState): ById<string> {
  const known = state.appContext.organisationsOfWork ?? {};
  const current = getCurrentOwnerMemberId(state);
  const entries = lineUp(state)
    .flatMap(({ records }) => records)
    .map(({ key }) => [key, known[key] ?? current]);
  return Object.fromEntries(entries.filter(([, organisation]) => organisation));
}

/** Where nothing waits any more, the next thing under the same key may be made for another organisation. */
export const forgetOrganisations = (): Thunk => (dispatch, getState) => {
  const known = Object.keys(getState().appContext.organisationsOfWork ?? {});
  const waiting = getOrganisationsOfWork(getState());
  const keys = known.filter((key) => !Object.hasOwn(waiting, key));
  if (keys.length > 0) dispatch({ type: WORK_SETTLED, keys });
};

const tellOfLoss = (): Thunk =>
  addNotification({
    ...OWN_NOTICE,
    title: t('global-user:leftOrganisation.title'),
    text: t('global-user:leftOrganisation.text'),
  });

/**
 * An organisation refuses the work of whoever has left it: that is told and dropped. What is refused for another reason
 * stays.
 */
const judge =
  (refused: readonly Waiting[]): Thunk<Observable<never>> =>
  (dispatch, getState) => {
    const dropLost = defer(() => {
      const { organisationsOfWork = {} } = getState().appContext;
      const isLost = ({ key }: Waiting) =>
        key in organisationsOfWork && hasLeft(getState(), organisationsOfWork[key]);
      const isMissed = refused.filter(isLost).map(({ drop }) => !!drop && dispatch(drop));
      if (isMissed.includes(true)) dispatch(tellOfLoss());
      return EMPTY;
    });
    if (refused.length === 0) return EMPTY;
    // Whoever belongs to one organisation only could not go on without it.
    const mayHaveLeft = (getState().appContext.allConfigs?.length ?? 0) > 1;
    const ask = mayHaveLeft
      ? dispatch(fetchConfig()).pipe(
          ignoreElements(),
          catchError(() => EMPTY),
        )
      : EMPTY;
    return concat(ask, dropLost);
  };

/** Leaves out what is still to pause, with all that waits for it, and puts last what has failed before. */
function choose({ onceStored, records }: Line, setbacks: Setbacks): Line {
  const pausing = new Set<string>();
  const due = records.filter(({ key, record }) => {
    if (setbacks.isPausing(key, record)) pausing.add(key);
    return !pausing.has(key);
  });
  return { onceStored, records: onceStored ? due : due.sort(setbacks.latestLast) };
}

/** A record whose request is prepared. */
interface Prepared extends Waiting {
  readonly sent: Sent;
}

interface Load extends Line {
  readonly records: readonly Prepared[];
}

const prepare =
  ({ onceStored, records }: Line): Thunk<Load> =>
  (dispatch) => {
    const attempt = (send: Waiting['send']): Sent => {
      try {
        return dispatch(send);
      } catch (error) {
        return failing(error)();
      }
    };
    return { onceStored, records: records.map((record) => ({ ...record, sent: attempt(record.send) })) };
  };

/** After so many in a row it is not the records that are to blame. */
const MOST_FAULTS = 2;

interface Course {
  readonly isStopped: () => boolean;
  readonly setbacks: Setbacks;
  readonly note: (error: unknown) => void;
  /** What the server has judged and will not take. */
  readonly refused: Waiting[];
  /** Whether the server can be reached, once it is known. */
  way?: 'open' | 'cut';
}

/** Sends one record after the other, until the server doesn't take any or the pass is stopped. */
function sendInOrder({ onceStored, records }: Load, course: Course): Sent {
  const { setbacks } = course;
  const failed = new Set<string>();
  let faults = 0;
  // Once one has had to wait for the disk, none behind it may overtake.
  let mayGo = true;
  const waits = (key: string) => {
    mayGo &&= !onceStored || isStored();
    // Changes under one key only make sense in their order: those after one that failed wait with it.
    return course.isStopped() || !mayGo || faults >= MOST_FAULTS || failed.has(key);
  };
  const answered = () => {
    course.way = 'open';
    faults = 0;
  };
  const attempts = records.map((each) => {
    const { key, record, sent } = each;
    const arrive = () => {
      answered();
      setbacks.forget(key);
    };
    const fail = (error: unknown) => {
      const fault = isRequestError(error) ? whatFailed(error) : 'record';
      if (fault === 'record') answered();
      else faults += fault === 'server' ? 1 : MOST_FAULTS;
      course.way ??= 'cut';
      failed.add(key);
      setbacks.add(key, record, fault !== 'way');
      course.note(error);
      // A page of the network's own may answer with success.
      if (fault === 'record' && isRequestError(error) && (error.status ?? 0) >= 400)
        course.refused.push(each);
      return EMPTY;
    };
    return iif(() => waits(key), EMPTY, sent.pipe(tap(arrive), catchError(fail)));
  });
  return concat(...attempts);
}

/** Prepares the sending of all that waits, queue by queue; nothing goes out before someone subscribes. */
export const getSynchronisationActions = (): Thunk<readonly (readonly Sent[])[]> => (dispatch, getState) =>
  lineUp(getState()).map((line) => dispatch(prepare(line)).records.map(({ sent }) => sent));

/** Sends the queues side by side; but if nothing got through the last time, one of them goes ahead. */
function sendAll(loads: readonly Load[], course: Course): Sent {
  const send = (load: Load) => sendInOrder(load, course);
  const { setbacks } = course;
  if (!setbacks.has(WAY)) return merge(...loads.map(send));
  const [first, ...others] = [...loads].sort((one, other) =>
    setbacks.latestLast(one.records[0], other.records[0]),
  );
  return concat(
    send(first),
    defer(() => (course.way === 'cut' ? EMPTY : merge(...others.map(send)))),
  );
}

/**
 * Prepares the sending of what may go out now; gives nothing when all that waits is pausing. Nobody tries a server that
 * can't be reached as long as nothing has changed.
 */
export const sendWaiting =
  ({ isStopped, setbacks, note }: Omit<Course, 'way' | 'refused'>): Thunk<Sent | undefined> =>
  (dispatch, getState) => {
    const state = getState();
    const lines = lineUp(state).filter(({ records }) => records.length > 0);
    const waiting = lines.flatMap(({ records }) => records.map(({ record }) => record));
    // Until renewed terms are accepted, the server takes nothing either.
    const situation = [state.userProfile.acceptedTosVersion, waiting];
    if (setbacks.isPausing(WAY, situation)) return undefined;
    const due = lines.map((line) => choose(line, setbacks)).filter(({ records }) => records.length > 0);
    if (due.length === 0) return undefined;
    const loads = due.map((line) => dispatch(prepare(line)));
    const course: Course = { isStopped, setbacks, note, refused: [] };
    const conclude = () => {
      if (course.way === 'open') setbacks.forget(WAY);
      if (course.way === 'cut') setbacks.add(WAY, situation);
    };
    return concat(
      defer(() => sendAll(loads, course)).pipe(tap({ complete: conclude })),
      defer(() => dispatch(judge(course.refused))),
    );
  };
