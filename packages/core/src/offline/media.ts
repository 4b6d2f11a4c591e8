import { extensionOfType } from '@meridane/platform/mediaTypes';
import type { MemberConfigRecord } from '../design/records';
import type { ImageList } from '../lang/records';
import {
  type ChapterRecord,
  CONTENT_PAGE_TYPES,
  type ContentPageRecord,
  type FlashCard,
  type LessonRecord,
  type StoredChapters,
} from '../lessons/records';
import { orderChapters } from '../lessons/storedForm';
import type { QuestionRecord, QuizRecord } from '../quizzes/records';
import type { TrackRecord } from '../tracks/records';
import type { MaybePerson } from '../users/person';
import { getUserProfilePicture } from '../users/pictures';
import type { QueuedDownload } from './records';

/** A file that a record shows or plays. */
type Media = Pick<QueuedDownload, 'fileExtension'> & { readonly fileUrl: string | null | undefined };

type Use = Pick<QueuedDownload, 'ids' | 'priority'>;

/** Some records carry the picture itself in place of its address: there is nothing to download. */
const isWebAddress = (url: string | null | undefined): url is string => !!url && /^https?:\/\//i.test(url);

const downloads = (media: readonly Media[], use: Use): readonly QueuedDownload[] =>
  media.flatMap(({ fileUrl, fileExtension }) =>
    isWebAddress(fileUrl) ? [{ fileUrl, fileExtension, ...use }] : [],
  );

/** The sizes that the app shows. */
const ofImages = (images: ImageList | undefined): readonly Media[] =>
  (images ?? [])
    .filter(({ type }) => type === 'site' || type === 'mobile')
    .map(({ url, mimetype }) => ({ fileUrl: url, fileExtension: extensionOfType(mimetype) ?? 'jpg' }));

/** Only a file can be downloaded; other entries name a film at its host. */
const ofPlayer = (
  entries: readonly { readonly type?: string; readonly value?: string }[] | undefined,
  fileExtension: string,
): readonly Media[] =>
  entries?.[0]?.type === 'generic' ? [{ fileUrl: entries[0].value, fileExtension }] : [];

/** Pictures and sounds stand in a text as links without a name, or with the name "audio". */
const ofText = (text: string | undefined): readonly Media[] =>
  Array.from((text ?? '').matchAll(/\[(|audio)\]\(([^)]*)\)/g), ([, name, target]) => ({
    fileUrl: target,
    fileExtension: name === 'audio' ? 'mp3' : 'jpg',
  }));

const ofCard = ({ frontContent, backContent }: FlashCard): readonly Media[] => [
  ...ofImages(frontContent?.images),
  ...ofImages(backContent?.images),
];

const ofPage = (page: ContentPageRecord): readonly Media[] => [
  ...ofImages(page.icons),
  ...ofText(page.content),
  ...(page.type === CONTENT_PAGE_TYPES.VIDEO ? ofPlayer(page.video, 'mp4') : []),
  ...(page.type === CONTENT_PAGE_TYPES.PODCAST ? ofPlayer(page.audio, 'mp3') : []),
  ...(page.flashCards ?? []).flatMap(ofCard),
  ...(page.slideshow ?? []).flatMap(({ icons }) => ofImages(icons)),
];

const ofChapter = (chapter: ChapterRecord): readonly Media[] => [
  ...ofImages(chapter.iconsPreview),
  ...ofPage(chapter),
  ...(chapter.contentPages ?? []).flatMap(ofPage),
];

const ofQuestion = ({ icons, choices, swipeCards }: QuestionRecord): readonly Media[] =>
  [{ icons }, ...(choices ?? []), ...(swipeCards?.cards ?? [])].flatMap((part) => ofImages(part.icons));

const ofQuiz = (quiz: QuizRecord | undefined): readonly Media[] =>
  (quiz?.questions ?? []).flatMap(ofQuestion);

const ofLesson = ({ icons, images, chapters }: LessonRecord): readonly Media[] => [
  ...ofImages(icons),
  ...ofImages(images),
  ...orderChapters(chapters).flatMap((chapter) => [
    ...ofChapter(chapter),
    ...ofQuiz(chapter.entryQuizz),
    ...ofQuiz(chapter.quizz),
  ]),
];

export const getFilesToDownloadInSingleLesson = (
  lesson: LessonRecord,
  { priority }: Pick<Use, 'priority'> = {},
): readonly QueuedDownload[] => downloads(ofLesson(lesson), { priority, ids: [lesson._id] });

const lastUpdateOf = ({ lastUpdate }: LessonRecord): string => lastUpdate ?? '1970-01-01T01:00:00+00:00';

/** The lessons that have not changed for the longest time come first. */
export const getFilesToDownloadInLessons = (
  lessons: readonly LessonRecord[] | undefined,
): readonly QueuedDownload[] =>
  (lessons ?? [])
    .map((lesson) => ({ lesson, date: lastUpdateOf(lesson) }))
    .sort((a, b) => (a.date < b.date ? -1 : Number(a.date > b.date)))
    .flatMap(({ lesson }) => downloads(ofLesson(lesson), { ids: [lesson._id] }));

export const getFilesToDownloadInLessonChapters = ({
  lessonId,
  chapters,
}: {
  readonly lessonId: string;
  readonly chapters: StoredChapters | undefined;
}): readonly QueuedDownload[] => downloads(orderChapters(chapters).flatMap(ofChapter), { ids: [lessonId] });

export const getFilesToDownloadInTracks = (
  tracks: readonly TrackRecord[] | undefined,
): readonly QueuedDownload[] =>
  (tracks ?? []).flatMap(({ _id, icons }) => downloads(ofImages(icons), { priority: true, ids: [_id] }));

export const getFilesToDownloadInConfigs = (
  configs: readonly MemberConfigRecord[] | undefined,
): readonly QueuedDownload[] =>
  (configs ?? []).flatMap(({ _id, design }) =>
    downloads(
      [...ofImages(design?.companyLogo), { fileUrl: design?.backgroundImageUrl, fileExtension: 'jpg' }],
      { priority: true, ids: [_id] },
    ),
  );

export const getFilesToDownloadInUserProfile = (profile: MaybePerson): readonly QueuedDownload[] =>
  profile?._id
    ? downloads([{ fileUrl: getUserProfilePicture(profile), fileExtension: 'jpg' }], {
        priority: true,
        ids: [profile._id],
      })
    : [];
