import { saysTheSame } from '../common/merge';
import { produce } from '../common/produce';
import type { RequestFactory } from '../requests/endpoint';
import { type DataArgument, type RequestThunk, requestThunk } from '../requests/request';
import type { RequestBody, RequestType } from '../state/actions';
import type { Thunk } from '../state/store';
import { editsAfter, type Saved, type Waiting, waitingAfter } from './afterSave';
import type { ConsoleState } from './state';
import { takeTurn } from './turns';

/** The record as the console's state has it. */
export interface LocalCopy<T extends object> {
  /** Nothing while it is as a fetch has brought it. */
  readonly select: (state: ConsoleState) => T | undefined;
  readonly store: (copy: T) => Thunk<unknown>;
  /** Hears that the state has the answer to a save, which is no fetch. */
  readonly onAnswer?: (state: ConsoleState) => void;
  /** What is saved, when the state has it only after the save has begun. */
  readonly coming?: T;
}

/** Sends all of a record, for the server to store in place of what it had. */
export interface Save<K extends RequestType, T extends object, Copy extends object = T> {
  /** As its author has it. */
  readonly record: T;
  /** What the save changes besides, such as the status. */
  readonly changes?: Partial<T>;
  /** What is to be stored of it, with the ids that new parts have on this device. */
  readonly contentOf?: (record: T) => T;
  readonly endpointOf: (content: T) => RequestFactory<RequestBody<K>>;
  /** A later save does not do all that this one does. */
  readonly isNeeded?: boolean;
  /** No answer has come: the server may have stored it all the same. */
  readonly onLost?: (save: Saved) => void;
  readonly copy?: LocalCopy<Copy>;
}

/**
 * Saves a record after the earlier saves of it. What its author writes until the answer comes survives that answer, in the
 * console's state and in the saves that wait.
 */
export const saveThunk =
  <K extends RequestType, T extends object, Copy extends object = T>(
    { record, changes, contentOf = (all) => all, endpointOf, isNeeded, onLost, copy }: Save<K, T, Copy>,
    type: K,
    ...data: DataArgument<K>
  ): RequestThunk<K> =>
  (dispatch, getState) => {
    let waiting: Waiting<T, Copy> = {
      author: record,
      record,
      copy: copy?.coming ?? copy?.select(getState()),
    };
    let sent: T | undefined;
    const written = () => produce(waiting.record, (draft) => void Object.assign(draft, changes));
    const saved = (answer?: unknown): Saved => ({ ...waiting, sent: sent ?? written(), answer });

    const keepEdits =
      ({ select, store, onAnswer }: LocalCopy<Copy>) =>
      (tell: () => void, answer: unknown) => {
        const now = select(getState());
        tell();
        onAnswer?.(getState());
        if (!now || saysTheSame(now, waiting.copy)) return;
        // A save that was left out has the answer of the one after it, which is told next.
        dispatch(store(sent ? editsAfter(now, saved(answer)) : now));
      };

    const factory: RequestFactory<RequestBody<K>> = (apiUrl, context) => {
      const requestOf = (content: T) => endpointOf(content)(apiUrl, context);
      return {
        ...requestOf(contentOf(written())),
        sentBy: (request, send) =>
          new Promise((settle) => {
            takeTurn(request, {
              isNeeded,
              settle,
              saved,
              send: async () => {
                sent = contentOf(written());
                const result = await send({ ...request, body: requestOf(sent).body });
                if (!result.response) onLost?.(saved());
                return result;
              },
              follow: (earlier) => {
                waiting = waitingAfter(waiting, earlier);
              },
            });
          }),
        takenBy: copy && keepEdits(copy),
      };
    };
    return dispatch(requestThunk(factory, type, ...data));
  };
