/*
 * Sets up a home with something going on: tracks, lessons of one or more steps, and Maya's runs
 * through most of them. The local lesson helper joins a sketch and its further steps into one
 * lesson with a chapter sequence of its own. The runs at the end take the finished lesson objects,
 * so the lessons must be defined first, and the tracks before them. Two extra people come with
 * configurations of their own, to show the home in other states.
 */
import { variant } from '../configuration';
import { daysAgo } from '../dates';
import { EVERYBODY } from '../groups';
import { partsOf } from '../lessons/make';
import { type ShortLesson, shortLesson } from '../lessons/short';
import { maya, person, ruth, theo } from '../people';
import { attempts } from '../runs';
import { track } from '../tracks';
import type { Addition, Lesson, Person, Track } from '../types';

/**
 * A negative number of days lies ahead: the recommendation began ten days ago and ends in fifty,
 * so it is current whenever the dates are worked out.
 */
const hotTopic = {
  _recommendedUserGroupIds: [{ _userGroupIds: [EVERYBODY], startDate: daysAgo(10), endDate: daysAgo(-50) }],
};

const safety = track(320, 'Safe at work', 'helmet', 4, hotTopic);
const till = track(321, 'At the till', 'counter', 3, hotTopic);
/**
 * This track and the next two go without hotTopic; only safety and till carry the recommendation.
 */
const goods = track(322, 'Goods in, goods out', 'delivery', 3);
const spring = track(323, 'Ready for spring', 'watering', 1);
const workshop = track(324, 'The workshop corner', 'drill-masonry', 2);

/**
 * Just what changes from step to step. Drawing and category are missing on purpose of the type:
 * they come from the lesson's sketch.
 */
type Step = Pick<ShortLesson, 'title' | 'text' | 'question'>;

/** A short lesson of a track; with further steps it can be left half done. */
function lesson(
  number: number,
  of: Track,
  author: Person,
  sketch: ShortLesson,
  ...steps: readonly Step[]
): Lesson {
  // Each step goes through shortLesson with the same lesson number, so ids can't be relied on to
  // differ between steps. They are assigned afresh by position, starting at 1.
  const { chapter, question } = partsOf(number);
  // The sketch itself is the first step. A further step is laid over it and replaces title, text
  // and question, while the rest stays. Every question of a chapter gets the id of the chapter's
  // position, so the scheme holds for one question per chapter; a second would need a number of
  // its own. A chapter without a quizz stays without.
  const chapters = [sketch, ...steps]
    .flatMap((step) => shortLesson(number, { ...sketch, ...step }).chapters)
    .map((made, index) => ({
      ...made,
      _id: chapter(index + 1),
      quizz: made.quizz && {
        ...made.quizz,
        questions: made.quizz.questions.map((asked) => ({ ...asked, _id: question(index + 1) })),
      },
    }));
  // The second call makes the lesson proper, with the joined chapters passed as an override.
  // nbNotions is taken from the same array, so the count keeps up when a step is added.
  return shortLesson(number, sketch, {
    author: { _userId: author.profile._id },
    _accessingTrackIds: [of._id],
    _trackOrganization: [{ _trackId: of._id, rank: number }],
    nbNotions: chapters.length,
    chapters,
  });
}

/**
 * A sketch and two further steps. home records Maya's attempts with chapters: 2, which leaves the
 * last step open; dropping a step here would end the half-done state.
 */
const ladders = lesson(
  320,
  safety,
  ruth,
  {
    title: 'Up the ladder, down in one piece',
    drawing: 'ladder',
    category: 4,
    text: 'Open the ladder fully and lock it. All four feet stand on the floor, none on a pallet.',
    question: ['One foot of the ladder is in the air. You …', 'put cardboard under it', '*move the ladder'],
  },
  {
    title: 'Three points of contact',
    text: 'Two feet and a hand stay on the ladder. A colleague hands you what needs both hands.',
    question: ['How many hands are free on a ladder?', '*One', 'Two'],
  },
  {
    title: 'The top step',
    text: 'The top step is a shelf. If you need it to reach, you need a taller ladder.',
    question: ['You can’t quite reach. You …', 'stand on the top step', '*fetch a taller ladder'],
  },
);
/**
 * This lesson and the next two are recorded with chapters: 1, so each needs at least one further
 * step to count as under way.
 */
const prices = lesson(
  321,
  till,
  ruth,
  {
    title: 'When the price tag is wrong',
    drawing: 'tag',
    category: 3,
    text: 'If shelf and till differ, the customer pays the lower price. Nobody has to ask for it.',
    question: ['The shelf says 9.90, the till 11.90. The customer pays …', '*9.90', '11.90'],
  },
  {
    title: 'Before the next customer finds it',
    text: 'Call the aisle at once, so that the tag is changed within the hour.',
    question: ['When is the tag changed?', '*Within the hour', 'After closing'],
  },
);
const deliveries = lesson(
  322,
  goods,
  ruth,
  {
    title: 'Checking a delivery',
    drawing: 'delivery',
    category: 3,
    text: 'Count the pallets against the note while the driver is still there.',
    question: ['When do you sign the note?', 'At once', '*After counting'],
  },
  {
    title: 'A crushed box',
    text: 'Take a picture, and write the damage on the note before you sign.',
    question: ['Where does the damage go?', '*On the note', 'Into a mail, next week'],
  },
  {
    title: 'Plants first',
    text: 'Plants are unpacked and watered before anything else is moved.',
    question: ['What is unpacked first?', 'Paint', '*Plants'],
  },
);
const lawns = lesson(
  323,
  spring,
  theo,
  {
    title: 'A lawn after the winter',
    drawing: 'barrow',
    category: 1,
    text: 'Mow first, feed second, and rake out the moss two weeks later.',
    question: ['What comes first?', '*Mowing', 'Raking out the moss'],
  },
  {
    title: 'Bare patches',
    text: 'Sow when the soil has ten degrees, and keep it damp for three weeks.',
    question: ['How long must the seed stay damp?', 'Three days', '*Three weeks'],
  },
);
/**
 * Gets no run, and neither does lights. In home the two are given a featuredDate that lies ahead:
 * 60 days for this one, 59 for lights, as the index is added to -60.
 */
