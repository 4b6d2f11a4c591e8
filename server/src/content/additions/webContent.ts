/*
 * Builds four lessons whose main content is a package or a web page instead of text written here.
 * The first two wrap it in an ordinary chapter with content pages; in the partner's two lessons
 * the chapter is itself the web page. Each lesson hands one number, from 360 to 363, to both
 * `partsOf` and `lessonCover`, and the two must stay equal.
 */
import { partsOf } from '../lessons/make';
import { lessonCover } from '../lessons/short';
import { picture } from '../pictures';
import type { Addition, Lesson } from '../types';

/**
 * Kept whole under its own name: a destructured `chapter` and `page` would clash with those of
 * lesson 361 in the same module.
 */
const fire = partsOf(360);

/** A SCORM 2004 package between two pages. */
export const fireSafety: Lesson = {
  ...lessonCover(360, { title: 'When it burns', drawing: 'extinguisher', category: 4 }),
  summary: 'The first two minutes, and the right extinguisher.',
  chapters: [
    {
      _id: fire.chapter(1),
      type: 'standard',
      name: 'Two minutes',
      icons: picture('extinguisher'),
      content: 'A small fire stays small for about **two minutes**. The next page lets you practise them.',
      points: 15,
      contentPages: [
        {
          _id: fire.page(1),
          type: 'scorm-offline',
          name: 'The fire drill',
          scormContent: {
            url: '{media}/packages/fire-drill.zip',
            indexName: 'index.html?shop=Brookfield',
            notStandardized: true,
            validationThreshold: 0.5,
          },
        },
        {
          _id: fire.page(2),
          type: 'standard',
          name: 'At the meeting point',
          icons: picture('shop'),
          content: 'Stay there until you have been counted. Nobody goes back for a bag.',
        },
      ],
    },
  ],
};

/**
 * The address of the rules stands both in the Markdown link and in `webContentUrl`, and `tosUrl`
 * in the configuration names the same document. Renaming it means changing all three.
 */
const notes = partsOf(361);

/** Links to a page and to a PDF document, then the page itself. */
export const customersNotes: Lesson = {
  ...lessonCover(361, { title: 'Papers behind the counter', drawing: 'counter', category: 4 }),
  summary: 'The two documents that everybody is asked about.',
  chapters: [
    {
      _id: notes.chapter(1),
      type: 'standard',
      name: 'Two documents',
      icons: picture('counter'),
      content:
        'Print [the stock room’s checklist]({media}/documents/stock-room.pdf), and know [our rules for personal data]({media}/documents/personal-data.html). The rules also follow on the next page.',
      points: 5,
      contentPages: [
        {
          _id: notes.page(1),
          type: 'web-content',
          name: 'Personal data',
          webContentUrl: '{media}/documents/personal-data.html',
          webContentMetadata: { contentType: 'html', xframeOptionsAllowed: true },
        },
      ],
    },
  ],
};

/**
 * `type` comes after the spread, so it wins over any type that `lessonCover` sets.
 */
export const palletTruck: Lesson = {
  ...lessonCover(362, { title: 'The pallet truck', drawing: 'delivery', category: 4 }),
  summary: 'A training of the Retail Academy.',
  type: 'external-wbt',
  chapters: [
    {
      _id: partsOf(362).chapter(1),
      type: 'web-content',
      name: 'The pallet truck',
      icons: picture('delivery'),
      webContentUrl: '{media}/partner/training?course=pallet-truck',
    },
  ],
};

/**
 * The lesson's id ends the address of the partner's page. With different numbers here and in
 * `lessonCover`, that address would name another lesson than the one being taken.
 */
const aid = partsOf(363);

/** The partner's page reports the progress to the server. */
export const firstAid: Lesson = {
  ...lessonCover(363, { title: 'First aid', drawing: 'helmet', category: 4 }),
  summary: 'Two units of the Retail Academy.',
  useExternalResults: true,
  chapters: [
    {
      _id: aid.chapter(1),
      type: 'web-content',
      name: 'First aid',
      icons: picture('helmet'),
      webContentUrl: `{media}/partner/courses/${aid._id}`,
      webContentMetadata: { hasExternalTrackingData: true, source: 'crossknowledge' },
    },
  ],
};

/**
 * A lesson declared above reaches the addition only if it is listed here.
 */
export const webContent: Addition = { lessons: [fireSafety, customersNotes, palletTruck, firstAid] };
