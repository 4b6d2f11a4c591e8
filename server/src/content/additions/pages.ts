/*
 * Defines one digital lesson with a single chapter: a long Markdown text, followed by a deck with
 * one flash card, a scratch card and a plain page. The ids of the lesson, its chapter and its
 * pages are all drawn from `partsOf(280)`, so they hang on one number. The bell sound is a shared
 * snippet that goes into the chapter text twice and onto the front of the flash card once.
 */
import { EVERYBODY } from '../groups';
import { sampleId } from '../ids';
import { partsOf } from '../lessons/make';
import { picture } from '../pictures';
import type { Addition, Lesson } from '../types';

/**
 * The helpers are bound to lesson 280 and take numbers that start at 1 within it. A further page
 * needs a number of its own, here 4, or two pages would share an id.
 */
const { _id, chapter, page } = partsOf(280);

/**
 * Sound is written in the syntax of an image; the alt text `audio` is what sets it apart from the
 * counter picture in the text below, whose alt text is empty. `{media}` has no dollar sign, so
 * template literals leave it as it stands.
 */
const BELL = '![audio]({media}/sounds/door-bell.wav)';

/**
 * Within this template literal the backticks around `panel B` are escaped, and the doubled
 * backslash yields the single one that Markdown reads as a hard line break. Spaces and blank lines
 * carry meaning too: the indent nests the two bullets under step 2, and the blank line before the
 * dashes keeps them a rule, as they would otherwise turn the line above into a heading.
 */
const EVERY_FORMATTING = `# Before the first customer

Opening takes **twenty minutes** when you keep to the ~~same order~~ every day. *Never* skip the alarm: \`panel B\` stays armed until you do.

## In this order

1. Switch off the alarm
2. Walk the aisles
   - lamps that flicker
   - boxes left on the floor
3. Count the till

![]({media}/pictures/counter.png)

> A shop that is ready looks as if it had never closed.

The front door rings like this:

${BELL}

The delivery gate has the same bell, so go and look:\\
nobody likes to wait in the rain.

${BELL}

---

Customers' notes stay behind the counter.
Read [what we may keep]({media}/documents/personal-data.html) about them, or [ask Ruth](mailto:ruth@orlanta.example).`;

/** The forms of text, deck and scratch card that no other lesson has. */
export const opening: Lesson = {
  _id,
  title: 'Opening the shop',
  lang: 'en',
  summary: 'From the alarm to the first “good morning”.',
  level: 'beginning',
  type: 'digital',
  status: 'online',
  images: picture('shop'),
  author: { _userId: sampleId('person', 4) },
  category: sampleId('category', 4),
  categories: [sampleId('category', 4)],
  _accessingUserGroupIds: [EVERYBODY],
  rank: 28,
  lastUpdate: '2025-10-06T09:00:00.000Z',
  creationDate: '2025-04-07T09:00:00.000Z',
  points: 10,
  nbNotions: 1,
  private: true,
  chapters: [
    {
      _id: chapter(1),
      type: 'standard',
      mainTitle: 'The morning round',
      name: 'The morning round',
      icons: picture('shop'),
      content: EVERY_FORMATTING,
      points: 10,
      contentPages: [
        {
          _id: page(1),
          type: 'flashCards',
          name: 'Which door?',
          flashCards: [
            {
              frontContent: { text: `It rings at ten to nine. **Which door** do you go to?\n\n${BELL}` },
              backContent: {
                text: '# The delivery gate\n\n1. Count the boxes\n2. Sign **only then**\n\nSee [the stock room’s plan]({media}/documents/stock-room.pdf).',
                images: picture('delivery'),
              },
            },
          ],
        },
        {
          _id: page(2),
          type: 'scratch-card',
          name: 'What is left most often?',
          content: 'Something stays in the door about **once a month**. Rub the card to see what.',
          flashCards: [
            {
              frontContent: { images: picture('shop') },
              backContent: { text: 'The keys', images: picture('keys') },
            },
          ],
        },
        {
          _id: page(3),
          type: 'standard',
          name: 'Nine o’clock',
          content: 'Unlock the front door, put out the sign, and greet whoever comes first.',
        },
      ],
    },
  ],
};

/**
 * Holds the same object as `opening`, not a copy.
 */
export const pages: Addition = { lessons: [opening] };
