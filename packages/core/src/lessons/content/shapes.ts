/*
 * Describes, field by field, what kind of value a page and its videos hold, as plain data built
 * from shared shapes for images and films. Fields wrapped in translated are those that can differ
 * by language, and a list is written as an array with the shape of one entry.
 */
import { IMAGES } from '../../common/imageShapes';
import { type ShapeOf, translated } from '../../common/shape';
import { FILM } from '../../tips/film/shapes';
import type { ContentPageRecord, FlashCardSide, PageVideo } from '../records';

const CARD_SIDE: ShapeOf<FlashCardSide> = {
  text: translated('text'),
  images: translated(IMAGES),
  contentDraftRawContent: translated('anything'),
};

/**
 * With satisfies, the compiler checks the fields against the record type and still keeps the exact
 * type of this object.
 */
export const VIDEO = {
  type: 'text',
  value: 'text',
  ratio: 'number',
  coverImageUrl: 'text',
  videoMetaData: FILM,
} satisfies ShapeOf<PageVideo>;

/**
 * Both sides of a card share CARD_SIDE, and each video uses VIDEO, so a change there reaches every
 * page.
 */
export const PAGE = {
  _id: 'text',
  _pid: 'text',
  type: 'text',
  name: translated('text'),
  content: translated('text'),
  contentDraftRawContent: translated('anything'),
  icons: translated(IMAGES),
  iconsPreview: translated(IMAGES),
  webContentUrl: translated('text'),
  iconCredits: 'text',
  legend: 'text',
  link: 'text',
  flashCards: [{ frontContent: CARD_SIDE, backContent: CARD_SIDE }],
  slideshow: [{ _id: 'text', value: translated('text'), icons: translated(IMAGES) }],
  video: [VIDEO],
  video_i18n: 'anything',
  audio: [{ type: 'text', value: 'text', duration: 'number', coverImages: IMAGES }],
  webContentMetadata: {
    hasExternalTrackingData: 'flag',
    source: 'text',
    contentType: 'text',
    xframeOptionsAllowed: 'flag',
    isSecure: 'flag',
  },
  scormContent: {
    url: 'text',
    indexName: 'text',
    launchUrl: 'text',
    showControls: 'flag',
    closeButtonPosition: 'text',
    notStandardized: 'flag',
    validationThreshold: 'number',
    useragents: { android: 'text', ios: 'text' },
    type: 'text',
    file: 'anything',
  },
} satisfies ShapeOf<ContentPageRecord>;
