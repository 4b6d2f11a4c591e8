/*
 * Builds the categories and their subcategories, linked by number.
 */
import { sampleId } from './ids';
import { picture } from './pictures';
import type { Category } from './types';

/**
 * Without a parent the list of parents is empty. Category 5 has parent 1, so its id ends in 130005
 * and its `_parentIds` holds the one ending in 130001.
 */
export const category = (
  number: number,
  name: string,
  french: string,
  drawing: string,
  parent?: number,
): Category => ({
  _id: sampleId('category', number),
  name,
  name_i18n: [{ lang: 'fr', value: french }],
  icons: picture(drawing),
  _parentIds: parent === undefined ? [] : [sampleId('category', parent)],
  lastUpdate: '2025-06-02T08:00:00.000Z',
});

/**
 * Parents are given by number, so renumbering one means changing its children too.
 */
export const categories: Category[] = [
  category(1, 'Garden', 'Jardin', 'seedling'),
  category(2, 'Tools', 'Outillage', 'drill'),
  category(3, 'Customers', 'Clients', 'counter'),
  category(4, 'Safety', 'Sécurité', 'helmet'),
  category(5, 'Soil and compost', 'Terre et compost', 'compost', 1),
  category(6, 'Roses and hedges', 'Rosiers et haies', 'rose', 1),
  category(7, 'Power tools', 'Outils électriques', 'drill', 2),
];
