import { BROOKFIELD, EVERYBODY, GARDEN, TRAINERS } from './groups';
import { ORGANISATION, sampleId } from './ids';
import type { Person } from './types';

type Sketch = Pick<Person, 'role' | 'groups'> & {
  readonly name: string;
  readonly points: number;
  readonly job: string;
  readonly managedGroups?: readonly string[];
};

const PASSWORD = 'Orlanta-2025';

function person(number: number, sketch: Sketch): Person {
  const [first = ''] = sketch.name.split(' ');
  const login = `${first
    .normalize('NFD')
    .replace(/[^a-z]/gi, '')
    .toLowerCase()}@orlanta.example`;
  return {
    login,
    password: PASSWORD,
    role: sketch.role,
    groups: sketch.groups,
    managedGroups: sketch.managedGroups ?? [],
    profile: {
      _id: sampleId('person', number),
      email: login,
      alias: sketch.name,
      points: sketch.points,
      acceptedTosVersion: 2,
      acceptedCguVersion: { version: 2 },
      isAccountSecured: true,
      fields: { job: sketch.job },
      avatars: [{ _ownerMemberId: ORGANISATION, lastPoints: sketch.points }],
      accountsMerge: [],
      duplicates: [],
      notificationsSettings: { emails: { disabled: false }, notifications: { disabled: false } },
    },
  };
}

export const people: Person[] = [
  person(1, {
    role: 'learner',
    name: 'Maya Lindqvist',
    job: 'Sales adviser, tools',
    points: 340,
    groups: [EVERYBODY, BROOKFIELD],
  }),
  person(2, {
    role: 'second learner',
    name: 'Théo Marchand',
    job: 'Sales adviser, garden',
    points: 415,
    groups: [EVERYBODY, BROOKFIELD, GARDEN],
  }),
  person(3, {
    role: 'manager',
    name: 'Ruth Adeyemi',
    job: 'Shop manager, Brookfield',
    points: 620,
    groups: [EVERYBODY, BROOKFIELD],
    managedGroups: [BROOKFIELD, GARDEN],
  }),
  person(4, {
    role: 'presenter',
    name: 'Ivo Kessler',
    job: 'Trainer',
    points: 880,
    groups: [EVERYBODY, TRAINERS],
  }),
];
