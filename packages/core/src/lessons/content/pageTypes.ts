import type { ContentPageRecord, NotionType } from '../records';

/** The fields that hold what a page shows one after the other. */
export type SeriesField = 'flashCards' | 'slideshow';

/** What the app must know of a type of page wherever it doesn't draw it. */
export interface PageType {
  /** A sideways swipe leads to the next page; false where the page needs such moves for itself. */
  readonly isSwiped: boolean;
  /** Whether the bar that leads on stands under the page; without it, the page's own controls must do so. */
  readonly hasBar: (page: ContentPageRecord, isFullScreen: boolean) => boolean;
  /** The field whose first file the page plays. It is downloaded with the page. */
  readonly plays: 'video' | 'audio' | null;
  /** Pictures of its series stand for a page that has none of its own; the editor begins one. */
  readonly series: SeriesField | null;
  /** How many things there are to look at besides texts and films. Each makes the lesson longer. */
  readonly countSights: (page: ContentPageRecord) => number;
  /** Whether there is something on the page besides texts, cards and films. */
  readonly hasMore: (page: ContentPageRecord) => boolean;
  /**
   * "needed": without a title and a text there is nothing to read. "dropped": the editor empties it when the type is
   * chosen. "elsewhere": the page shows something that was not written here, and is complete without a text.
   */
  readonly text: 'needed' | 'optional' | 'dropped' | 'elsewhere';
}

const always = () => true;
const never = () => false;
const none = () => 0;
const unlessFullScreen: PageType['hasBar'] = (_, isFullScreen) => !isFullScreen;

/** Drawn as a standard page: types without a view of their own, and those that this version doesn't know. */
const OTHER: PageType = {
  isSwiped: true,
  hasBar: always,
  plays: null,
  series: null,
  countSights: none,
  hasMore: never,
  text: 'optional',
};

const PAGE_TYPES: { readonly [Type in NotionType]: PageType } = {
  standard: { ...OTHER, text: 'needed' },
  flashCards: {
    isSwiped: true,
    hasBar: always,
    plays: null,
    series: 'flashCards',
    countSights: ({ flashCards }) => flashCards?.length ?? 0,
    hasMore: never,
    text: 'optional',
  },
  infographie: {
    isSwiped: false,
    hasBar: unlessFullScreen,
    plays: null,
    series: null,
    countSights: () => 1,
    hasMore: ({ icons }) => !!icons?.length,
    text: 'dropped',
  },
  'scratch-card': {
    isSwiped: false,
    hasBar: always,
    plays: null,
    series: 'flashCards',
    countSights: none,
    hasMore: never,
    text: 'optional',
  },
  podcast: {
    isSwiped: true,
    hasBar: always,
    plays: 'audio',
    series: null,
    countSights: none,
    hasMore: never,
    text: 'optional',
  },
  video: {
    isSwiped: true,
    hasBar: unlessFullScreen,
    plays: 'video',
    series: null,
    countSights: none,
    hasMore: never,
    text: 'optional',
  },
  'scorm-offline': {
    isSwiped: true,
    hasBar: unlessFullScreen,
    plays: null,
    series: null,
    countSights: none,
    hasMore: always,
    text: 'elsewhere',
  },
  'web-content': {
    isSwiped: true,
    hasBar: always,
    plays: null,
    series: null,
    countSights: none,
    hasMore: always,
    text: 'elsewhere',
  },
  slideshow: {
    isSwiped: true,
    hasBar: ({ slideshow }) => !slideshow?.length,
    plays: null,
    series: 'slideshow',
    countSights: none,
    hasMore: never,
    text: 'optional',
  },
  scorm: { ...OTHER, text: 'elsewhere' },
  'scorm-multi-sco-chapter': { ...OTHER, text: 'elsewhere' },
  'external-wbt': OTHER,
  'external-crossknowledge': OTHER,
  'video-tip': OTHER,
  news: OTHER,
};

type WithType = Pick<ContentPageRecord, 'type'>;

/** A page's entry in a table of all types. The server may send a type that this version doesn't know: it has none. */
export const entryOfType = <Entry>(
  table: { readonly [Type in NotionType]: Entry },
  { type }: WithType,
): Entry | undefined => (type && Object.hasOwn(table, type) ? table[type] : undefined);

export const pageTypeOf = (page: WithType): PageType => entryOfType(PAGE_TYPES, page) ?? OTHER;
