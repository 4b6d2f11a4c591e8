/*
 * Keeps account of the files on the device, those still wanted, and the ids of the records that
 * use them. Records are turned into downloads, which queueOne sorts into the right place; results
 * come back through storeOne, SET_FILES_ASIDE or a rejected FETCH_FILE. AWAIT_OFFLINE_FILES starts
 * a wait that REHYDRATE_OFFLINE_FILES ends. In between, actions that concern files leave the state
 * alone, unless they come wrapped in TAKE_IN_FOR_FILES.
 */
import { now, steadyTime } from '@meridane/core/common/clock';
import { recordsWith } from '@meridane/core/common/collection';

import { memo } from '@meridane/core/common/memo';

import {
  getFilesToDownloadInConfigs,
  getFilesToDownloadInLessonChapters,
  getFilesToDownloadInLessons,
  getFilesToDownloadInSingleLesson,
  getFilesToDownloadInTracks,
  getFilesToDownloadInUserProfile,
  getPackagesInLessons,
} from '@meridane/core/offline/media';

import type {
  DownloadedFile,
  OfflineFileRecord,
  OfflineFileRow,
  QueuedDownload,
} from '@meridane/core/offline/records';
import {
  AWAIT_OFFLINE_FILES,
  CHECK_LESSONS_MEDIAS,
  CLEAN_ALL_OFFLINE_DATA,
  DOWNLOAD_LESSON_MEDIAS,
  FETCH_ALL_DESIGNS,
  FETCH_FILE,
  FETCH_FILES,
  FETCH_LESSON_CHAPTERS,
  FETCH_TRACKS,
  FETCH_USER_PROFILE,
  QUEUE_LESSONS_MEDIAS,
  REHYDRATE_OFFLINE_FILES,
  RELEASE_OFFLINE_FILES,
  REMOVE_LESSONS_SHELL,
  REMOVE_OFFLINE_FILES,
  SAVE_CHAPTERS,
  SET_DEVICE_FULL,
  SET_DOWNLOADS_STALLED,
  SET_FILES_ASIDE,
  SHOW_OFFLINE_FILES,
  TAKE_IN_FOR_FILES,
  UPDATE_ALLOWED_MAX_FILE_SIZE,
  UPDATE_FILE_PRIORITY,
} from '@meridane/core/state/actionTypes';
import { reject, resolve } from '@meridane/core/state/lifecycle';
import { REHYDRATE_STATE } from '@meridane/core/state/restore';
import { initialOfflineFiles, type OfflineFilesState } from '@meridane/core/state/slices/offlineFiles';
import type { ById } from '@meridane/core/state/status';
import { change } from '../conventions';
import { type SliceReducer, sliceReducer } from '../sliceReducer';
import { type Editable, editable } from './editable';
import { editablePortions } from './editablePortions';

/** The slice while one action changes many of its files. */
const edit = (state: OfflineFilesState) => ({
  files: editable(state.files),
  filesInError: editable(state.filesInError),
  filesToDownload: editablePortions(state.filesToDownload),
  priorityFilesToDownload: editable(state.priorityFilesToDownload),
  filesToCheck: editable(state.filesToCheck),
  filesSetAside: editable(state.filesSetAside),
  refusals: state.refusals,
  cacheSizeUsed: state.cacheSizeUsed,
});
type Draft = ReturnType<typeof edit>;

/**
 * Runs changeOne over one shared draft, so that a later entry sees what an earlier one did, and
 * builds the records once at the end. The result is listed field by field: a new field of the
 * state has to be added here, and to the draft if entries change it, or it gets lost.
 */
function changeEach<T>(
  state: OfflineFilesState,
  entries: readonly T[],
  changeOne: (draft: Draft, entry: T) => void,
): OfflineFilesState {
  const draft = edit(state);
  for (const entry of entries) changeOne(draft, entry);
  return {
    isAwaited: state.isAwaited,
    filesShown: state.filesShown,
    files: draft.files.records(),
    filesInError: draft.filesInError.records(),
    filesToDownload: draft.filesToDownload.records(),
    priorityFilesToDownload: draft.priorityFilesToDownload.records(),
    filesToCheck: draft.filesToCheck.records(),
    filesSetAside: draft.filesSetAside.records(),
    refusals: draft.refusals,
    isDeviceFull: state.isDeviceFull,
    isStalled: state.isStalled,
    cacheSizeUsed: draft.cacheSizeUsed,
  };
}

