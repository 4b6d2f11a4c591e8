/*
 * Builds the content of a firm with years behind it out of the sample's, and gives its first
 * learner a run through each lesson. Ids, dates and pictures are computed from running numbers, so
 * a lesson can name its track or category without looking it up. `largeContent` makes the lessons
 * first, because the discussions and feed entries are spread over them by position. `addRuns`
 * takes such content afterwards and reads the questions to answer from its chapters. Nothing here
 * is random or depends on the clock, so two runs can be compared.
 */
import { BROOKFIELD, EVERYBODY } from '../../server/src/content/groups';
import { sampleContent } from '../../server/src/content/sample';
import type {
  Chapter,
  Content,
  Discussion,
  Lesson,
  Pictures,
  TimelineAction,
} from '../../server/src/content/types';
import type { runsOf } from '../../server/src/routes/activeLessons';

const CHAPTERS = 10;
const QUESTIONS = 3;

/**
 * An id of 24 characters: the family, then each number as five hexadecimal digits, filled up with
 * zeros after the family. Lesson 17 with chapter 2 gives `c`, 13 zeros and `0001100002`. Numbers
 * must stay below 1,048,576 (16 to the power of 5), or they take a sixth digit and the places
 * shift.
 */
const idOf = (family: string, ...numbers: readonly number[]): string =>
  family +
  numbers
    .map((number) => number.toString(16).padStart(5, '0'))
    .join('')
    .padStart(24 - family.length, '0');

const list = <Item>(length: number, make: (index: number) => Item): Item[] =>
  Array.from({ length }, (_, index) => make(index));

const pictureNames = ['rose', 'compost', 'lifting', 'drill', 'shop', 'secateurs'];

/** Each picture has an address of its own: the phone downloads it once for each. */
function picture(number: number): Pictures {
  // The query makes the address differ although six files serve all numbers. Chapters count from 0
  // and lessons from 100,000, so the two stay apart up to 10,000 lessons.
  const url = `{media}/pictures/${pictureNames[number % pictureNames.length]}.png?n=${number}`;
  return (['original', 'site', 'mobile', 'small'] as const).map((type) => ({
    type,
    url,
    mimetype: 'image/png',
  }));
}

const TEXT = 'What to say first, what to listen for, and when to call for help. ';

const chapter = (lesson: number, index: number): Chapter => ({
  _id: idOf('c', lesson, index),
  type: 'standard',
  mainTitle: `Step ${index + 1}`,
  name: `Step ${index + 1} of lesson ${lesson + 1}`,
  content: TEXT.repeat(8),
  icons: picture(lesson * CHAPTERS + index),
  points: 10,
  contentPages: [{ _id: idOf('d', lesson, index), type: 'standard', name: 'More', content: TEXT.repeat(4) }],
  quizz: {
    type: 'question-list',
    questions: list(QUESTIONS, (n) => ({
      _id: idOf('e', lesson, index, n),
      type: 'simple',
      title: 'A customer brings back a mower that was used. What do you say?',
      choices: list(4, (value) => ({
        value: value + 1,
        name: `Answer number ${value + 1}`,
        good: value === 1,
      })),
    })),
  },
});

/**
 * Eight o'clock UTC on a day from 1 January 2022 on. `Date.UTC` carries days beyond the month
 * over. The dates start again after 1,400 days: 1399 is 31 October 2025, and 1400 is 1 January
 * 2022 again.
 */
const dateOf = (day: number): string => new Date(Date.UTC(2022, 0, 1 + (day % 1400), 8)).toISOString();

const TRACKS = 100;
const CATEGORIES = 60;
const ROOT_CATEGORIES = 12;
const TIPS = 300;
/** So many lessons, the last ones, are begun and not finished. */
const IN_PROGRESS = 6;

/**
 * Takes any running number and wraps it, so 2,000 lessons put 20 on each track.
 */
const trackOf = (number: number): string => idOf('7', number % TRACKS);
const categoryOf = (number: number): string => idOf('6', number % CATEGORIES);

/** Copies of the sample's tracks, categories and tips, which the lessons are spread over. */
function shelves({ tracks, categories, tips }: Content): Pick<Content, 'tracks' | 'categories' | 'tips'> {
  const moreTracks = list(TRACKS, (number) => {
    const like = tracks[number % tracks.length];
    return {
      ...like,
      _id: trackOf(number),
      title: `${like.title} ${number + 1}`,
      categories: [categoryOf(number)],
    };
  });
  const moreCategories = list(CATEGORIES, (number) => {
    const like = categories[number % categories.length];
    // The first 12 are roots, and the other 48 hang below them, four to each: category 14 is a
    // child of root 2, since 14 % 12 = 2.
    const _parentIds = number < ROOT_CATEGORIES ? [] : [categoryOf(number % ROOT_CATEGORIES)];
    return {
      ...like,
      _id: categoryOf(number),
      name: `${like.name} ${number + 1}`,
      name_i18n: [],
      _parentIds,
    };
  });
  const moreTips = list(TIPS, (number) => ({
    ...tips[number % tips.length],
    _id: idOf('4', number),
    cid: `clargetip${number}`,
    createdAt: dateOf(number),
    _accessingUserGroupIds: [],
    _categoryIds: [categoryOf(number)],
  }));
  // The sample's own tracks and categories stay beside the copies, while its tips give way to
  // them.
  return {
    tracks: [...tracks, ...moreTracks],
    categories: [...categories, ...moreCategories],
    tips: moreTips,
  };
}