const fire = lesson(324, safety, ruth, {
  title: 'Fire: the first minute',
  drawing: 'extinguisher',
  category: 4,
  text: 'Raise the alarm, lead customers out, and only then think of the extinguisher.',
  question: ['You smell smoke. What comes first?', '*The alarm', 'The extinguisher'],
});
const lights = lesson(325, workshop, theo, {
  title: 'Light for a workbench',
  drawing: 'lamp',
  category: 2,
  text: 'Hang the lamp in front of the worker, never behind: nobody saws well in their own shadow.',
  question: ['Where does the lamp hang?', '*In front', 'Behind'],
});
/**
 * One of four that Maya has finished. Their age is 4 + 3 * index days: this one 4, returns 7,
 * hoses 10 and blades 13.
 */
const helmets = lesson(326, safety, ruth, {
  title: 'Helmet, gloves and goggles',
  drawing: 'helmet',
  category: 4,
  text: 'Helmet under the high racks, gloves for timber, goggles at the saw.',
  question: ['What do you wear at the saw?', 'Gloves', '*Goggles'],
});
const returns = lesson(327, till, ruth, {
  title: 'A return without a receipt',
  drawing: 'apron',
  category: 3,
  text: 'A card payment can be looked up. Without any proof, offer a voucher.',
  question: ['There is no proof of purchase. You offer …', 'cash', '*a voucher'],
});
const hoses = lesson(328, spring, theo, {
  title: 'Hoses and their fittings',
  drawing: 'watering',
  category: 1,
  text: 'Half an inch does for twenty metres. Anything longer wants three quarters.',
  question: ['Which hose suits forty metres?', 'Half an inch', '*Three quarters'],
});
const blades = lesson(329, workshop, theo, {
  title: 'Reading a saw blade',
  drawing: 'chainsaw',
  category: 2,
  text: 'Few teeth cut fast and rough, many teeth slowly and clean.',
  question: ['Which blade cuts a worktop?', 'One with few teeth', '*One with many teeth'],
});

/**
 * Two separate conditions meet here. The unvalidated address needs isAccountSecured: false on the
 * profile together with the SECURE level in the configuration. The newer version holds as long as
 * 99.0.0 is above that of the app in use.
 */
const newcomer = person(320, {
  role: 'newcomer',
  shows: 'an address that is not validated, and a newer version in the store',
  name: 'Ada Quill',
  job: 'Cashier',
  points: 0,
  profile: { isAccountSecured: false },
  configurations: [
    variant({
      securityLevel: 'SECURE',
      nativeAppsInfos: {
        android: { version: '99.0.0', storeUrl: '{media}/pictures/logo.png?store=android' },
        ios: { version: '99.0.0', storeUrl: '{media}/pictures/logo.png?store=ios' },
      },
    }),
  ],
});

/**
 * Mind the sense of the switches: forumDisabled and catalogDisabled turn something off when true,
 * the is…Enabled ones when false. In homeConfig the carousel is narrowed to featured lessons by
 * its blocList.
 */
const plain = person(321, {
  role: 'plain design',
  shows: 'the edition’s own plain home: no tabs, featured capsules and tracks only',
  name: 'Piet Vandermolen',
  job: 'Stock room',
  points: 60,
  configurations: [
    variant({
      design: {
        forumDisabled: true,
        isFluxEnabled: false,
        isLiveModuleEnabled: false,
        isTipsModuleEnabled: false,
        catalogDisabled: true,
        displayLessonAuthor: false,
        homeConfig: {
          lessonCarousel: { active: true, blocList: ['lesson-featured'], position: 1 },
          currentLiveSessions: { active: true },
          tracks: { active: true, position: 4 },
        },
      },
    }),
  ],
});

/** The first learner's home, lived in: four lessons under way and four achieved, in tracks that are recommended. */
export const home: Addition = {
  people: [newcomer, plain],
  tracks: [safety, till, goods, spring, workshop],
  lessons: [
    ...[ladders, prices, deliveries, lawns, helmets, returns, hoses, blades],
    ...[fire, lights].map((featured, index) => ({ ...featured, featuredDate: daysAgo(-60 + index) })),
  ],
  runs: [
    ...attempts(maya, ladders, { chapters: 2 }),
    ...[prices, deliveries, lawns].flatMap((begun) => attempts(maya, begun, { chapters: 1 })),
    ...[helmets, returns, hoses, blades].flatMap((done, index) =>
      attempts(maya, done, { daysAgo: 4 + 3 * index }),
    ),
  ],
};