/** The same object when it names all these users already. */
function usedBy<T extends { readonly ids: readonly string[] }>(record: T, ids: readonly string[]): T {
  // For a record with ['a'], the ids ['a', 'b'] give a copy with ['a', 'b'], while ['a'] gives
  // back the record itself. queueOne relies on that identity to spare a write.
  const added = ids.filter((id) => !record.ids.includes(id));
  return added.length > 0 ? { ...record, ids: [...record.ids, ...added] } : record;
}

/**
 * Looks for the file in a fixed order: in error, on the device, first in line, set aside, waiting.
 * The first match decides, so a file that was set aside doesn't slip back into the ordinary queue
 * through a request without priority.
 */
function queueOne(draft: Draft, download: QueuedDownload): void {
  const { files, priorityFilesToDownload, filesSetAside, filesToDownload } = draft;
  const { fileUrl, fileExtension, ids, priority = false } = download;
  // Once a fetch was rejected, not even a request with priority queues the address again.
  if (draft.filesInError.get(fileUrl)) return;
  const file = files.get(fileUrl);
  if (file) {
    const used = usedBy(file, ids);
    // The priority is taken over in both directions: a request without it lowers a file that had
    // it.
    if (used !== file || file.priority !== priority) files.set(fileUrl, { ...used, priority });
    return;
  }
  // What is first in line stays there, also when this request has no priority; it only gains
  // users.
  const first = priorityFilesToDownload.get(fileUrl);
  if (first) {
    priorityFilesToDownload.set(fileUrl, usedBy(first, ids));
    return;
  }
  const aside = filesSetAside.get(fileUrl);
  if (aside && !priority) {
    filesSetAside.set(fileUrl, usedBy(aside, ids));
    return;
  }
  const waiting = filesToDownload.get(fileUrl);
  // The users gathered so far are kept: an entry waiting for ['a'] and a download for ['b'] give
  // ['a', 'b'].
  const wanted = usedBy({ ...download, ids: (aside ?? waiting)?.ids ?? ids }, ids);
  if (priority) {
    // Somebody needs it now: it gets another try.
    filesSetAside.remove(fileUrl);
    filesToDownload.remove(fileUrl);
    priorityFilesToDownload.set(fileUrl, wanted);
  } else if (waiting?.fileExtension !== fileExtension || waiting.ids.length !== wanted.ids.length) {
    // Reached when the file isn't waiting yet, has another extension or has gained a user.
    // Otherwise the entry stays untouched.
    filesToDownload.set(fileUrl, wanted);
  }
}

/** Downloads lie side by side in one folder: a name that leads elsewhere is none of them. */
const isDownload = ({ localFileName }: OfflineFileRow): boolean => !localFileName.includes('/');

const queue = (state: OfflineFilesState, downloads: readonly QueuedDownload[]): OfflineFilesState =>
  changeEach(state, downloads, queueOne);

interface ReleaseOptions {
  /** What is on the device and nobody uses stays until it has been deleted. */
  readonly keepsUnused?: boolean;
  /** Of the files to look at; all unless given. */
  readonly urls?: readonly string[];
}

/** Takes from files the users for whom they are no longer meant. Tens of thousands are looked at, few change. */
function release<T extends { readonly ids: readonly string[] }>(
  records: ById<T>,
  changed: Pick<Editable<T>, 'set' | 'remove'>,
  isGone: (id: string, url: string) => boolean,
  { keepsUnused = false, urls = Object.keys(records) }: ReleaseOptions = {},
): void {
  for (const url of urls) {
    const record = records[url];
    if (!record.ids.some((id) => isGone(id, url))) continue;
    const ids = record.ids.filter((id) => !isGone(id, url));
    // Without a, the users ['a', 'b'] become ['b']. From ['a'] nobody is left: the record goes, or
    // stays with empty ids if keepsUnused is set.
    if (ids.length > 0 || keepsUnused) changed.set(url, { ...record, ids });
    else changed.remove(url);
  }
}

/**
 * The one entry is only there to get a draft: release does the looping itself.
 */
const releaseAll = (state: OfflineFilesState, isGone: (id: string) => boolean): OfflineFilesState =>
  changeEach(state, [isGone], (draft) => {
    release(state.files, draft.files, isGone, { keepsUnused: true });
    release(state.filesToCheck, draft.filesToCheck, isGone);
    release(state.priorityFilesToDownload, draft.priorityFilesToDownload, isGone);
    release(state.filesSetAside, draft.filesSetAside, isGone);
    // The ordinary queue is a list of portions, each a record of its own, but the changes all go
    // to one draft.
    for (const portion of state.filesToDownload) release(portion, draft.filesToDownload, isGone);
  });

