import { extensionOfType } from '@meridane/platform/mediaTypes';
import type { ImageList } from '../common/images';
import { compareText } from '../common/order';
import type { MemberConfigRecord } from '../design/records';
import { type PageType, pageTypeOf, type SeriesField } from '../lessons/content/pageTypes';
import { orderChapters } from '../lessons/content/storedForm';
import { getVideoAssetFromTimelinePart, getVideoTimeline } from '../lessons/content/video';
import type {
  ChapterRecord,
  ContentPageRecord,
  LessonRecord,
  PageVideo,
  StoredChapters,
} from '../lessons/records';
import type { AnswerContents, QuizRecord } from '../quizzes/records';
import type { TrackRecord } from '../tracks/records';
import type { MaybePerson } from '../users/person';
import { getUserProfilePicture } from '../users/pictures';
import type { QueuedDownload } from './records';

// Thousands of pages are looked through at once: each file is handed on as it is found, without lists in between.

type Found = (fileUrl: string | null | undefined, fileExtension: string) => void;

type Use = Pick<QueuedDownload, 'ids' | 'priority'>;

/** Some records carry the picture itself in place of its address: there is nothing to download. */
const isWebAddress = (url: string | null | undefined): url is string => !!url && /^https?:\/\//i.test(url);

/** The downloads that these records want, each with the same use. */
function collect<T>(
  records: readonly T[] | null | undefined,
  usedFor: (record: T) => Use,
  look: (record: T, found: Found) => void,
): readonly QueuedDownload[] {
  const downloads: QueuedDownload[] = [];
  for (const record of records ?? []) {
    try {
      const use = usedFor(record);
      look(record, (fileUrl, fileExtension) => {
        if (isWebAddress(fileUrl)) downloads.push({ fileUrl, fileExtension, ...use });
      });
    } catch {
      // A record of another shape costs the rest of its own downloads: those files are shown from the network.
    }
  }
  return downloads;
}

/** The sizes that the app shows. */
function inImages(images: ImageList | undefined, found: Found): void {
  for (const { type, url, mimetype } of images ?? []) {
    if (type === 'site' || type === 'mobile') found(url, extensionOfType(mimetype) ?? 'jpg');
  }
}

/** Only a file can be downloaded; other entries name a film at its host. */
function inPlayer(
  entries: readonly { readonly type?: string; readonly value?: string }[] | undefined,
  fileExtension: string,
  found: Found,
): void {
  const first = entries?.[0];
  if (first?.type === 'generic') found(first.value, fileExtension);
}

/** A video without an address of its own is made of parts. */
function inParts(video: PageVideo | undefined, found: Found): void {
  if (video?.value) return;
  for (const part of getVideoTimeline(video) ?? [])
    found(getVideoAssetFromTimelinePart(video, part)?.url, EXTENSIONS.video);
}

/** A picture of any name, or a link without a name or named "audio"; then its address, without a title after it. */
const MEDIA_IN_TEXT = /(?:!\[([^\]]*)\]|\[(|audio)\])\(([^)]*?)(?:\s+"[^")]*")?\)/g;

/** A sound stands in a text as a picture whose name begins with "audio". */
function inText(text: string | null | undefined, found: Found): void {
  if (!text?.includes('](')) return;
  for (const [, picture, link, target] of text.matchAll(MEDIA_IN_TEXT)) {
    found(target, (picture ?? link).startsWith('audio') ? 'mp3' : 'jpg');
  }
}

const EXTENSIONS: { readonly [Field in NonNullable<PageType['plays']>]: string } = {
  video: 'mp4',
  audio: 'mp3',
};

const IN_SERIES: { readonly [Field in SeriesField]: (page: ContentPageRecord, found: Found) => void } = {
  flashCards({ flashCards }, found) {
    for (const { frontContent, backContent } of flashCards ?? []) {
      inImages(frontContent?.images, found);
      inImages(backContent?.images, found);
      inText(frontContent?.text, found);
      inText(backContent?.text, found);
    }
  },
  slideshow({ slideshow }, found) {
    for (const { icons } of slideshow ?? []) inImages(icons, found);
  },
};
const seriesSearches = Object.values(IN_SERIES);

function inPage(page: ContentPageRecord, found: Found): void {
  inImages(page.icons, found);
  inText(page.content, found);
  const { plays } = pageTypeOf(page);
  if (plays) inPlayer(page[plays], EXTENSIONS[plays], found);
  if (plays === 'video') inParts(page.video?.[0], found);
  for (const search of seriesSearches) search(page, found);
}

