import { now } from '@meridane/core/common/clock';
import { sumOf } from '@meridane/core/common/sum';
import {
  getFilesToDownloadInConfigs,
  getFilesToDownloadInLessonChapters,
  getFilesToDownloadInLessons,
  getFilesToDownloadInSingleLesson,
  getFilesToDownloadInTracks,
  getFilesToDownloadInUserProfile,
} from '@meridane/core/offline/media';
import type { DownloadedFile, OfflineFileRecord, QueuedDownload } from '@meridane/core/offline/records';
import {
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
  REMOVE_OFFLINE_FILES,
  SAVE_CHAPTERS,
  UPDATE_FILE_PRIORITY,
} from '@meridane/core/state/actionTypes';
import { reject, resolve } from '@meridane/core/state/lifecycle';
import { REHYDRATE_STATE } from '@meridane/core/state/restore';
import { initialOfflineFiles, type OfflineFilesState } from '@meridane/core/state/slices/offlineFiles';
import { sliceReducer } from '../sliceReducer';
import { editable } from './editable';
import { editablePortions } from './editablePortions';

/** The slice while one action changes many of its files. */
const edit = (state: OfflineFilesState) => ({
  files: editable(state.files),
  filesInError: editable(state.filesInError),
  filesToDownload: editablePortions(state.filesToDownload),
  priorityFilesToDownload: editable(state.priorityFilesToDownload),
  cacheSizeUsed: state.cacheSizeUsed,
});
type Draft = ReturnType<typeof edit>;

function changeEach<T>(
  state: OfflineFilesState,
  entries: readonly T[],
  changeOne: (draft: Draft, entry: T) => void,
): OfflineFilesState {
  const draft = edit(state);
  for (const entry of entries) changeOne(draft, entry);
  return {
    files: draft.files.records(),
    filesInError: draft.filesInError.records(),
    filesToDownload: draft.filesToDownload.records(),
    priorityFilesToDownload: draft.priorityFilesToDownload.records(),
    cacheSizeUsed: draft.cacheSizeUsed,
  };
}

const isSame = (one: QueuedDownload | undefined, other: QueuedDownload): boolean =>
  one?.fileExtension === other.fileExtension && one.ids.join() === other.ids.join();

function queueOne(draft: Draft, download: QueuedDownload): void {
  const { fileUrl, ids, priority = false } = download;
  if (draft.filesInError.get(fileUrl)) return;
  const file = draft.files.get(fileUrl);
  if (file) {
    const added = ids.filter((id) => !file.ids.includes(id));
    if (added.length > 0 || file.priority !== priority) {
      draft.files.set(fileUrl, { ...file, priority, ids: [...file.ids, ...added] });
    }
    return;
  }
  if (draft.priorityFilesToDownload.get(fileUrl)) return;
  if (priority) {
    draft.priorityFilesToDownload.set(fileUrl, download);
    draft.filesToDownload.remove(fileUrl);
  } else if (!isSame(draft.filesToDownload.get(fileUrl), download)) {
    draft.filesToDownload.set(fileUrl, download);
  }
}

const queue = (state: OfflineFilesState, downloads: readonly QueuedDownload[]): OfflineFilesState =>
  changeEach(state, downloads, queueOne);

function forget(draft: Draft, { priority, size }: OfflineFileRecord): void {
  if (!priority) draft.cacheSizeUsed = Math.max(0, draft.cacheSizeUsed - size);
}

function storeOne(draft: Draft, download: DownloadedFile): void {
  const { fileUrl, size, localFileName, fileExtension, ids = [] } = download;
  // It may have become more urgent, or less, since the download began.
  const priority = draft.priorityFilesToDownload.get(fileUrl) !== undefined;
  const replaced = draft.files.get(fileUrl);
  if (replaced) forget(draft, replaced);
  if (!priority) draft.cacheSizeUsed += size;
  draft.files.set(fileUrl, { size, localFileName, fileExtension, date: now(), priority, ids });
  draft.filesToDownload.remove(fileUrl);
  draft.priorityFilesToDownload.remove(fileUrl);
}

/** A file that goes is wanted again: it returns into the queue that it came from. */
function removeOne(draft: Draft, fileUrl: string): void {
  const file = draft.files.get(fileUrl);
  if (!file) return;
  const { fileExtension, ids, priority } = file;
  forget(draft, file);
  draft.files.remove(fileUrl);
  if (priority) draft.priorityFilesToDownload.set(fileUrl, { fileUrl, fileExtension, ids, priority });
  else draft.filesToDownload.set(fileUrl, { fileUrl, fileExtension, ids });
}

export const offlineFiles = sliceReducer(initialOfflineFiles, (on) => {
  on(resolve(FETCH_FILES), (state, { payload }) => changeEach(state, payload, storeOne));
  on(resolve(FETCH_FILE), (state, { payload }) => changeEach(state, [payload], storeOne));
  on(reject(FETCH_FILE), (state, { url }) =>
    changeEach(state, [url], (draft) => {
      draft.filesToDownload.remove(url);
      draft.priorityFilesToDownload.remove(url);
      draft.filesInError.set(url, {});
    }),
  );
  on(REMOVE_OFFLINE_FILES, (state, { payload }) => changeEach(state, payload, removeOne));
  on(UPDATE_FILE_PRIORITY, (state, { newPriority, urls }) =>
    changeEach(state, urls, ({ files }, url) => {
      const file = files.get(url);
      if (file && file.priority !== newPriority) files.set(url, { ...file, priority: newPriority });
    }),
  );

  on(QUEUE_LESSONS_MEDIAS, (state, { lessons }) => queue(state, getFilesToDownloadInLessons(lessons)));
  on(resolve(FETCH_ALL_DESIGNS), (state, { payload }) =>
    queue(state, getFilesToDownloadInConfigs(payload.allConfigs)),
  );
  on(resolve(FETCH_TRACKS), (state, { payload }) =>
    queue(state, getFilesToDownloadInTracks(payload.results)),
  );
  on(resolve(FETCH_USER_PROFILE), (state, { payload }) =>
    queue(state, getFilesToDownloadInUserProfile(payload)),
  );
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
    // To complete a lesson takes no priority from what it has.
    return queue(state, priority ? downloads : downloads.filter(({ fileUrl }) => !state.files[fileUrl]));
  });

  on(REHYDRATE_OFFLINE_FILES, (state, { payload }) => {
    // Downloads lie side by side in one folder: a name that leads elsewhere is none of them.
    const rows = payload.filter(({ localFileName }) => !localFileName.includes('/'));
    const files: Record<string, OfflineFileRecord> = {};
    for (const { url, ...file } of rows) files[url] = file;
    return { ...state, files, cacheSizeUsed: sumOf(rows, ({ size }) => size) };
  });
  on(REHYDRATE_STATE, (state, { payload }) =>
    queue(state, [
      ...getFilesToDownloadInUserProfile(payload.userProfile),
      ...getFilesToDownloadInConfigs(Object.values(payload.memberDesign?.allDesigns ?? {})),
      ...getFilesToDownloadInLessons(Object.values(payload.lessonsPrivate?.lessonsPrivate ?? {})),
      ...getFilesToDownloadInTracks(Object.values(payload.tracks?.tracks ?? {})),
    ]),
  );
  on(CLEAN_ALL_OFFLINE_DATA, () => initialOfflineFiles);
});