/** Remembered for as long as these files stay: many records are compared with them one after another. */
const urlsByUser = memo((files: ById<{ readonly ids: readonly string[] }>): ReadonlyMap<string, string[]> => {
  // Turns the records round: x used by a and b, and y used by a, become a with [x, y] and b with
  // [x].
  const urls = new Map<string, string[]>();
  for (const url of Object.keys(files)) {
    for (const id of files[url].ids) {
      const known = urls.get(id);
      if (known) known.push(url);
      else urls.set(id, [url]);
    }
  }
  return urls;
});

/**
 * Queues the files of whole records as they are now. Those that a record no longer names are not its files any more;
 * `others` are named, too, but not queued.
 */
function queueAllOf(
  state: OfflineFilesState,
  records: readonly { readonly _id?: string }[] | undefined,
  downloads: readonly QueuedDownload[],
  others: readonly QueuedDownload[] = [],
): OfflineFilesState {
  // Only the records given here can lose files. Other users of the same file are not judged, since
  // nothing is known of what they name now.
  const owners = new Set(recordsWith('_id', records ?? []).map(({ _id = '' }) => _id));
  const named = new Set<string>();
  // User and address together make the key, as one file may still be named by one record and no
  // longer by another.
  for (const { ids, fileUrl } of [...downloads, ...others])
    for (const id of ids) named.add(`${id} ${fileUrl}`);
  const isUnnamed = (id: string, url: string) => owners.has(id) && !named.has(`${id} ${url}`);
  const usedIn = (files: ById<OfflineFileRecord | QueuedDownload>) =>
    [...owners].flatMap((id) => urlsByUser(files).get(id) ?? []);
  const released = changeEach(state, [isUnnamed], (draft) => {
    // Looks only at the addresses that the owners use, not at the whole record of files.
    release(state.files, draft.files, isUnnamed, { keepsUnused: true, urls: usedIn(state.files) });
    // A file that is to be checked is also among the files on the device, so its users have to go
    // from both.
    release(state.filesToCheck, draft.filesToCheck, isUnnamed, { urls: usedIn(state.filesToCheck) });
  });
  return queue(released, downloads);
}

function forget(draft: Draft, { priority, size }: OfflineFileRecord): void {
  // storeOne adds only the size of files without priority, so one with priority takes nothing off.
  // With 5 in use and a size of 8 the result is 0, not -3.
  if (!priority) draft.cacheSizeUsed = Math.max(0, draft.cacheSizeUsed - size);
}

/**
 * Takes a finished download in among the files. Priority and users are read from the queues as
 * they are now, and only then does the file leave them.
 */
function storeOne(draft: Draft, download: DownloadedFile): void {
  const { fileUrl, size, localFileName, fileExtension, version } = download;
  // It may have become more urgent, or less, since the download began.
  const first = draft.priorityFilesToDownload.get(fileUrl);
  const wanted = first ?? draft.filesToCheck.get(fileUrl) ?? draft.filesSetAside.get(fileUrl);
  // Being first in line is enough for priority. A file to check or set aside has it only if its
  // entry says so.
  const priority = first !== undefined || !!wanted?.priority;
  const replaced = draft.files.get(fileUrl);
  // Joins the users of the download, of the queues and of the file that it replaces, so that those
  // who asked for it while it was on its way are not lost.
  const { ids } = [wanted, draft.filesToDownload.get(fileUrl), replaced].reduce(
    (file, other) => usedBy(file, other?.ids ?? []),
    { ids: download.ids ?? [] },
  );
  // The old size has to go first, or the file would count twice: with 10 in use, replacing 4 by 6
  // gives 12, not 16.
  if (replaced) forget(draft, replaced);
  if (!priority) {
    draft.cacheSizeUsed += size;
    // Another file has found room, so the count of refusals starts anew.
    draft.refusals = 0;
  }
  const file = { size, localFileName, fileExtension, date: now(), priority, ids };
  draft.files.set(fileUrl, version ? { ...file, version } : file);
  leaveQueues(draft, fileUrl);
}

function leaveQueues(draft: Draft, fileUrl: string): void {
  draft.filesToDownload.remove(fileUrl);
  draft.priorityFilesToDownload.remove(fileUrl);
  draft.filesToCheck.remove(fileUrl);
  draft.filesSetAside.remove(fileUrl);
}

