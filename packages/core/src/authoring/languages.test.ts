/*
 * Tests reading one translated field, removing a language, adding a translation and changing the
 * default language. Removal is checked on a chapter that is translated in many places, by
 * comparing it with the same chapter built without the language. The switch gets handwritten
 * contents instead of ones read from the lesson, so that they can hold values the lesson lacks and
 * show what is not copied.
 */
import { describe, expect, it } from 'vitest';
import type { LessonRecord } from '../lessons/records';
import {
  addLangContentToLesson,
  removeLessonLanguageContent,
  removeLessonLanguageContentFromChapter,
  switchLessonLanguages,
  translate,
} from './languages';

describe('translate', () => {
  // The empty German title must count as missing; the name has no translation list at all.
  const record = {
    title: 'Titre',
    title_i18n: [
      { lang: 'en', value: 'Title' },
      { lang: 'de', value: '' },
    ],
    name: 'Nom',
  };
  // Rows three and four show the order of fallbacks: an empty German title gives way to English,
  // and to the plain field only when the second language fails too. The last row gives undefined,
  // since the field is translated but has no text to offer.
  it.each<[string | undefined, string | undefined, boolean, string | undefined]>([
    [undefined, undefined, false, 'Titre'],
    ['EN', undefined, false, 'Title'],
    ['de', 'EN', false, 'Title'],
    ['de', 'it', true, 'Titre'],
    ['de', undefined, false, undefined],
  ])('into %s, else %s, else the plain field (%s)', (lang, fallback, plain, expected) => {
    expect(translate(record, 'title', lang, fallback, plain)).toBe(expected);
  });

  it('gives null for a field without translations', () => {
    // The missing list is noticed before the last resort is reached, so the plain name is not used
    // although it is allowed.
    expect(translate(record, 'name', 'en', 'fr', true)).toBeNull();
  });
});

const textsIn = (...langs: readonly string[]) => langs.map((lang) => ({ lang, value: `${lang} text` }));
const both = textsIn('en', 'de');
const german = textsIn('de');

/** A chapter with a translated text in every part that may have one. */
const chapterWith = (list: typeof both) => {
  // Pictures carry the same languages as the texts, so one argument decides which languages the
  // whole chapter holds.
  const icons = list.map(({ lang, value }) => ({ lang, value: [{ url: value }] }));
  const side = { text: 'a', text_i18n: list };
  const question = {
    title_i18n: list,
    choices: [{ name_i18n: list, icons_i18n: icons }],
    swipeCards: { choices: [{ label_i18n: list }], cards: [{ name_i18n: list }] },
    gapFill: { text_i18n: list, gaps: [{ choices: [{ label_i18n: list }] }] },
  };
  const page = {
    name_i18n: list,
    slideshow: [{ value_i18n: list, icons_i18n: icons }],
    flashCards: [{ frontContent: side, backContent: side }],
  };
  const video = list.map(({ lang, value }) => ({ lang, value: { value } }));
  // Videos use the form with one list per video, which makes the removal go one level deeper. Both
  // inner lists must survive with their German entry.
  return {
    ...page,
    video_i18n: [video, video],
    quizz: { questions: [question], diagnostic: { themes: [{ name_i18n: list }] } },
    entryQuizz: { questions: [question] },
    contentPages: [page],
  };
};

it('takes a language out of every part, and nothing else', () => {
  const lesson = (list: typeof both, langs: readonly string[]): LessonRecord => ({
    _id: 'l',
    langs,
    title_i18n: list,
    chapters: [chapterWith(list)],
  });
  // The expected chapter comes from the same builder, so an English entry left in one of its
  // parts, or a German one lost, fails the comparison. EN in upper case must match the stored en.
  expect(removeLessonLanguageContentFromChapter(chapterWith(both), 'EN')).toEqual(chapterWith(german));
  expect(removeLessonLanguageContent(lesson(both, ['en', 'de']), 'en')).toEqual(lesson(german, ['de']));
  // Removing a language that the lesson does not have changes nothing.
  expect(removeLessonLanguageContent(lesson(both, ['en', 'de']), 'it')).toEqual(lesson(both, ['en', 'de']));
});

it('adds a translation, or puts a new one in its place', () => {
  const lesson: LessonRecord = { _id: 'l', chapters: [{ name: 'Un' }] };
  // The path ends in a list that does not exist at first, so the first call has to create it.
  const add = (to: LessonRecord, value: string) =>
    addLangContentToLesson({ lesson: to, keyPath: ['chapters', 0, 'name_i18n'], lang: 'EN', value });
  const added = add(lesson, 'One');
  expect(added.chapters).toEqual([{ name: 'Un', name_i18n: [{ lang: 'en', value: 'One' }] }]);
  // A second value for the same language replaces the entry; appending would leave two English
  // names.
  expect(add(added, 'First').chapters?.[0].name_i18n).toEqual([{ lang: 'en', value: 'First' }]);
  // The lesson passed in must stay as it was, as the change is made on a draft.
  expect(lesson).toEqual({ _id: 'l', chapters: [{ name: 'Un' }] });
});

it('makes another language the default one without losing a text', () => {
  const picture = (url: string) => [{ type: 'original' as const, url }];
  // Imitates what an editor holds: an empty description, no flash cards, an empty gap text and a
  // content type that differs from the lesson's. None of these may reach the switched lesson.
  const content = (title: string, choice: string, images: readonly object[], video: readonly object[]) => ({
    title,
    images,
    chapters: [
      {
        type: 'standard',
        description: '',
        video,
        flashCards: [],
        quizz: {
          questions: [
            { title, contentType: 'other', gapFill: { text: '', gaps: [] }, choices: [{ name: choice }] },
          ],
        },
      },
    ],
  });
  const lesson: LessonRecord = {
    _id: 'l',
    lang: 'fr',
    langs: ['en'],
    title: 'Titre',
    title_i18n: [{ lang: 'en', value: 'Title' }],
    images: picture('fr.png'),
    chapters: [
      {
        type: 'standard',
        video: [{ value: 'v-fr' }],
        video_i18n: [[{ lang: 'en', value: { value: 'v-en' } }]],
        quizz: {
          questions: [{ title: 'Titre', contentType: 'text', choices: [{ name: 'Oui', good: true }] }],
        },
      },
    ],
  };
  // The target lacks a name for the choice and has no pictures, which are the two kinds of missing
  // translation that the switch treats differently.
  const switched = switchLessonLanguages({
    lesson,
    source: content('Titre', 'Oui', picture('fr.png'), [{ value: 'v-fr' }]),
    target: content('Title', '', [], [{ value: 'v-en' }]),
    previousDefaultLang: 'fr',
    nextDefaultLang: 'en',
  });
  const french = (value: unknown) => [{ lang: 'fr', value }];
  // The missing choice name becomes '' because the lesson had a text there, while the empty
  // picture list is skipped, so the French picture stays in images and is also kept under fr.
  // contentType remains text, good is preserved, and the video keeps its translations in a list
  // per video.
  expect(switched).toEqual({
    _id: 'l',
    lang: 'en',
    langs: ['fr'],
    title: 'Title',
    title_i18n: french('Titre'),
    images: picture('fr.png'),
    images_i18n: french(picture('fr.png')),
    chapters: [
      {
        type: 'standard',
        video: [{ value: 'v-en' }],
        video_i18n: [french({ value: 'v-fr' })],
        quizz: {
          questions: [
            {
              title: 'Title',
              title_i18n: french('Titre'),
              contentType: 'text',
              choices: [{ name: '', name_i18n: french('Oui'), good: true }],
            },
          ],
        },
      },
    ],
  });
});
