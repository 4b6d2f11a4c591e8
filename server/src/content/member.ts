/*
 * Builds the account that the management console shows for its one member, from the sample content
 * and some records made here. Small builders number these records in a 'console' series and name
 * the member as their owner. The constants made with them are used again by id, so that tracks,
 * categories, creator groups and lessons point at one another. sampleMemberAccount copies the
 * first three lessons and the groups out of the Content that it is given, puts the fixed records
 * beside them and leaves that Content unchanged.
 */
import { daysAgo } from './dates';
import { BROOKFIELD, EVERYBODY, GARDEN } from './groups';
import { sampleId } from './ids';
import { ivo, maya, ruth, theo } from './people';
import type { Content } from './types';

/** A record of the console: the server keeps whatever it is given. */
export type Stored = { readonly _id: string; readonly [more: string]: unknown };

/**
 * Groups nest to any depth. A group without subgroups may lack the children key altogether, as the
 * head office does, so a reader must allow for undefined.
 */
export type CreatorGroup = Stored & { readonly children?: readonly CreatorGroup[] };

/** Who logs in at the management console. */
export const MEMBER = ivo.profile._id;

/**
 * One series of numbers serves all kinds of record here, so a new record needs a number that is
 * still free; 100 to 102 go to the copied lessons.
 */
const id = (number: number) => sampleId('console', number);
/**
 * The given fields are spread last, so a record can replace the owner or the date as well as add
 * to them.
 */
const own = (number: number, fields: object): Stored => ({
  _id: id(number),
  _ownerId: MEMBER,
  lastUpdate: daysAgo(30),
  ...fields,
});

const shops = { _id: id(1), name: 'Shops', uniqueName: 'shops' };
const gardenCentres = { _id: id(2), name: 'Garden centres', uniqueName: 'garden-centres' };
const headOffice = { _id: id(3), name: 'Head office', uniqueName: 'head-office' };

/**
 * A child stands inside its parent and also names it in _parentIds, so both must change when a
 * group moves: Garden centres is among the children of Shops and lists the id of Shops. A group at
 * the top has an empty list.
 */
const creatorGroups: readonly CreatorGroup[] = [
  { ...shops, _parentIds: [], children: [{ ...gardenCentres, _parentIds: [shops._id] }] },
  { ...headOffice, _parentIds: [] },
];

const seasons = own(10, { name: 'Seasons', _parentIds: [] });
/**
 * The creator group is given both by id and as a whole; taking both from one constant keeps them
 * in agreement.
 */
const springRush = own(20, {
  title: 'The spring rush',
  lang: 'en',
  _userGroupIds: [GARDEN],
  _categoryIds: [seasons._id],
  _creatorGroupId: gardenCentres._id,
  creatorGroup: gardenCentres,
});

/** Enough to write lessons of one's own, and to see how one shop does. */
const authorsRights = {
  editionRights: { enabled: true, lessons: { all: false, own: { validation: true } } },
  diffusionRights: { enabled: true, accessingGroupIds: [BROOKFIELD], outputs: { web: true } },
  animationRights: { enabled: true, forum: { view: 'ownCapsules', edit: 'ownCapsules' } },
  statisticsRights: { enabled: true, users: 'restricted', usersRestrictedGroups: [BROOKFIELD] },
};

/** A sister firm for which the member may act. */
export const sisterFirm = {
  _id: id(30),
  login: 'training@orlanta-north.example',
  email: 'training@orlanta-north.example',
  companyName: 'Orlanta North',
  creatorGroup: { _id: id(31), name: 'Guest authors' },
  authorisation: { _id: id(32), inheritedOptions: ['tips'], ...authorsRights },
};

/** The member's account as the console shows it, with copies of the firm's groups and of a few of its lessons. */
export function sampleMemberAccount({ configurations, groups, lessons, people }: Content) {
  // The new values follow the spread, or the firm's own id and status would win. The third lesson,
  // at index 2, becomes id(102), a draft with rank 3; the two before it are online. Only the top
  // level is copied: the chapters are still the objects of the Content.
  const ownLessons = lessons.slice(0, 3).map(
    (lesson, index): Stored => ({
      ...lesson,
      _id: id(100 + index),
      _ownerId: MEMBER,
      _creatorId: MEMBER,
      status: index === 2 ? 'draft' : 'online',
      _accessingTrackIds: [springRush._id],
      _trackOrganization: [{ _trackId: springRush._id, rank: index + 1 }],
    }),
  );
  // Has to equal the id of the first copied lesson, 100 + 0, because the suggestion and the
  // activities below refer to that lesson.
  const _lessonId = id(100);
  return {
    options: ['enterprise', 'hierarchy', 'live', 'tips', 'user-statistics'],
    accessingAccounts: [sisterFirm],
    profile: { firstname: 'Ivo', lastname: 'Kessler', locale: 'en' },
    author: { _id: id(40), alias: ivo.profile.alias, bio: 'Twenty years behind the counter.', links: [] },
    config: {
      ...configurations[0],
      locale: 'en',
      lrsConfig: { lrsUrl: 'https://records.orlanta.example', lrsLogin: 'orlanta', lrsSecret: 'made up' },
      customLogin: { type: 'default' },
      integration: { lessonExtDataSources: [{ name: 'Product sheets', mappings: [] }] },
    },
    creatorGroups,
    lessons: ownLessons,
    categories: [seasons, own(11, { name: 'Spring', _parentIds: [seasons._id] })],
    tracks: [
      springRush,
      own(21, { title: 'At the till', lang: 'en', _userGroupIds: [EVERYBODY], disabled: true }),
      own(22, { title: 'Catalog', lang: 'en', trackType: 'catalog' }),
    ],
    userGroups: groups.map(
      (group): Stored => ({
        ...group,
        cached: {
          userIds: people
            .filter((person) => person.groups.includes(group._id))
            .map(({ profile }) => profile._id),
        },
      }),
    ),
    /** Groups in the firm's directory that have not been imported. */
    googleGroups: [own(50, { title: 'Delivery drivers', _externalId: 'drivers@orlanta.example' })],
    authorisations: [
      {
        _id: id(60),
        email: ruth.login,
        userId: ruth.profile._id,
        type: 'contentCreator',
        parentGroup: shops._id,
        ...authorsRights,
      },
    ],
    notifications: [own(70, { title: 'New lessons for spring', _userGroupIds: [GARDEN] })],
    suggestions: [
      own(80, {
        _lessonId,
        _userId: theo.profile._id,
        status: 'pending',
        question: { type: 'simple', title: 'Which soil suits roses?' },
      }),
    ],
    cursuses: [own(90, { name: 'Apprenticeship', cursusClasses: [{ _id: id(91), name: 'First year' }] })],
    activities: [
      { _userId: maya.profile._id, _lessonId, startDate: daysAgo(9), duration: 420_000 },
      { _userId: theo.profile._id, _lessonId, startDate: daysAgo(2), duration: 300_000 },
    ],
  };
}