/** A file that goes is wanted again: it returns into the queue that it came from. */
function removeOne(draft: Draft, fileUrl: string): void {
  const file = draft.files.get(fileUrl);
  if (!file) return;
  const { fileExtension, ids, priority } = file;
  forget(draft, file);
  draft.files.remove(fileUrl);
  // This has to come before the file is queued again, or it would take out the new entry.
  leaveQueues(draft, fileUrl);
  // Without users nobody wants it back, so it goes for good.
  if (ids.length === 0) return;
  if (priority) draft.priorityFilesToDownload.set(fileUrl, { fileUrl, fileExtension, ids, priority });
  else draft.filesToDownload.set(fileUrl, { fileUrl, fileExtension, ids });
}

/** The cache may have room now for what it had none for. */
function retryRefused(state: OfflineFilesState): OfflineFilesState {
  // Files set aside for another reason than lack of room stay where they are.
  const refused = Object.values(state.filesSetAside).filter(({ needsRoom }) => needsRoom);
  const queued = changeEach(state, refused, (draft, { fileUrl, fileExtension, ids }) => {
    draft.filesSetAside.remove(fileUrl);
    // The new entry leaves out the failures, so the next time it is set aside counts as the first.
    draft.filesToDownload.set(fileUrl, { fileUrl, fileExtension, ids });
  });
  return change(queued, { refusals: 0 });
}

const toCheck = (fileUrl: string, { fileExtension, ids, priority }: OfflineFileRecord): QueuedDownload => ({
  fileUrl,
  fileExtension,
  ids,
  priority,
});

const reduceKnown = sliceReducer(initialOfflineFiles, (on) => {
  on(resolve(FETCH_FILES), (state, { payload }) => changeEach(state, payload, storeOne));
  on(resolve(FETCH_FILE), (state, { payload }) => changeEach(state, [payload], storeOne));
  on(reject(FETCH_FILE), (state, { url }) =>
    changeEach(state, [url], (draft) => {
      leaveQueues(draft, url);
      // The empty object is only a mark: queueOne asks whether there is an entry, not what it
      // holds.
      draft.filesInError.set(url, {});
    }),
  );
  on(SET_FILES_ASIDE, (state, { downloads, needsRoom = false }) =>
    changeEach(state, downloads, (draft, download) => {
      const { fileUrl } = download;
      // Read before leaveQueues, which removes the entry with the count. The first failure gives
      // 1, the next one 2.
      const failures = (draft.filesSetAside.get(fileUrl)?.failures ?? 0) + 1;
      leaveQueues(draft, fileUrl);
      draft.filesSetAside.set(fileUrl, { ...download, failures, triedAt: steadyTime(), needsRoom });
      if (needsRoom) draft.refusals++;
    }),
  );
  on(SET_DEVICE_FULL, (state, { isFull }) => change(state, { isDeviceFull: isFull }));
  on(SET_DOWNLOADS_STALLED, (state, { isStalled }) => change(state, { isStalled }));
  // The removal comes first, since it lowers cacheSizeUsed and so may make the room that the
  // refused files lacked.
  on(REMOVE_OFFLINE_FILES, (state, { payload }) => retryRefused(changeEach(state, payload, removeOne)));
  on(UPDATE_ALLOWED_MAX_FILE_SIZE, retryRefused);
  on(UPDATE_FILE_PRIORITY, (state, { newPriority, urls }) =>
    changeEach(state, urls, ({ files }, url) => {
      const file = files.get(url);
      if (file && file.priority !== newPriority) files.set(url, { ...file, priority: newPriority });
    }),
  );

  // Packages count as named though they are not queued here. Otherwise queueing a lesson would
  // take it off the users of a package that is already on the device.
  on(QUEUE_LESSONS_MEDIAS, (state, { lessons }) =>
    queueAllOf(state, lessons, getFilesToDownloadInLessons(lessons), getPackagesInLessons(lessons)),
  );
  on(REMOVE_LESSONS_SHELL, (state, { deletedIds }) => {
    const gone = new Set(deletedIds);
    // With nothing deleted the state stays the same object.
    return gone.size > 0 ? releaseAll(state, (id) => gone.has(id)) : state;
  });
  on(CHECK_LESSONS_MEDIAS, (state, { lessonIds }) => {
    const changed = new Set(lessonIds);
    const files = Object.entries(state.files).filter(([, { ids }]) => ids.some((id) => changed.has(id)));
    return changeEach(state, files, (draft, [url, file]) => {
      // A date below zero marks the file as one to check. It stays among the files meanwhile, and
      // REHYDRATE_OFFLINE_FILES finds the mark again when the list is read back.
      draft.files.set(url, { ...file, date: -1 });
      draft.filesToCheck.set(url, toCheck(url, file));
    });
  });
  on(resolve(FETCH_ALL_DESIGNS), (state, { payload: { allConfigs } }) =>
    queueAllOf(state, allConfigs, getFilesToDownloadInConfigs(allConfigs)),
  );
  on(resolve(FETCH_TRACKS), (state, { payload: { results } }) =>
    queueAllOf(state, results, getFilesToDownloadInTracks(results)),
  );
  on(resolve(FETCH_USER_PROFILE), (state, { payload }) =>
    queueAllOf(state, [payload], getFilesToDownloadInUserProfile(payload)),
  );
  // Chapters are only a part of the lesson, so their files are added and none is released.
  on(resolve(FETCH_LESSON_CHAPTERS), (state, { payload: { _id, chapters } }) =>
    queue(state, getFilesToDownloadInLessonChapters({ lessonId: _id, chapters })),
  );
  on(SAVE_CHAPTERS, (state, { chapters, withoutFiles }) => {
    if (withoutFiles) return state;
    const lessons = Object.entries(chapters).map(([lessonId, lesson]) => ({ lessonId, chapters: lesson }));
    return queue(state, lessons.flatMap(getFilesToDownloadInLessonChapters));
  });
  on(DOWNLOAD_LESSON_MEDIAS, (state, { lesson, priority = true }) => {
    const downloads = getFilesToDownloadInSingleLesson(lesson, { priority });
    if (priority) return queue(state, downloads);
    // To complete a lesson takes no priority from what it has.
    const asItIs = (download: QueuedDownload) => {
      // queueOne would otherwise carry priority = false over to a file on the device that has
      // priority now.
      const file = state.files[download.fileUrl];
      return file ? { ...download, priority: file.priority } : download;
    };
    return queue(state, downloads.map(asItIs));
  });

  on(REHYDRATE_OFFLINE_FILES, (state, { payload }) => {
    const files: Record<string, OfflineFileRecord> = {};
    const filesToCheck: Record<string, QueuedDownload> = {};
    let cacheSizeUsed = 0;
    // All in one pass, and without copies: there are tens of thousands.
    for (const file of payload) {
      if (!isDownload(file)) continue;
      files[file.url] = file;
      cacheSizeUsed += file.size;
      if (file.date < 0) filesToCheck[file.url] = toCheck(file.url, file);
    }
    // Ends the wait, so that later actions reach the files directly. The full list takes the place
    // of filesShown, while the download queues stay as they are.
    return { ...state, isAwaited: false, filesShown: {}, files, filesToCheck, cacheSizeUsed };
  });
  // Only adds what the restored records want and releases nothing. Missing designs, lessons or
  // tracks count as none.
  on(REHYDRATE_STATE, (state, { payload }) =>
    queue(state, [
      ...getFilesToDownloadInUserProfile(payload.userProfile),
      ...getFilesToDownloadInConfigs(Object.values(payload.memberDesign?.allDesigns ?? {})),
      ...getFilesToDownloadInLessons(Object.values(payload.lessonsPrivate?.lessonsPrivate ?? {})),
      ...getFilesToDownloadInTracks(Object.values(payload.tracks?.tracks ?? {})),
    ]),
  );
  // Everyone is gone: what is on the device stays without users until it is deleted, and the
  // queued downloads go.
  on(RELEASE_OFFLINE_FILES, (state) => releaseAll(state, () => true));
  on(CLEAN_ALL_OFFLINE_DATA, () => initialOfflineFiles);
});

