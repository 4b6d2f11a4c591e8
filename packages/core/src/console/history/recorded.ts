import { reportException } from '@meridane/platform/crashReporting';
import type { LessonRecord } from '../../lessons/records';
import { getCurrentState } from '../../state/store';
import { selectLessons } from '../lessons/selectors';
import type { ConsoleState } from '../state';
import { type DiffPatch, diff, patch } from './difference';
import type { HistoryEntry, LessonChange } from './endpoints';

/** A change that does not fit is reported, and costs only itself. */
export const withChanges = (
  lesson: LessonRecord,
  changes: readonly Pick<LessonChange, 'diffPatch'>[],
): LessonRecord =>
  changes.reduce((soFar, { diffPatch }) => {
    try {
      return patch(soFar, diffPatch);
    } catch (error) {
      reportException(error);
      return soFar;
    }
  }, lesson);

export interface Edits {
  readonly from: LessonRecord;
  readonly to: LessonRecord;
  readonly diffPatch: DiffPatch;
}

interface Recorded {
  /** To this version the server's history leads from the saved one. */
  readonly head: LessonRecord;
  /** What the author has made of it since. */
  readonly edited?: LessonRecord;
  /** An entry that the history may have: its answer has not come. */
  readonly sent?: Edits;
}

type ByLesson = Map<string, Recorded>;

/** By author. The state has room for one baseline only, which may be another lesson's. */
const authors = new Map<unknown, ByLesson>();

/** Whoever logs in next must neither see nor send what this author has not sent yet. */
function recordedLessons({ userProfile }: ConsoleState = getCurrentState()): ByLesson {
  const author = userProfile._id;
  const lessons: ByLesson = authors.get(author) ?? new Map();
  authors.set(author, lessons);
  return lessons;
}

/** To be told of an edit before the state is. Gives what the lesson's next entry starts from. */
export function noteEdit(state: ConsoleState, edited: LessonRecord): LessonRecord | undefined {
  const lessons = recordedLessons(state);
  if (!state.memberLesson?.lastSyncVersion) {
    // The console has dropped its baseline. What the server has not heard of stays.
    for (const [id, each] of lessons) if (!each.edited) lessons.delete(id);
  }
  const known = lessons.get(edited._id);
  // Entries are applied to the saved version, in which the server's ids have replaced the local ones.
  if (known && known.head.version === edited.version) {
    lessons.set(edited._id, { ...known, edited });
    return known.head;
  }
  const head = selectLessons(state)[edited._id];
  if (head) lessons.set(edited._id, { head, edited });
  return head;
}

/** A save of which nobody had heard has given the lesson a new version, with a history of its own. */
export const noteVersion = (head: LessonRecord, edited: LessonRecord): void =>
  void recordedLessons().set(head._id, { head, edited });

/** The next entry, with all that the author has edited since the last one that the history has. */
export function takeEdits(id: string): Edits | undefined {
  const lessons = recordedLessons();
  const known = lessons.get(id);
  if (!known?.edited) return undefined;
  const sent = { from: known.head, to: known.edited, diffPatch: diff(known.head, known.edited) };
  lessons.set(id, { ...known, sent });
  return sent;
}

/** An entry that has been sent, and may be in the history without anybody having said so. */
export const entryInDoubt = (id: string): Edits | undefined => recordedLessons().get(id)?.sent;

/** The history has this entry. Meanwhile it may have been read anew, with what other editors have changed. */
export function noteEntry(entry: Edits): void {
  const lessons = recordedLessons();
  const { from, to } = entry;
  const known = lessons.get(to._id);
  if (known?.sent !== entry) return;
  const head = known.head === from ? to : withChanges(known.head, [entry]);
  lessons.set(to._id, { head, edited: known.edited === to ? undefined : known.edited });
}

/** Tells from the history itself whether it has the last entry. */
export function noteHistory(id: string, entries: readonly HistoryEntry[]): void {
  const sent = entryInDoubt(id);
  if (sent && entries.some(({ changes }) => changes?.diffPatch?.id === sent.diffPatch.id)) noteEntry(sent);
}

/** The lesson as its history has just rebuilt it, with what the author has edited since the last entry. */
export function withUnsentEdits(rebuilt: LessonRecord, entries: readonly HistoryEntry[]): LessonRecord {
  const lessons = recordedLessons();
  noteHistory(rebuilt._id, entries);
  const known = lessons.get(rebuilt._id);
  const unsent = known?.head.version === rebuilt.version ? known : undefined;
  const edited = unsent?.edited && withChanges(rebuilt, [{ diffPatch: diff(unsent.head, unsent.edited) }]);
  lessons.set(rebuilt._id, { ...unsent, head: rebuilt, edited });
  return edited ?? rebuilt;
}
