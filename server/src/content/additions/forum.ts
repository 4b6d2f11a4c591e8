/*
 * Provides a lesson with a lively forum and a second one whose forum is switched off. The
 * conversations are kept as compact tuples in THREADS, and discussion expands each into a full
 * record with ids, authors and dates. All of them are attached to the complaints lesson.
 */
import { daysAgo } from '../dates';
import { sampleId } from '../ids';
import { choices, partsOf } from '../lessons/make';
import { lessonCover, shortLesson } from '../lessons/short';
import { ivo, maya, ruth, theo } from '../people';
import { picture } from '../pictures';
import type { Addition, Chapter, Discussion, Lesson, Person } from '../types';

/**
 * Builds a chapter with a single question. The same number goes into the chapter's id and the
 * question's id, so it must be unique within the lesson. All arguments after title are the
 * answers, the right one starred.
 */
function chapter(number: number, name: string, content: string, title: string, ...names: string[]): Chapter {
  // Has to be the number given to lessonCover for complaints, since every chapter made here
  // belongs to that lesson.
  const parts = partsOf(420);
  // The array is built before it meets the Chapter type, so without "as const" the type field
  // would widen to string and no longer fit.
  const questions = [
    { _id: parts.question(number), type: 'simple' as const, title, choices: choices(...names) },
  ];
  const quizz = { type: 'question-list' as const, questions };
  return { _id: parts.chapter(number), type: 'standard', name, content, icons: picture('counter'), quizz };
}

/** The lesson that everybody has something to say about. */
export const complaints: Lesson = {
  ...lessonCover(420, { title: 'When a customer complains', drawing: 'counter', category: 3 }),
  summary: 'Listen first, then put it right.',
  nbNotions: 2,
  chapters: [
    chapter(
      1,
      'Hear them out',
      'Let the customer finish, and say in your own words what went wrong.',
      'What comes first?',
      '*Listening',
      'Asking for the receipt',
    ),
    chapter(
      2,
      'Put it right',
      'Offer one thing that you can do today, and do it.',
      'What do you offer?',
      'A letter from head office',
      '*What you can do today',
    ),
  ],
};

/** Not a matter for the whole firm to read about. */
export const speakingUp = shortLesson(
  421,
  {
    title: 'Speaking up in confidence',
    drawing: 'apron',
    category: 4,
    text: 'What you tell the person of trust stays with them, unless you ask otherwise.',
    question: ['Who hears of it?', '*Nobody, unless I ask', 'My manager'],
  },
  { forumDisable: true },
);

/** A reply; without a text a like. */
type Answer = readonly [author: Person, body?: string];
/**
 * days is the age of the latest message in the thread, not of its opening; discussion counts back
 * from there. Everything after the title is an answer, in the order of writing.
 */
type Thread = readonly [days: number, author: Person, title: string, ...answers: Answer[]];

/**
 * Runs from oldest to newest. Ids follow from the position, so a thread inserted in the middle
 * renumbers all that come after it; add new ones at the end to keep ids stable. A thread has room
 * for nine answers at most: the one from 14 days ago has eight and uses 4260 to 4268, and a tenth
 * answer would reach 4270, the opening of the next thread.
 */
const THREADS: readonly Thread[] = [
  [
    40,
    ruth,
    'Welcome! Tell us here what worked for you at the counter, and what did not.',
    [theo],
    [maya],
    [ivo],
  ],
  [35, theo, 'May we give a discount without asking anybody?', [ruth, 'Up to ten per cent, yes.']],
  [31, maya, 'What if the customer is plainly wrong?', [ivo, 'Then be kind about it.'], [ruth]],
  [27, ivo, 'A chair and a glass of water have ended more quarrels than any voucher.'],
  [
    22,
    theo,
    'Last Saturday a man brought back a mower that had clearly met a stone. He was loud, and the queue was long.\n\nWhat I did:\n1. Took him aside.\n2. Let him tell all of it.\n3. Rang the workshop while he listened.\n\nHe paid for the blade himself in the end, and thanked me.',
    [maya],
    [ruth, 'Well done. Taking him aside was the key.'],
  ],
  [18, maya, 'Is there a form for complaints by telephone?'],
  [
    14,
    ruth,
    'Which sentence do you open with?',
    [theo, '"Tell me what happened."'],
    [maya, '"I am sorry. Let us have a look together."'],
    [ivo, 'None. I put down what I am holding, and wait.'],
    [theo, 'That takes nerve.'],
    [ivo, 'It takes three seconds.'],
    [maya, 'I tried it today. It works!'],
    [ruth, 'These go on the wall of the staff room.'],
    [theo],
  ],
  [11, ivo, 'Never say "company policy".', [theo], [ruth]],
  [8, theo, 'Who takes over when the manager is out?', [maya, 'Whoever has the keys.']],
  [
    5,
    maya,
    'Do plants that died in the first month count as faulty?',
    [ruth, 'Shrubs and trees do.'],
    [theo, 'Bedding plants only with a photo.'],
    [maya, 'Thank you both.'],
  ],
  [2, ivo, 'There is a workshop on this next month. Bring your worst case.', [maya]],
  [
    0,
    ruth,
    'Complaints are down by a third since spring. Thank you, all!',
    [theo, 'Cake, then?'],
    [ruth, 'On Friday.'],
  ],
];

/**
 * Place 0 is the opening post and the answers count from 1. With eight answers, the opening is
 * dated eight minutes before the thread's date, the first answer seven minutes and the eighth
 * exactly on it. In the thread of day 0 the opening is thus two minutes old, as it has two
 * answers.
 */
function discussion([days, author, title, ...answers]: Thread, index: number): Discussion {
  // A minute apart, the last one at the thread's date: none lies in the future.
  const written = ({ profile }: Person, place: number) => ({
    _id: sampleId('discussion', 4200 + 10 * index + place),
    _ownerId: profile._id,
    userName: profile.alias,
    creationDate: new Date(Date.parse(daysAgo(days)) - (answers.length - place) * 60_000).toISOString(),
  });
  // The answers' index starts at 0, so one is added to keep the first answer from taking the
  // opening's id and time. A missing text is what turns an answer into an upvote, and an empty one
  // would do the same.
  return {
    ...written(author, 0),
    title,
    _lessonId: complaints._id,
    _notionId: null,
    comments: answers.map(([by, body], place) => ({
      ...written(by, place + 1),
      ...(body ? { type: 'comment', body } : { type: 'upvote' }),
    })),
  };
}

/**
 * map hands each thread's position to discussion, where it becomes part of the ids. No thread
 * belongs to speakingUp, whose forum is disabled.
 */
export const forum: Addition = { lessons: [complaints, speakingUp], discussions: THREADS.map(discussion) };
