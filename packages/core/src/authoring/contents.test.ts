/*
 * Tests how editors read a chapter in one language, how the default language of a lesson is
 * switched, and when pages, questions and gaps count as typed or valid. The switching tests read a
 * lesson's contents in both languages, pass them to the switch, then do the same in the other
 * direction and compare with the start. Small literal records stand in for lessons, so no store or
 * server takes part.
 */
import { describe, expect, it } from 'vitest';
import type { ChapterRecord, LessonRecord } from '../lessons/records';
import type { Gap } from '../quizzes/records';
import { getNumberOfPagesWithTypeInNotion, notionType } from './chapterFields';
import { createDefaultGap, createDefaultQuestion } from './factories';
import { getChapterLanguageContents, getLessonLanguageContents } from './languageContents';
import { switchLessonLanguages } from './languages';
import { isGapValid, isQuestionValid } from './validity';

/**
 * A translation list with English as its one entry, the form in which the _i18n fields are kept.
 */
const english = <T>(value: T) => [{ lang: 'en', value }];

describe('a chapter in one language', () => {
  // Built to have gaps: the name is translated into German only, the content not at all, and only
  // the first of two videos has an English version, kept in a list of its own.
  const chapter = {
    name: 'Nom',
    name_i18n: [{ lang: 'de', value: 'Name' }],
    content: 'Texte',
    video: [{ value: 'un' }, { value: 'deux' }],
    video_i18n: [english({ value: 'one' })],
    flashCards: [{ frontContent: { text: 'recto' } }],
  };

  // The upper-case EN checks that codes are matched in lower case. In the last row the name falls
  // back to "Nom" because it has a translation list, while the content stays empty: a field
  // without such a list gives no plain text even where that is allowed. The {} keeps the second
  // video's place.
  it.each([
    [undefined, false, { name: 'Nom', content: 'Texte', video: chapter.video }],
    ['EN', false, { name: '', content: '', video: [{ value: 'one' }, {}] }],
    ['EN', true, { name: 'Nom', content: '', video: [{ value: 'one' }, { value: 'deux' }] }],
  ])('%s, with its own texts where allowed (%s)', (lang, plain, expected) => {
    expect(getChapterLanguageContents(chapter, lang, 'it', plain)).toMatchObject(expected);
  });

  it('reads videos translated one by one or all at once', () => {
    // The other stored form: one entry per language whose value is the whole list of videos.
    const whole = { ...chapter, video_i18n: english([{ value: 'one' }, { value: 'two' }]) };
    expect(getChapterLanguageContents(whole, 'en').video).toEqual([{ value: 'one' }, { value: 'two' }]);
  });

  it('says which side a card lacks', () => {
    // A side that exists without pictures or draft gets empty lists; a missing side gets false and
    // undefined, so the two can be told apart.
    expect(getChapterLanguageContents(chapter).flashCards).toEqual([
      {
        frontContent: { text: 'recto', contentDraftRawContent: [], images: [] },
        backContent: { text: '', contentDraftRawContent: undefined, images: false },
      },
    ]);
  });
});

/**
 * The source is read without a language, which gives the lesson's own fields. The target has no
 * fallback, so a missing translation arrives empty instead of being filled from another language.
 */
const changed = (from: LessonRecord, previousDefaultLang: string, nextDefaultLang: string) =>
  switchLessonLanguages({
    lesson: from,
    source: getLessonLanguageContents(from),
    target: getLessonLanguageContents(from, nextDefaultLang),
    previousDefaultLang,
    nextDefaultLang,
  });

