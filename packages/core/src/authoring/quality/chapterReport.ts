/*
 * Judges a chapter, and the pages within it, against what its type of page must hold. Small checks
 * are built from limits, then strung together per type in a table, and getChapterQualityReport
 * looks up the entry for the chapter at hand. A chapter without a type is only asked for
 * questions. After its own items come those of its pages, then those of the quiz before and the
 * quiz after. Checks hand back valid items too, so the order and number of items follow from the
 * type and the content, not from what is wrong.
 */
import { parseIri } from '@hyperjump/uri';
import { entryOfType, pageTypeOf } from '../../lessons/content/pageTypes';
import type { ChapterRecord, FlashCard, FlashCardSide, NotionType, Slide } from '../../lessons/records';
import { quizQuestions } from '../../quizzes/quiz';
import { QUIZZ_NAMES } from '../../quizzes/records';
import { getQuizzQualityReport } from './quizReport';
import {
  at,
  type Check,
  checkOn,
  error,
  judgeList,
  judgeText,
  type ListLimits,
  type QualityPath,
  type QualityReport,
  type TextLimits,
  VALID,
  type Verdict,
  warning,
} from './report';

const check = checkOn('CHAPTER');

// Texts

export const buildChapterNameCheck = check(['name'], (chapter: ChapterRecord, limits: TextLimits) =>
  judgeText(chapter.name, limits),
);

interface WordLimits {
  readonly minWordCount: number;
  readonly maxWordCount: number;
}

export const buildChapterContentCheck = check(
  ['content'],
  (chapter: ChapterRecord, { minWordCount, maxWordCount }: WordLimits): Verdict => {
    const { content } = chapter;
    // This comes before the test for empty content, so a page whose text stands elsewhere gets no
    // error for having none here.
    if (pageTypeOf(chapter).text === 'elsewhere') return VALID;
    if (!content) return error('error.undefined');
    // Pieces between single spaces are counted, and both limits are still valid: with 90 and 120,
    // a text of 89 words is too short and one of 121 too long. Either is a warning, while an empty
    // text is an error.
    const count = content.split(' ').length;
    if (count > maxWordCount) return warning('warning.tooLong');
    return count < minWordCount ? warning('warning.tooShort') : VALID;
  },
);

// Flash cards

interface FlashCardLimits {
  /**
   * The keys are put together from side and picture in buildFlashCardContentCheck, so they must
   * keep this exact form.
   */
  readonly FRONT_WITH_IMAGE: number;
  readonly FRONT_WITHOUT_IMAGE: number;
  readonly BACK_WITH_IMAGE: number;
  readonly BACK_WITHOUT_IMAGE: number;
}

/** The longest texts that fit on a side of a card, in characters. */
export const FLASHCARD_MAX_LENGTH: FlashCardLimits = {
  FRONT_WITH_IMAGE: 250,
  FRONT_WITHOUT_IMAGE: 400,
  BACK_WITH_IMAGE: 400,
  BACK_WITHOUT_IMAGE: 700,
};
/**
 * It has the same keys as the set above and can be spread into buildFlashCardContentCheck in its
 * place; the report below uses the smaller set.
 */
export const FLASHCARD_LARGE_SCREEN_MAX_LENGTH: FlashCardLimits = {
  FRONT_WITH_IMAGE: 500,
  FRONT_WITHOUT_IMAGE: 900,
  BACK_WITH_IMAGE: 550,
  BACK_WITHOUT_IMAGE: 950,
};

export const buildChapterFlashCardsCheck = check(
  ['flashCards'],
  (chapter: ChapterRecord, limits: ListLimits) => judgeList(chapter.flashCards, limits, 'error.notEnough'),
);

type SideName = keyof FlashCard;