/**
 * A sample lesson lends all that isn't replaced here, and its own chapters are left out for
 * generated ones. `like` must not be empty, or there is nothing to take apart.
 */
const largeLesson = (like: readonly Lesson[], number: number): Lesson => {
  const { chapters: _, ...shell } = like[number % like.length] as Lesson;
  return {
    ...shell,
    _id: idOf('b', number),
    title: `${number + 1}. ${shell.title}`,
    images: picture(100_000 + number),
    lastUpdate: dateOf(number),
    creationDate: dateOf(number),
    _accessingUserGroupIds: [EVERYBODY],
    _accessingTrackIds: [trackOf(number)],
    _trackOrganization: [{ _trackId: trackOf(number), rank: number }],
    category: categoryOf(number),
    categories: [categoryOf(number)],
    chapters: list(CHAPTERS, (index) => chapter(number, index)),
  };
};

export type Amounts = { readonly lessons: number; readonly feed: number; readonly discussions: number };

/** The sample firm after years: thousands of lessons, feed entries and comments. */
export function largeContent({ lessons: count, feed, discussions: threads }: Amounts): Content {
  const sample = sampleContent();
  const usual = sample.lessons.filter(
    (lesson) => lesson.status === 'online' && !('_externalId' in lesson) && !lesson.playMode,
  );
  const lessons = list(count, (number) => largeLesson(usual, number));
  // The same person as in `addRuns`, so that the comments and the runs belong to one learner.
  const learner = sample.people[0]?.profile._id ?? '';
  const said = (day: number) => ({
    _ownerId: learner,
    userName: 'Maya Lindqvist',
    creationDate: dateOf(day),
  });
  const discussions = list(
    threads,
    (number): Discussion => ({
      _id: idOf('f', number),
      ...said(number),
      title: `Question ${number + 1} about this lesson`,
      _lessonId: idOf('b', number % count),
      comments: list(10, (n) => ({
        _id: idOf('f', number, n + 1),
        ...said(number + n),
        type: 'comment',
        body: TEXT,
      })),
    }),
  );
  const timelineActions = list(feed, (number): TimelineAction => {
    // An entry carries its lesson without the chapters, which would otherwise be repeated in each.
    const { chapters: _, ...lesson } = lessons[number % count] as Lesson;
    // Entries go back one hour each from the start of 2025: number 24 is from midnight of 31
    // December 2024. Their ids begin with that time in seconds, as eight hexadecimal digits, and
    // so differ too.
    const createdAt = new Date(Date.UTC(2025, 0, 1) - number * 3_600_000).toISOString();
    return {
      _id: `${Math.floor(Date.parse(createdAt) / 1000).toString(16)}d4b8e2a7c9250000`,
      createdAt,
      actionType: 'activity-capsule-published',
      _userGroupIds: [number % 2 ? EVERYBODY : BROOKFIELD],
      public: true,
      data: { lesson },
    };
  });
  return { ...sample, ...shelves(sample), battles: [], lessons, discussions, timelineActions };
}

/** Gives the first learner a run through each of these lessons: finished, but for the last few. */
export function addRuns(runs: ReturnType<typeof runsOf>, { people, lessons }: Content): void {
  const learner = people[0]?.profile._id ?? '';
  lessons.forEach(({ _id: _lessonId, chapters }, number) => {
    const start = Date.parse(dateOf(number));
    // Of 2,000 lessons, 0 to 1993 are finished. With six or fewer, none is.
    const isFinished = number < lessons.length - IN_PROGRESS;
    const done = isFinished ? chapters : chapters.slice(0, 4);
    // Three questions a chapter make 30 answers for a finished lesson and 12 for one that stops
    // after four chapters.
    const questions = done.flatMap(({ quizz }) => quizz?.questions ?? []);
    // The key is the run's `clientId` as well. A second call with as many lessons replaces the
    // runs instead of adding to them.
    runs.set(`c-${number}`, {
      _id: idOf('a', number),
      clientId: `c-${number}`,
      _lessonId,
      _userId: learner,
      ...(isFinished && { achieved: 100 }),
      entryQuizzAnswers: [],
      answers: questions.map(({ _id }, n) => ({
        _questionId: _id,
        values: [1 + (n % 4)],
        startTimeStamp: start + n * 9000,
        endTimeStamp: start + n * 9000 + 7000,
      })),
      attemptNumber: 1,
      startDate: dateOf(number),
      lastDate: dateOf(number),
      score: 20,
      archived: false,
    });
  });
}
