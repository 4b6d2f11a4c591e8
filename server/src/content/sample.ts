/*
 * Assembles the complete sample: for each kind of record, the firm's own list is followed by what
 * the additions bring. People then receive the extra groups that additions grant them through
 * memberships, and the feed is sorted. The result is a fresh deep copy at each call.
 */
import { additions } from './additions/all';
import { avatars } from './avatars';
import { badgeRules, grantedBadges } from './badges';
import { categories } from './categories';
import { configurations } from './configuration';
import { discussions } from './discussions';
import { groups } from './groups';
import { lessons } from './lessons/all';
import { liveSessions } from './liveSessions';
import { notifications } from './notifications';
import { people } from './people';
import { timelineActions } from './timelineActions';
import { timelineRules } from './timelineRules';
import { tips } from './tips';
import { tracks } from './tracks';
import type { Addition, Content, Person } from './types';

/** The records of one kind: the firm's own, then those of each addition. */
const withAdded = <Kind extends keyof Addition>(
  kind: Kind,
  own: NonNullable<Addition[Kind]> = [],
): NonNullable<Addition[Kind]>[number][] => [own, ...additions.map((each) => each[kind] ?? [])].flat();

/**
 * People are matched by login, so a membership still applies if it holds another object for the
 * same person. Its groups are appended to the person's own without removing duplicates, and the
 * person passed in stays as it was.
 */
function withMemberships(person: Person): Person {
  const own = withAdded('memberships').filter((each) => each.person.login === person.login);
  return {
    ...person,
    groups: [...person.groups, ...own.flatMap((each) => each.groups ?? [])],
    managedGroups: [...person.managedGroups, ...own.flatMap((each) => each.managedGroups ?? [])],
  };
}

/** Orlanta, a regional chain of garden and hardware shops, with everything switched on. */
export function sampleContent(): Content {
  // Cloning lets a caller change its content without touching the module constants or the result
  // of another call. Objects that occur twice within the content stay one object in the clone,
  // such as a tip and its feed entry's data. Functions cannot be cloned, so records must be plain
  // data. Feed ids begin with the second in hexadecimal, so sorting them downwards puts the newest
  // first.
  return structuredClone({
    configurations,
    avatars,
    people: withAdded('people', people).map(withMemberships),
    groups: withAdded('groups', groups),
    categories: withAdded('categories', categories),
    tracks: withAdded('tracks', tracks),
    badgeRules: withAdded('badgeRules', badgeRules),
    grantedBadges: withAdded('grantedBadges', grantedBadges),
    formerBadges: withAdded('formerBadges'),
    lessons: withAdded('lessons', lessons),
    runs: withAdded('runs'),
    battles: withAdded('battles'),
    tips: withAdded('tips', tips),
    liveSessions: withAdded('liveSessions', liveSessions),
    notifications: withAdded('notifications', notifications),
    discussions: withAdded('discussions', discussions),
    timelineRules: withAdded('timelineRules', timelineRules),
    timelineActions: withAdded('timelineActions', timelineActions).sort((a, b) => b._id.localeCompare(a._id)),
  });
}
