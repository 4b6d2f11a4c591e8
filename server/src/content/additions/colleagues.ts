import { daysAgo } from '../dates';
import { BROOKFIELD, EVERYBODY, GARDEN, TRAINERS } from '../groups';
import { drills } from '../lessons/drills';
import { lifting } from '../lessons/lifting';
import { roses } from '../lessons/roses';
import { addressOf, COLLEAGUE, person } from '../people';
import { picture } from '../pictures';
import { attempts, type Manner } from '../runs';
import type { Addition, Lesson } from '../types';
import { rangeLessons } from './range';

const names =
  `Amara Okafor, Bruno Salvetti, Chloé Perrin, Dmitri Volkonsky, Elif Karaca, Farid Benali, Greta Holm,
  Hugo Almeida, Inès Carpentier, Jonas Weidner, Keiko Morita, Liam Donnelly, Marta Zielinska, Nikhil Raman,
  Olga Petrenko, Pablo Quiroga, Quentin Favre, Rosa Bellini, Samir Haddad, Tilda Nyberg, Umberto Greco,
  Vera Novotna, Wim Verhoeven, Ximena Duarte, Yusuf Demirel, Zoé Lambert, Anton Reiter, Bea Whitlock,
  Carlos Mendes, Dana Ionescu, Émile Rousset, Fatou Diallo, Gareth Pryce, Hanna Virtanen, Idris Warsame,
  Julia Brandt, Kofi Mensah, Lucía Ferrer, Milan Horvat, Noor Rahimi, Oscar Tennant,
  Priscilla Montgomery-Featherstone, Rafael Couto, Sanna Eklund, Tomás Iriarte`.split(/,\s+/);

const jobs = ['Sales adviser, garden', 'Sales adviser, tools', 'Cashier', 'Stock room', 'Paint desk'];
/** Those with a picture of themselves, which is named like their address. */
const PICTURED =
  'Amara Anton Bruno Chloé Elif Émile Farid Fatou Hugo Jonas Keiko Kofi Liam Marta Olga Pablo Zoé'.split(' ');
/** The first ones have finished the roses. */
const ROSE_CUTTERS = 15;
const BROOKFIELD_STAFF = 34;

/** Days since the last connection: some never came, some not for more than a month. */
function absenceOf(index: number): number | undefined {
  if (index >= ROSE_CUTTERS && index % 6 === 5) return undefined;
  return index % 5 === 3 ? 35 + 2 * index : 0.2 + ((index * 7) % 23);
}

/** The first colleague has the long track in every state: passed, failed, begun and untouched. */
function rangeOf(index: number): readonly Manner[] {
  if (index === 0)
    return [{}, {}, {}, {}, {}, {}, { mistakes: 1 }, {}, { mistakes: 1 }, { chapters: 0 }, { chapters: 0 }];
  return Array.from({ length: (index * 3) % 5 }, (_, place) => ({ mistakes: (index + place) % 4 ? 0 : 1 }));
}

function playsOf(index: number): readonly (readonly [Lesson, Manner])[] {
  const plays = rangeOf(index).map((manner, place): [Lesson, Manner] => [
    rangeLessons[(index + place) % rangeLessons.length],
    manner,
  ]);
  // Most of them made no mistake: a newcomer to this ranking stands below the rows that a screen shows.
  if (index < ROSE_CUTTERS)
    plays.push([roses, { mistakes: Math.floor(Math.max(0, index - 8) / 2), seconds: 5 + index }]);
  if (index % 4 === 1) plays.push([lifting, { mistakes: index % 3 }]);
  if (index % 7 === 2) plays.push([drills, index % 2 ? { chapters: 1 } : { mistakes: index % 3 }]);
  return plays;
}

function colleague(name: string, index: number) {
  const absence = absenceOf(index);
  const [firstName = '', ...surnames] = name.split(' ');
  const login = addressOf(firstName, ...surnames);
  const sketch = {
    role: COLLEAGUE,
    name,
    login,
    job: jobs[index % jobs.length],
    groups: [
      EVERYBODY,
      ...(index < BROOKFIELD_STAFF ? [BROOKFIELD] : []),
      ...(index % jobs.length === 0 ? [GARDEN] : []),
      ...(index % 20 === 2 ? [TRAINERS] : []),
    ],
    lastConnection: absence === undefined ? undefined : daysAgo(absence),
    profile: PICTURED.includes(firstName) ? { img: picture(login.replace(/@.*/, '')) } : {},
  };
  const newcomer = person(101 + index, { ...sketch, points: 0 });
  if (absence === undefined) return { person: newcomer, runs: [] };
  const runs = playsOf(index).flatMap(([lesson, manner], place) =>
    attempts(newcomer, lesson, { ...manner, daysAgo: absence + 2 * place }),
  );
  // The rest was won in revisions and battles.
  const points = runs.reduce((total, { score }) => total + score, (index * 173) % 900);
  return { person: person(101 + index, { ...sketch, points }), runs };
}

const made = names.map(colleague);

/** Those who fill rankings, teams and the lists of opponents. The same at every start, but for their dates. */
export const colleagues: Addition = {
  people: made.map((each) => each.person),
  runs: made.flatMap(({ runs }) => runs),
};