/** The path's last key tells which side it is. */
export const buildFlashCardContentCheck =
  ({
    minLength,
    ...most
  }: FlashCardLimits & Pick<TextLimits, 'minLength'>): Check<FlashCardSide | undefined> =>
  (side, path) => {
    // Any last key other than backContent counts as the front, so callers must end the path with
    // the side's key. The satisfies clause stops the build if that key is renamed in FlashCard.
    const name = path.at(-1) === ('backContent' satisfies SideName) ? 'BACK' : 'FRONT';
    const room = side?.images?.length ? 'WITH_IMAGE' : 'WITHOUT_IMAGE';
    // A front with one picture reads FRONT_WITH_IMAGE, so 251 characters are over its 250; the
    // same text on a back without pictures is well under 700. An empty list of pictures counts as
    // none.
    const maxLength = most[`${name}_${room}` as const];
    return { path, editType: 'CHAPTER', ...judgeText(side?.text, { minLength, maxLength }) };
  };

// Pictures, films, sounds

export const buildChapterInfographieCheck = check(['icons'], (chapter: ChapterRecord, limits: ListLimits) =>
  judgeList(chapter.icons, limits, 'error.undefined'),
);
export const buildChapterVideoCheck = check(['video'], (chapter: ChapterRecord, limits: ListLimits) =>
  judgeList(chapter.video, limits, 'error.undefined'),
);
export const buildChapterAudioContentCheck = check(['audio'], (chapter: ChapterRecord, limits: ListLimits) =>
  judgeList(chapter.audio, limits, 'error.undefined'),
);
export const buildChapterSlideshowCheck = check(['slideshow'], (chapter: ChapterRecord, limits: ListLimits) =>
  judgeList(chapter.slideshow, limits, 'error.notEnough'),
);
/**
 * This one takes a slide instead of a chapter, so the path handed in must already lead to that
 * slide.
 */
export const buildSlideIconsCheck = check(['icons'], (slide: Slide, limits: ListLimits) =>
  judgeList(slide.icons, limits, 'error.undefined'),
);

// Content from elsewhere

/** An address names a scheme and a host. */
function isAddress(text: string): boolean {
  // The parser throws on text that doesn't fit the syntax, such as an address with a space or
  // without a scheme. That is an ordinary answer here, hence the catch.
  try {
    return !!parseIri(text).host;
  } catch {
    return false;
  }
}

export const buildChapterWebContentUrlCheck = check(
  ['webContentUrl'],
  ({ webContentUrl }: ChapterRecord): Verdict => {
    // An empty address gets its own code and never reaches the parser.
    if (!webContentUrl) return error('error.undefined');
    return isAddress(webContentUrl) ? VALID : error('error.isNotURL');
  },
);

/**
 * The path ends in isSecured while the field read is isSecure; the two names must not be mixed up.
 * Absent metadata counts as not secured, which is a warning and no error.
 */
const isSecured = check(['webContentMetadata', 'isSecured'], ({ webContentMetadata }: ChapterRecord) =>
  webContentMetadata?.isSecure ? VALID : warning('warning.lesson.notion.webContent.notSecured'),
)();
const canBeFramed = check(
  ['webContentMetadata', 'xframeOptionsAllowed'],
  ({ webContentMetadata }: ChapterRecord) =>
    webContentMetadata?.xframeOptionsAllowed
      ? VALID
      : warning('warning.lesson.notion.webContent.willOpenInPopup'),
)();

export const buildChapterWebContentMetadataCheck =
  (): Check<ChapterRecord, QualityReport> => (chapter, path) => [
    isSecured(chapter, path),
    canBeFramed(chapter, path),
  ];

export const buildChapterScormContentCheck = check(['scormContent'], ({ scormContent }: ChapterRecord) =>
  scormContent?.indexName ? VALID : error('error.undefined'),
);

// The report

/** A chapter without a type has nothing but quizzes. */
export const buildEmptyChapterQuestionsCheck =
  (limits: ListLimits): Check<ChapterRecord> =>
  ({ entryQuizz, quizz }, path) => {
    // Both quizzes count together, so a single question in either of them is enough.
    const questions = [...quizQuestions(entryQuizz), ...quizQuestions(quizz)];
    return {
      path: [...path, 'questions'],
      editType: 'QUESTION',
      ...judgeList(questions, limits, 'error.notEnough'),
    };
  };

const SOME: ListLimits = { minItemCount: 1 };

/**
 * These run while the module loads, so they must stay below the const builders they call.
 */