/** Whether what happens changes which files are on the device, or wanted there. The list of them is where that begins. */
export const concernsFiles = (type: string): boolean =>
  type !== REHYDRATE_OFFLINE_FILES && reduceKnown.takes(type);

/** Without the list of files on the device nothing can be told from it: what happens meanwhile is taken in later. */
export const offlineFiles: SliceReducer<OfflineFilesState> = (state = initialOfflineFiles, action) => {
  if (action.type === AWAIT_OFFLINE_FILES) return { ...initialOfflineFiles, isAwaited: true };
  // Stands before the test of isAwaited, so the action inside is reduced even during the wait.
  if (action.type === TAKE_IN_FOR_FILES) return reduceKnown(state, action.action);
  if (action.type === SHOW_OFFLINE_FILES) {
    const found = action.payload.filter(isDownload).map((file) => [file.url, file]);
    // Kept apart from files, which holds the full list only after REHYDRATE_OFFLINE_FILES. Of two
    // entries for one address the later one counts.
    return { ...state, filesShown: { ...state.filesShown, ...Object.fromEntries(found) } };
  }
  // concernsFiles leaves REHYDRATE_OFFLINE_FILES out, so the action that ends the wait isn't held
  // up by it.
  return state.isAwaited && concernsFiles(action.type) ? state : reduceKnown(state, action);
};
