import { daysAgo } from './dates';
import { BROOKFIELD, EVERYBODY, GARDEN, TRAINERS } from './groups';
import { ORGANISATION, sampleId } from './ids';
import { picture } from './pictures';
import type { Person, Profile } from './types';

type Sketch = Pick<Person, 'role'> &
  Partial<Omit<Person, 'profile' | 'password'>> & {
    readonly name: string;
    readonly job: string;
    readonly points: number;
    /** What differs from a profile that is in good order. */
    readonly profile?: Partial<Profile>;
  };

export const PASSWORD = 'Orlanta-2025';

/** An address at the firm, from one or more names. */
export const addressOf = (...names: readonly string[]): string =>
  `${names.map((name) => name.normalize('NFD').replace(/[^a-z]/gi, '')).join('.')}@orlanta.example`.toLowerCase();

/** Unless the sketch says otherwise, the first name is the login. */
export function person(number: number, { name, job, points, profile, ...rest }: Sketch): Person {
  const login = rest.login ?? addressOf(name.split(' ')[0]);
  return {
    password: PASSWORD,
    groups: [EVERYBODY],
    managedGroups: [],
    lastConnection: daysAgo(1),
    ...rest,
    login,
    profile: {
      _id: sampleId('person', number),
      email: login,
      alias: name,
      points,
      acceptedTosVersion: 2,
      acceptedCguVersion: { version: 2 },
      isAccountSecured: true,
      fields: { job },
      avatars: [{ _ownerMemberId: ORGANISATION, lastPoints: points }],
      accountsMerge: [],
      duplicates: [],
      notificationsSettings: { emails: { disabled: false }, notifications: { disabled: false } },
      ...profile,
    },
  };
}

export const maya = person(1, {
  role: 'learner',
  name: 'Maya Lindqvist',
  job: 'Sales adviser, tools',
  points: 340,
  groups: [EVERYBODY, BROOKFIELD],
});

export const theo = person(2, {
  role: 'second learner',
  name: 'Théo Marchand',
  job: 'Sales adviser, garden',
  points: 415,
  profile: { img: picture('portrait-2') },
  groups: [EVERYBODY, BROOKFIELD, GARDEN],
});

export const ruth = person(3, {
  role: 'manager',
  name: 'Ruth Adeyemi',
  job: 'Shop manager, Brookfield',
  points: 620,
  profile: { img: picture('portrait-1') },
  groups: [EVERYBODY, BROOKFIELD],
  managedGroups: [BROOKFIELD, GARDEN],
});

export const ivo = person(4, {
  role: 'presenter',
  name: 'Ivo Kessler',
  job: 'Trainer',
  points: 880,
  profile: { img: picture('portrait-5') },
  groups: [EVERYBODY, TRAINERS],
});

/** The four main accounts. */
export const people: Person[] = [maya, theo, ruth, ivo];

/** The role of those who only fill rankings and teams: no list of accounts names them. */
export const COLLEAGUE = 'colleague';