function inChapter(chapter: ChapterRecord, found: Found): void {
  inImages(chapter.iconsPreview, found);
  inPage(chapter, found);
  for (const page of chapter.contentPages ?? []) inPage(page, found);
}

/** What has pictures among that with which a question is answered. */
const PICTURED: {
  readonly [Field in keyof AnswerContents]-?: (
    contents: AnswerContents,
  ) => readonly { readonly icons?: ImageList }[] | undefined;
} = {
  choices: ({ choices }) => choices,
  swipeCards: ({ swipeCards }) => swipeCards?.cards,
  gapFill: () => undefined,
};
const picturedIn = Object.values(PICTURED);

function inQuiz(quiz: QuizRecord | undefined, found: Found): void {
  for (const question of quiz?.questions ?? []) {
    inImages(question.icons, found);
    inText(question.title, found);
    inText(question.explanation, found);
    for (const pictured of picturedIn)
      for (const { icons } of pictured(question) ?? []) inImages(icons, found);
  }
}

function inQuizzes({ entryQuizz, quizz }: ChapterRecord, found: Found): void {
  inQuiz(entryQuizz, found);
  inQuiz(quizz, found);
}

function inLesson({ icons, images, chapters }: LessonRecord, found: Found): void {
  inImages(icons, found);
  inImages(images, found);
  for (const chapter of orderChapters(chapters)) {
    inChapter(chapter, found);
    inQuizzes(chapter, found);
  }
}

const ownedBy = ({ _id }: { readonly _id: string }): Use => ({ ids: [_id] });
const neededBy = ({ _id }: { readonly _id: string }): Use => ({ priority: true, ids: [_id] });

export const getFilesToDownloadInSingleLesson = (
  lesson: LessonRecord,
  { priority }: Pick<Use, 'priority'> = {},
): readonly QueuedDownload[] => collect([lesson], ({ _id }) => ({ priority, ids: [_id] }), inLesson);

const lastUpdateOf = ({ lastUpdate }: LessonRecord): string => lastUpdate ?? '1970-01-01T01:00:00+00:00';

/** The lessons that have not changed for the longest time come first. */
export function inDownloadOrder(lessons: readonly LessonRecord[] | undefined): readonly LessonRecord[] {
  const dated = (lessons ?? []).map((lesson) => ({ lesson, date: lastUpdateOf(lesson) }));
  dated.sort((a, b) => compareText(a.date, b.date));
  return dated.map(({ lesson }) => lesson);
}

export const getFilesToDownloadInLessons = (
  lessons: readonly LessonRecord[] | undefined,
): readonly QueuedDownload[] => collect(inDownloadOrder(lessons), ownedBy, inLesson);

/** Packages are not queued with the other files of a lesson: they come when they are opened. */
export const getPackagesInLessons = (lessons: readonly LessonRecord[]): readonly QueuedDownload[] =>
  collect(lessons, ownedBy, ({ chapters }, found) => {
    for (const chapter of chapters ?? [])
      for (const { scormContent } of [chapter, ...(chapter.contentPages ?? [])])
        found(scormContent?.url, 'zip');
  });

interface ChaptersOfLesson {
  readonly lessonId: string;
  readonly chapters: StoredChapters | undefined;
}

export const getFilesToDownloadInLessonChapters = ({
  lessonId,
  chapters,
}: ChaptersOfLesson): readonly QueuedDownload[] => {
  const use = ownedBy({ _id: lessonId });
  return collect(orderChapters(chapters), () => use, inChapter);
};

/** What the questions of a lesson show and play. */
export const getFilesInQuestions = (chapters: StoredChapters): readonly QueuedDownload[] =>
  collect(orderChapters(chapters), () => ({ ids: [] }), inQuizzes);

export const getFilesToDownloadInTracks = (
  tracks: readonly TrackRecord[] | undefined,
): readonly QueuedDownload[] => collect(tracks, neededBy, ({ icons }, found) => inImages(icons, found));

export const getFilesToDownloadInConfigs = (
  configs: readonly MemberConfigRecord[] | undefined,
): readonly QueuedDownload[] =>
  collect(configs, neededBy, ({ design }, found) => {
    inImages(design?.companyLogo, found);
    found(design?.backgroundImageUrl, 'jpg');
  });

export const getFilesToDownloadInUserProfile = (profile: MaybePerson): readonly QueuedDownload[] =>
  profile?._id
    ? collect([{ _id: profile._id }], neededBy, (_, found) => found(getUserProfilePicture(profile), 'jpg'))
    : [];
