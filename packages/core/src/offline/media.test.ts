import { expect, test } from 'vitest';
import type { LessonRecord } from '../lessons/records';
import {
  getFilesToDownloadInConfigs,
  getFilesToDownloadInLessonChapters,
  getFilesToDownloadInLessons,
  getFilesToDownloadInSingleLesson,
  getFilesToDownloadInTracks,
  getFilesToDownloadInUserProfile,
} from './media';
import type { QueuedDownload } from './records';

const at = (name: string) => `https://cdn.example/${name}`;
/** A list with one picture. */
const icons = (name: string) => [{ type: 'site', url: at(name) }] as const;
const names = (downloads: readonly QueuedDownload[]) =>
  downloads.map(({ fileUrl }) => fileUrl.replace('https://cdn.example/', ''));

test('pictures come in the sizes that the app shows, with the extension of their type', () => {
  const lesson: LessonRecord = {
    _id: 'a',
    images: [
      { type: 'site', url: at('1'), mimetype: 'image/png' },
      { type: 'mobile', url: at('2') },
      { type: 'original', url: at('3') },
      { type: 'site', url: 'data:image/png;base64,iVBO' },
      { type: 'mobile', url: 'data:image/jpeg;base64,/9j/' },
      { type: 'site' },
    ],
  };
  expect(getFilesToDownloadInLessons([lesson])).toEqual([
    { fileUrl: at('1'), fileExtension: 'png', ids: ['a'] },
    { fileUrl: at('2'), fileExtension: 'jpg', ids: ['a'] },
  ]);
});

test('a text brings its pictures and its sounds, but no linked page', () => {
  const content = `![](${at('a.png')}) [Read on](${at('page')}) ![audio](${at('b.mp3')}) ![audio tour](${at('c')})`;
  const chapters = [
    { content },
    { content: `![A rose](${at('e')} "In June")[](/relative.png)[](${at('d)e')}` },
  ];
  expect(getFilesToDownloadInLessonChapters({ lessonId: 'a', chapters })).toEqual([
    { fileUrl: at('a.png'), fileExtension: 'jpg', ids: ['a'] },
    { fileUrl: at('b.mp3'), fileExtension: 'mp3', ids: ['a'] },
    { fileUrl: at('c'), fileExtension: 'mp3', ids: ['a'] },
    { fileUrl: at('e'), fileExtension: 'jpg', ids: ['a'] },
    { fileUrl: at('d'), fileExtension: 'jpg', ids: ['a'] },
  ]);
});

test.each([
  ['video', { video: [{ type: 'generic', value: at('film') }] }, [[at('film'), 'mp4']]],
  ['video', { video: [{ type: 'vimeo', value: '1234' }] }, []],
  [
    'video',
    {
      video: [
        {
          videoMetaData: {
            timeline: [{ cid: 'part', assetId: 'played', startPos: 0, endPos: 2000, duration: 2000 }],
            assets: [
              { cid: 'played', url: at('clip') },
              { cid: 'left out', url: at('other clip') },
            ],
          },
        },
      ],
    },
    [[at('clip'), 'mp4']],
  ],
  [
    'video',
    {
      video: [
        { type: 'youtube', value: 'x' },
        { type: 'generic', value: at('film') },
      ],
    },
    [],
  ],
  ['podcast', { audio: [{ type: 'generic', value: at('sound') }] }, [[at('sound'), 'mp3']]],
  [
    'flashCards',
    {
      flashCards: [
        { frontContent: { text: `![audio](${at('bell')})` }, backContent: { text: `![](${at('door')})` } },
      ],
    },
    [
      [at('bell'), 'mp3'],
      [at('door'), 'jpg'],
    ],
  ],
  ['standard', { audio: [{ type: 'generic', value: at('sound') }] }, []],
] as const)('a %s page with %o', (type, page, expected) => {
  const downloads = getFilesToDownloadInLessonChapters({ lessonId: 'a', chapters: [{ type, ...page }] });
  expect(downloads.map(({ fileUrl, fileExtension }) => [fileUrl, fileExtension])).toEqual(expected);
});

test('a lesson brings all that its chapters and quizzes show, whether listed or kept by id', () => {
  const second = {
    iconsPreview: icons('preview'),
    icons: icons('own'),
    flashCards: [{ frontContent: { images: icons('front') }, backContent: { images: icons('back') } }],
    slideshow: [{ icons: icons('slide') }],
    contentPages: [{ icons: icons('page') }],
    entryQuizz: { questions: [{ icons: icons('question'), choices: [{ icons: icons('choice') }] }] },
    quizz: {
      questions: [{ explanation: `![](${at('why')})`, swipeCards: { cards: [{ icons: icons('card') }] } }],
    },
  };
  const chapters = [{ icons: icons('first') }, second];
  const ofChapters = ['first', 'preview', 'own', 'front', 'back', 'slide', 'page'];
  const lesson = { _id: 'a', icons: icons('icon'), images: icons('image'), chapters };
  const downloads = getFilesToDownloadInSingleLesson(lesson, { priority: true });
  expect(names(downloads)).toEqual(['icon', 'image', ...ofChapters, 'question', 'choice', 'why', 'card']);
  expect(downloads.every(({ priority }) => priority)).toBe(true);

  const byId = { z: { ...chapters[1], index: 2 }, b: { ...chapters[0], index: 1 } };
  expect(names(getFilesToDownloadInLessonChapters({ lessonId: 'a', chapters: byId }))).toEqual(ofChapters);
});

test('the lessons that have waited longest come first', () => {
  const lesson = (_id: string, lastUpdate?: string) => ({ _id, lastUpdate, images: icons(_id) });
  const lessons = [lesson('new', '2026-02-01'), lesson('old', '2025-02-01'), lesson('undated')];
  expect(names(getFilesToDownloadInLessons(lessons))).toEqual(['undated', 'old', 'new']);
});

test('what every screen needs has priority; what has no address on the web is no download', () => {
  const logo = {
    _id: 'd',
    _memberId: 'm',
    design: { companyLogo: icons('logo'), backgroundImageUrl: at('back') },
  };
  expect(getFilesToDownloadInConfigs([logo, { _id: 'e', _memberId: 'n', design: {} }])).toEqual([
    { fileUrl: at('logo'), fileExtension: 'jpg', priority: true, ids: ['d'] },
    { fileUrl: at('back'), fileExtension: 'jpg', priority: true, ids: ['d'] },
  ]);
  expect(getFilesToDownloadInTracks([{ _id: 't', icons: icons('track') }, { _id: 'u' }])).toEqual([
    { fileUrl: at('track'), fileExtension: 'jpg', priority: true, ids: ['t'] },
  ]);
  expect(getFilesToDownloadInUserProfile({ _id: 'u', fields: { thumbnail_url: at('me') } })).toEqual([
    { fileUrl: at('me'), fileExtension: 'jpg', priority: true, ids: ['u'] },
  ]);
  const inline = { _id: 'u', fields: { thumbnail_url_base64: 'data:image/png;base64,iVBO' } };
  expect(getFilesToDownloadInUserProfile(inline)).toEqual([]);
});
