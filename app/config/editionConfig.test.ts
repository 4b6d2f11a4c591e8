/*
 * Checks that every page in the edition's menu, hidden ones included, is also in the menu of the
 * server's sample configuration.
 */
import { variant } from '@meridane/server/content/configuration';
import { expect, test } from 'vitest';
import { EDITION_CONFIG } from './editionConfig';

const pages = EDITION_CONFIG.memberConfig?.design?.menuItems ?? [];

test.each(pages.map(({ name }) => name))('the sample firm has %s in its menu, too', (name) => {
  const { menuItems } = variant({}).design;
  expect(menuItems).toContainEqual(expect.objectContaining({ name }));
});
