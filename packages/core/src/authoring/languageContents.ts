/*
 * Copies out the texts, pictures and videos of a lesson or chapter as they stand in one language.
 * contentsIn fixes the languages once, and its inner readers walk from lesson to chapter, page,
 * quiz and answer, with translate choosing the value of each field except videos. Lists are mapped
 * in order, so a path in the result leads to the same place in the record; switchLessonLanguages
 * relies on this when it writes the values back. Missing texts become '' and missing pictures [],
 * so editors can show them without checks.
 */
import type { SeriesField } from '../lessons/content/pageTypes';
import type {
  ChapterRecord,
  ContentPageRecord,
  FlashCardSide,
  LessonRecord,
  PageVideo,
  Slide,
} from '../lessons/records';
import { quizQuestions } from '../quizzes/quiz';
import type { AnswerContents, ChoiceRecord, QuestionRecord, QuizRecord } from '../quizzes/records';
import type { TranslatedField } from '../recordTexts/records';
import { translate } from './languages';

// What stands in a lesson in one language, in the lesson's own shape: editors show it, and switch languages with it

type MaybeLesson = LessonRecord | null | undefined;

const NO_LANGUAGES: readonly string[] = [];

export const getLessonEditionMode = (lesson: MaybeLesson): string | undefined => lesson?.editionMode;
export const getLessonLanguages = (lesson: MaybeLesson): readonly string[] => lesson?.langs ?? NO_LANGUAGES;
export const getLessonDefaultLanguage = (lesson: MaybeLesson): string | undefined => lesson?.lang;

/**
 * Array.isArray alone does not narrow readonly arrays out of a union in TypeScript; this guard
 * does, which lets the entries of video_i18n be told apart by type.
 */
const isList = (value: unknown): value is readonly unknown[] => Array.isArray(value);