const checkName = buildChapterNameCheck({ maxLength: 60 });
const checkContent = buildChapterContentCheck({ maxWordCount: 120, minWordCount: 90 });
const checkQuestions = buildEmptyChapterQuestionsCheck(SOME);
const checkCards = buildChapterFlashCardsCheck(SOME);
const checkSide = buildFlashCardContentCheck({ minLength: 50, ...FLASHCARD_MAX_LENGTH });
const checkIcons = buildChapterInfographieCheck(SOME);
const checkVideo = buildChapterVideoCheck(SOME);
const checkAudio = buildChapterAudioContentCheck(SOME);
const checkSlides = buildChapterSlideshowCheck(SOME);
const checkSlide = buildSlideIconsCheck(SOME);
const checkUrl = buildChapterWebContentUrlCheck();
const checkMetadata = buildChapterWebContentMetadataCheck();
const checkScorm = buildChapterScormContentCheck();

type PageCheck = Check<ChapterRecord, QualityReport>;

/**
 * Each check gives one item, so the items come out in the order of the arguments, all starting
 * from the chapter's path.
 */
const inTurn =
  (...checks: readonly Check<ChapterRecord>[]): PageCheck =>
  (chapter, path) =>
    checks.map((run) => run(chapter, path));

const checkPackage = inTurn(checkName, checkScorm);
const checkOther = inTurn(checkName);

/** What each type of page must hold. */
const BY_TYPE: { readonly [Type in NotionType]: PageCheck } = {
  // Cards are not asked for a name. Both sides of each card are judged, an absent one too, and
  // each path ends in the side's key because checkSide picks its limit by that.
  flashCards: (chapter, path) => [
    checkCards(chapter, path),
    ...(chapter.flashCards ?? []).flatMap(({ frontContent, backContent }, i) => [
      checkSide(frontContent, [...path, 'flashCards', i, 'frontContent']),
      checkSide(backContent, [...path, 'flashCards', i, 'backContent']),
    ]),
  ],
  infographie: inTurn(checkName, checkIcons),
  video: inTurn(checkName, checkVideo, checkContent),
  slideshow: (chapter, path) => [
    checkName(chapter, path),
    checkSlides(chapter, path),
    ...(chapter.slideshow ?? []).map((slide, i) => checkSlide(slide, [...path, 'slideshow', i])),
  ],
  podcast: inTurn(checkName, checkIcons, checkAudio),
  'web-content': (chapter, path) => [
    checkName(chapter, path),
    checkUrl(chapter, path),
    ...checkMetadata(chapter, path),
  ],
  'scorm-offline': checkPackage,
  scorm: checkPackage,
  'scorm-multi-sco-chapter': checkPackage,
  standard: inTurn(checkName, checkContent),
  // The editor doesn't ask for what these show.
  'scratch-card': checkOther,
  'video-tip': checkOther,
  'external-wbt': checkOther,
  'external-crossknowledge': checkOther,
  news: checkOther,
};

/** What a chapter or one of its pages needs; a page is not asked for quizzes and pages of its own. */
export function getChapterQualityReport(
  chapter: ChapterRecord,
  index?: number | null,
  parentPath: QualityPath = [],
  isContentPage = false,
): QualityReport {
  const { type, contentPages } = chapter;
  const path = at(parentPath, index);
  // A type that the table doesn't know falls back to checkOther and is asked for a name only.
  // Pages are visited with isContentPage set, so the recursion goes one level deep: pages inside a
  // page are not looked at, nor are its quizzes.
  return [
    ...(type
      ? (entryOfType(BY_TYPE, chapter) ?? checkOther)(chapter, path)
      : [checkQuestions(chapter, path)]),
    ...(isContentPage
      ? []
      : [
          ...(contentPages ?? []).flatMap((page, i) =>
            getChapterQualityReport(page, i, [...path, 'contentPages'], true),
          ),
          ...getQuizzQualityReport(chapter, QUIZZ_NAMES.BEFORE, path),
          ...getQuizzQualityReport(chapter, QUIZZ_NAMES.AFTER, path),
        ]),
  ];
}

/**
 * It runs the address check whatever the chapter's type is, and the list holds exactly one item.
 */
export const getChapterWebContentUrlQualityReport = (
  chapter: ChapterRecord,
  path: QualityPath = [],
): QualityReport => [checkUrl(chapter, path)];
