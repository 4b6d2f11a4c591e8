/** The organisation that the app is built for; the app's edition configuration names the same ids. */
export const ORGANISATION = '5f3c1a20d4b8e2a7c9100001';
export const CONFIGURATION = '5f3c1a20d4b8e2a7c9100002';

const families = {
  person: '11',
  group: '12',
  category: '13',
  track: '14',
  lesson: '15',
  chapter: '16',
  question: '17',
  avatar: '18',
  badge: '19',
  session: '20',
  tip: '21',
  discussion: '22',
  notification: '23',
  timelineRule: '24',
  page: '25',
  battle: '43',
  /** Whatever only the management console shows. */
  console: '50',
} as const;

/** A readable object id that stays the same from run to run. */
export function sampleId(family: keyof typeof families, number: number): string {
  return `5f3c1a20d4b8e2a7c9${families[family]}${number.toString(16).padStart(4, '0')}`;
}
