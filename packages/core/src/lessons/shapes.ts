import { CATEGORY } from '../categories/shapes';
import { IMAGES } from '../common/imageShapes';
import { needed, oneOf, type ShapeOf, translated } from '../common/shape';
import { QUIZ } from '../quizzes/shapes';
import type { LessonChapters } from '../state/actions/lessons';
import { PAGE } from './content/shapes';
import type { ChapterRecord, LessonCondition, LessonRecord } from './records';

export const CHAPTER: ShapeOf<ChapterRecord> = {
  ...PAGE,
  mainTitle: translated('text'),
  description: translated('text'),
  index: 'number',
  contentPages: [PAGE],
  entryQuizz: QUIZ,
  quizz: QUIZ,
  points: 'number',
  validationThreshold: 'number',
  overrideDuration: 'number',
  templateNotionId: 'text',
  source: 'text',
};

const CONDITION: ShapeOf<LessonCondition> = { completion: { capsules: [{ _id: needed('text') }] } };

const LONE_LESSON = {
  _id: needed('text'),
  title: translated('text'),
  summary: translated('text'),
  images: translated(IMAGES),
  icons: IMAGES,
  lessonTitle: 'text',
  lang: 'text',
  langs: ['text'],
  level: oneOf('text', 'number'),
  type: 'text',
  status: 'text',
  mediaTags: ['text'],
  author: { user: 'text', _userId: 'text' },
  category: oneOf('text', CATEGORY),
  categories: ['text'],
  _ownerId: 'text',
  _accessingUserGroupIds: ['text'],
  _accessingTrackIds: ['text'],
  _trackOrganization: [{ _trackId: needed('text'), _subTrackId: 'text', rank: 'number' }],
  rank: 'number',
  lastUpdate: 'date',
  featuredDate: 'date',
  fetchedAlone: 'flag',
  visibilityMode: 'text',
  visibilityCondition: CONDITION,
  activationMode: 'text',
  activationCondition: CONDITION,
  barcodes: [{ barCodeType: 'text', value: 'text' }],
  playMode: 'text',
  rankingMode: 'text',
  maxRetry: 'number',
  points: 'number',
  validationThreshold: 'number',
  useExternalResults: 'flag',
  duration: 'number',
  nbNotions: 'number',
  metrics: { score: 'number', ratings: 'number', view: 'number' },
  score: 'number',
  private: 'flag',
  badge: {
    _id: 'text',
    type: 'text',
    _categoryId: 'text',
    name: 'text',
    images: IMAGES,
    svgIcon: 'text',
  },
  forumDisable: 'flag',
  relatedContent: 'anything',
  chapters: [CHAPTER],
  editionMode: 'text',
  version: 'number',
  source: ['text'],
  visibility: 'text',
  bookmarked: 'flag',
  _creatorId: 'text',
  _creatorGroupId: 'text',
  _externalId: 'text',
  _externalCourseId: 'text',
  url: 'text',
  lmsBaseUrl: 'text',
  activatedOnQrCodeOnly: 'flag',
  creationDate: 'date',
  requireOwnerValidation: 'flag',
} satisfies ShapeOf<LessonRecord>;

export const RELATED_LESSONS = { lessons: [LONE_LESSON] } as const;

export const LESSON: ShapeOf<LessonRecord> = { ...LONE_LESSON, relatedContent: RELATED_LESSONS };

export const CHAPTERS_OF_LESSON: ShapeOf<LessonChapters> = {
  _id: needed('text'),
  chapters: needed([CHAPTER]),
};
