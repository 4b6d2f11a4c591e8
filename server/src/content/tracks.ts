/*
 * Holds the firm's two tracks, the ids by which other records refer to them, and a builder for
 * further tracks with the usual defaults. The two are written out in full because they carry
 * translations and, in one case, parts.
 */
import { sampleId } from './ids';
import { picture } from './pictures';
import type { Track } from './types';

export const FIRST_WEEKS = sampleId('track', 1);
/**
 * Parts take the id of their track with a suffix, so they change together with it.
 */
export const FIRST_WEEKS_PARTS = { shopFloor: `${FIRST_WEEKS}-1`, counter: `${FIRST_WEEKS}-2` };
export const GARDEN_YEAR = sampleId('track', 2);

/**
 * The number becomes both the id and the rank. 1 and 2 belong to the tracks below, so others start
 * at 3. The category is a number too, turned into an id here, and whatever stands in more replaces
 * a default, the rank included.
 */
export function track(
  number: number,
  title: string,
  drawing: string,
  category: number,
  more: Partial<Track> = {},
): Track {
  return {
    _id: sampleId('track', number),
    title,
    lang: 'en',
    description: 'A few minutes that pay off on the shop floor.',
    icons: picture(drawing),
    categories: [sampleId('category', category)],
    rank: number,
    creationDate: '2025-09-01T08:00:00.000Z',
    lastUpdate: '2025-10-06T08:00:00.000Z',
    subTracks: [],
    ...more,
  };
}

/**
 * Parts are shown from the highest rank down, so the shop floor with 2 comes before the counter
 * with 1.
 */
export const tracks: Track[] = [
  {
    _id: FIRST_WEEKS,
    title: 'Your first weeks in the shop',
    title_i18n: [{ lang: 'fr', value: 'Vos premières semaines en magasin' }],
    lang: 'en',
    description: 'From the first delivery to the first difficult customer.',
    icons: picture('shop'),
    categories: [sampleId('category', 3), sampleId('category', 4)],
    rank: 1,
    creationDate: '2024-01-15T08:00:00.000Z',
    lastUpdate: '2025-10-06T08:00:00.000Z',
    subTracks: [
      { _id: FIRST_WEEKS_PARTS.shopFloor, name: 'On the shop floor', rank: 2 },
      { _id: FIRST_WEEKS_PARTS.counter, name: 'At the counter', rank: 1 },
    ],
  },
  {
    _id: GARDEN_YEAR,
    title: 'The garden through the year',
    title_i18n: [{ lang: 'fr', value: "Le jardin au fil de l'année" }],
    lang: 'en',
    description: 'What customers plant, cut and buy from March to November.',
    icons: picture('seedling'),
    categories: [sampleId('category', 1)],
    rank: 2,
    creationDate: '2024-03-04T08:00:00.000Z',
    lastUpdate: '2025-10-06T08:00:00.000Z',
    subTracks: [],
  },
];
