/**
 * Supplies fixed placeholder content for the onsite views: one detailed training, and sessions
 * grouped by place.
 */
export const TRAINING = {
  place: 'Paris',
  date: '14/03/2026',
  hours: 7,
  people: 12,
  code: '20481357',
  text: 'Lorem ipsum dolor sit amet, consectetur adipiscing elit, sed do eiusmod tempor incididunt ut labore et dolore magna aliqua. Ut enim ad minim veniam, quis nostrud exercitation ullamco laboris.',
  speaker: { title: 'Intervenant', name: 'Prénom Nom', email: 'prenom.nom@example.com' },
} as const;

const PLACES = ['Paris', 'Lyon', 'Marseille', 'Bordeaux', 'Lille', 'Nantes', 'Strasbourg'];

/**
 * Even positions get three sessions, odd ones two. Lyon (section 1), row 1 gives day 10 + 1 + 5 =
 * 16, people (5 + 7) % 16 = 12 and code 20481357 + 110 + 1 = 20481468. Codes must stay distinct,
 * as the list uses them as keys.
 */
export const SESSIONS = PLACES.map((place, section) => ({
  place,
  sessions: (section % 2 ? [0, 1] : [0, 1, 2]).map((row) => ({
    date: `${10 + section + row * 5}/0${3 + row}/2026`,
    people: (section * 5 + row * 7) % 16,
    code: String(20481357 + section * 110 + row),
  })),
}));
