/** The selections of lessons that lists, carousels and the social filter offer. */
export const LESSON_FILTERS = {
  MOST_VIEWED: 'most-viewed',
  TOP_RATED: 'top-rated',
  FEATURED: 'featured',
  ACHIEVED: 'achieved',
  ACTIVE: 'active',
} as const;
export type LessonFilter = (typeof LESSON_FILTERS)[keyof typeof LESSON_FILTERS];

export const LESSON_TYPES = {
  DIGITAL: 'digital',
  DIGITAL_MOBILE: 'digital-mobile',
  DIGITAL_KAVRIMO: 'digital-kavrimo',
  DIGITAL_MICROLEARNING: 'digital-microlearning',
  VIRTUAL_CLASSROOM: 'virtual-classroom',
  ONSITE: 'onsite',
  LIVE: 'live',
} as const;
export type LessonType = (typeof LESSON_TYPES)[keyof typeof LESSON_TYPES];

export const LESSON_STATUS = {
  ONLINE: 'online',
  SAVED: 'saved',
  DRAFT: 'draft',
  REFUSED: 'refused',
} as const;
/** The management console also marks lessons as deleted. */
export type LessonStatus = (typeof LESSON_STATUS)[keyof typeof LESSON_STATUS] | 'deleted';

export const LESSON_MEDIA_TAGS = { VIDEO: 'video' } as const;