it('changes the default language there and back without a loss', () => {
  const text = { title: 'Titre', title_i18n: english('Title') };
  const page = {
    type: 'standard' as const,
    name: 'Nom',
    name_i18n: english('Name'),
    flashCards: [{ frontContent: { text: 'recto', text_i18n: english('front') } }],
  };
  const question = {
    ...text,
    type: 'gap-fill' as const,
    choices: [{ name: 'Oui', name_i18n: english('Yes'), good: true }],
    gapFill: {
      text: 'Un',
      text_i18n: english('One'),
      gaps: [{ tag: 'a', choices: [{ label: 'mot', label_i18n: english('word') }] }],
    },
  };
  // Themes belong to the chapter's quiz, but the contents of its pages repeat them; the round trip
  // also shows that the switch does not write them into the pages.
  const diagnostic = { themes: [{ name: 'Sujet', name_i18n: english('Subject') }] };
  const lesson: LessonRecord = {
    _id: 'l',
    lang: 'fr',
    langs: ['en'],
    ...text,
    chapters: [
      { ...page, quizz: { type: 'diagnostic', diagnostic, questions: [question] }, contentPages: [page] },
    ],
  };
  const inEnglish = changed(lesson, 'fr', 'en');
  // The lesson's own fields must now read exactly as its English translation did before the
  // switch.
  expect(getLessonLanguageContents(inEnglish)).toEqual(getLessonLanguageContents(lesson, 'en'));
  // toEqual passes over keys that are undefined, but a leftover empty list or text would fail
  // here.
  expect(changed(inEnglish, 'en', 'fr')).toEqual(lesson);
});

const [un, deux, one, two] = ['un', 'deux', 'one', 'two'].map((value) => ({ value }));
// Cases in which one language has more than the other, where a switch could drop or shift an
// entry. The two rows with more videos differ in how translations are stored: the whole list per
// language, or a list per video.
it.each<[string, ChapterRecord]>([
  ['a caption without translation', { slideshow: [{ value: 'Légende' }] }],
  [
    'a slide only in the translation',
    { slideshow: [{ value_i18n: english('Caption'), icons_i18n: english([{ url: 'a' }]) }] },
  ],
  ['videos only in the translation', { video_i18n: english([one]) }],
  ['more videos in the translation', { video: [un], video_i18n: english([one, two]) }],
  ['the same, one by one', { video: [un], video_i18n: [english(one), english(two)] }],
  ['fewer videos in the translation', { video: [un, deux], video_i18n: english([one]) }],
])('the way there and back keeps %s', (_, chapter) => {
  const lesson: LessonRecord = { _id: 'l', lang: 'fr', langs: ['en'], chapters: [chapter] };
  const back = changed(changed(lesson, 'fr', 'en'), 'en', 'fr');
  // A looser match than above, since the way back may leave a field that the lesson lacked: the
  // slide without a caption of its own ends with an empty one. What counts is that nothing of the
  // original is lost.
  expect(back).toMatchObject(lesson);
});

it('counts pages with a type, a film being one whatever it says', () => {
  const chapter = {
    video: [{}],
    contentPages: [{ type: 'standard' as const }, {}, { type: 'podcast' as const }],
  };
  expect(getNumberOfPagesWithTypeInNotion(chapter)).toBe(3);
  // Page 0 is the chapter, which has a video; page 2 exists without a type; page 4 lies beyond the
  // three content pages.
  expect([0, 1, 2, 4].map((page) => notionType(chapter, page))).toEqual([
    'video',
    'standard',
    null,
    undefined,
  ]);
  // Without the video the chapter itself has no type, and its typed pages no longer count.
  expect(getNumberOfPagesWithTypeInNotion({ contentPages: chapter.contentPages })).toBe(0);
});

it('accepts a question with warnings, and a gap with a right word among others', () => {
  const question = { ...createDefaultQuestion({ type: 'survey' }), title: 'a'.repeat(61) };
  const choices = question.choices?.map((choice) => ({ ...choice, name: 'a' }));
  expect(question.survey).toBe(true);
  // The title of 61 characters is the same in both, so the names of the choices decide: without
  // them the question is refused, with them it passes.
  expect([question, { ...question, choices }].map((each) => isQuestionValid(each))).toEqual([false, true]);

  const gap = createDefaultGap('a', 'Paris');
  const named = gap.choices?.map((choice) => ({ ...choice, label: 'a' })) ?? [];
  const gaps: readonly Gap[] = [
    gap,
    { ...gap, choices: named },
    { ...gap, choices: named.slice(0, 1) },
    { ...gap, choices: named.slice(1) },
  ];
  // In order: three wrong words without a label, four labelled words, the right word alone, and
  // wrong words alone. Only the second has both a right word and labelled others.
  expect(gaps.map(isGapValid)).toEqual([false, true, false, false]);
});