/** Reads records in a language, else in the fallback language, else as they are where that is allowed. */
function contentsIn(lang?: string | null, fallbackLang?: string | null, plainAsLastResort?: boolean) {
  // Null or undefined means that nothing was found. The two readers below turn that into an empty
  // value of the right kind, while slide needs to see the difference.
  const read = <R extends object, K extends keyof R & string>(record: R | null | undefined, field: K) =>
    translate(record, field, lang, fallbackLang, plainAsLastResort);
  const text = <R extends object, K extends keyof R & string>(record: R | null | undefined, field: K) =>
    read(record, field) ?? '';
  /** Pictures, and texts in the editor's own form. */
  const rich = <R extends object, K extends keyof R & string>(record: R | null | undefined, field: K) =>
    read(record, field) ?? [];

  /** Translations are kept for each video, or for the whole list as for any other field. */
  function videos({ video, video_i18n: translations }: ContentPageRecord): readonly PageVideo[] {
    // Without a language the page's own videos are returned as they are, the same rule that
    // translate follows.
    if (!lang) return video ?? [];
    // A list that was never translated gives nothing, even where plain values are allowed, just as
    // translate gives null for such a field.
    if (!translations) return [];
    const videosIn = (wanted: string | null | undefined): readonly (PageVideo | undefined)[] => {
      const code = wanted?.toLowerCase();
      // An entry that is not itself a list belongs to the whole-list form, and the first one in
      // the wanted language settles the matter.
      for (const entry of translations) if (!isList(entry) && entry.lang === code) return entry.value ?? [];
      // One place per entry of the translations, undefined where the language is missing, so that
      // positions still match the page's videos. When no fallback is wanted, code is undefined and
      // the places stay empty.
      return translations.map((own) =>
        isList(own) ? own.find((entry) => entry.lang === code)?.value : undefined,
      );
    };
    const [own, fallback] = [lang, fallbackLang].map(videosIn);
    // A translation may have more videos than the page itself.
    const length = Math.max(video?.length ?? 0, own.findLastIndex(Boolean) + 1);
    // Each place is settled by itself: translation, fallback, the page's own video if allowed,
    // else {}. With videos un and deux and only "one" translated, the length is max(2, 0 + 1) = 2,
    // giving one and {}, or one and deux with plain values allowed. The {} holds the place, so
    // later videos do not move up.
    return Array.from(
      { length },
      (_, i) => own[i] ?? fallback[i] ?? (plainAsLastResort ? video?.[i] : undefined) ?? {},
    );
  }

  // Only what varies by language is copied. Fields such as good or value stay out, and so remain
  // untouched in the lesson when languages are switched.
  const choice = (record: ChoiceRecord) => ({ name: text(record, 'name'), icons: rich(record, 'icons') });

  // The satisfies clause makes the compiler object if AnswerContents gains a key that is not read
  // here, which would otherwise be left behind in a language switch.
  const answers = (record: AnswerContents) =>
    ({
      gapFill: {
        text: text(record.gapFill, 'text'),
        gaps: (record.gapFill?.gaps ?? []).map(({ choices }) => ({
          choices: (choices ?? []).map((word) => ({ label: text(word, 'label') })),
        })),
      },
      swipeCards: {
        choices: (record.swipeCards?.choices ?? []).map((side) => ({ label: text(side, 'label') })),
        cards: (record.swipeCards?.cards ?? []).map((card) => ({
          name: text(card, 'name'),
          icons: rich(card, 'icons'),
        })),
      },
      choices: (record.choices ?? []).map(choice),
    }) satisfies Record<keyof AnswerContents, unknown>;

  // type and contentType are copied for display and are the same in each language; the switch
  // skips paths with such keys.
  const question = (record: QuestionRecord) => ({
    title: text(record, 'title'),
    explanation: text(record, 'explanation'),
    explanationDraftRawContent: rich(record, 'explanationDraftRawContent'),
    type: record.type,
    contentType: record.contentType,
    icons: rich(record, 'icons'),
    ...answers(record),
  });

  /** The quiz of a page has questions of its own; the rest is the chapter's. */
  const quiz = (own: QuizRecord | undefined, ofChapter: QuizRecord | undefined) => ({
    type: ofChapter?.type,
    questions: quizQuestions(own).map(question),
    diagnostic: {
      themes: (ofChapter?.diagnostic?.themes ?? []).map((theme) => ({
        name: text(theme, 'name'),
        description: text(theme, 'description'),
      })),
    },
  });

  // False and undefined mark a side that does not exist, as opposed to one that is empty.
  const cardSide = (side: FlashCardSide | undefined) => ({
    text: text(side, 'text'),
    contentDraftRawContent: side && rich(side, 'contentDraftRawContent'),
    images: side ? rich(side, 'images') : (false as const),
  });

  // The icons key appears only if the slide has pictures of its own or some in this language;
  // spreading 0 or undefined adds no key. A slide with only a caption therefore stays free of an
  // empty picture list.
  const slide = (record: Slide) => ({
    value: text(record, 'value'),
    ...((record.icons?.length || read(record, 'icons')?.length) && { icons: rich(record, 'icons') }),
  });

  const series = (record: ContentPageRecord) =>
    ({
      flashCards: (record.flashCards ?? []).map(({ frontContent, backContent }) => ({
        frontContent: cardSide(frontContent),
        backContent: cardSide(backContent),
      })),
      slideshow: (record.slideshow ?? []).map(slide),
    }) satisfies { readonly [Field in SeriesField]: unknown };

  // As with the answers, the compiler checks this against the translated fields of a page, so a
  // new one cannot be forgotten.
  const pageTexts = (record: ContentPageRecord) =>
    ({
      name: text(record, 'name'),
      content: text(record, 'content'),
      contentDraftRawContent: rich(record, 'contentDraftRawContent'),
      icons: rich(record, 'icons'),
      iconsPreview: rich(record, 'iconsPreview'),
      video: videos(record),
      webContentUrl: text(record, 'webContentUrl'),
    }) satisfies { readonly [Field in TranslatedField<ContentPageRecord>]: unknown };

  // The chapter comes along because the type and themes of a page's quizzes are taken from it.
  const page = (record: ChapterRecord, chapter: ChapterRecord) => ({
    type: record.type,
    ...pageTexts(record),
    ...series(record),
    quizz: quiz(record.quizz, chapter.quizz),
    entryQuizz: quiz(record.entryQuizz, chapter.entryQuizz),
  });

  // The chapter is its own first page, hence record is passed twice; its content pages get it as
  // the second argument.
  const chapter = (record: ChapterRecord) => ({
    description: text(record, 'description'),
    mainTitle: text(record, 'mainTitle'),
    ...page(record, record),
    contentPages: (record.contentPages ?? []).map((each) => page(each, record)),
  });

  return {
    chapter,
    lesson: (record: LessonRecord) => ({
      title: text(record, 'title'),
      summary: text(record, 'summary'),
      images: rich(record, 'images'),
      chapters: (record.chapters ?? []).map(chapter),
    }),
  };
}

/**
 * Derived from the readers above, so the types follow when a field is added there.
 */
export type ChapterLanguageContents = ReturnType<ReturnType<typeof contentsIn>['chapter']>;
export type LessonLanguageContents = ReturnType<ReturnType<typeof contentsIn>['lesson']>;

/**
 * Without lang the chapter's own fields are read, and the fallback and the last resort play no
 * part.
 */
export const getChapterLanguageContents = (
  chapter: ChapterRecord,
  lang?: string | null,
  fallbackLang?: string | null,
  plainAsLastResort?: boolean,
): ChapterLanguageContents => contentsIn(lang, fallbackLang, plainAsLastResort).chapter(chapter);

export const getLessonLanguageContents = (
  lesson: LessonRecord,
  lang?: string | null,
  fallbackLang?: string | null,
  plainAsLastResort?: boolean,
): LessonLanguageContents => contentsIn(lang, fallbackLang, plainAsLastResort).lesson(lesson);
