/*
 * Checks in which view and from which address a page's web content is shown on each phone, and
 * where tracked content comes from under different API roots. The code under test reads the
 * edition and the phone from shared state at each call, so every case sets these before it asks.
 * The first table goes through getWebContent, the second through getTrackedContentUrl.
 */
import { playPhone } from '@meridane/platform/device/index.web';
import { expect, test, vi } from 'vitest';
import { setEdition } from '../../config/edition';
import { getDocsReaderUrl } from '../../session/docsReader';
import { getTrackedContentUrl, getWebContent } from './webContent';

/**
 * Built by the function that the code itself calls: the table proves that a document is handed to
 * the reader, not what the reader's address looks like.
 */
const read = (docUrl: string) => getDocsReaderUrl({ docUrl, accessToken: 'T' });
const WBT = 'https://partner/a.pdf?rawLogin=12345678&access_token=T&parentMemberId=M';

test.each([
  ['android', 'x://a.pdf?b', undefined, 'digital', 'pdf', 'x://a.pdf?b'],
  ['android', 'x://a', 'pdf', 'digital', 'pdf', 'x://a'],
  ['android', 'x://a.PDF', undefined, 'digital', 'web', read('x://a.PDF')],
  ['android', 'https://partner/a.pdf', 'pdf', 'external-wbt', 'web', WBT],
  ['android', 'x://a.pdf', 'pdf', 'external-wbt', 'web', 'x://a.pdf'],
  ['android', 'http://a', undefined, 'external-wbt', 'outside', 'http://a'],
  ['ios', 'http://a', undefined, 'digital', 'web', 'http://a'],
  ['ios', 'http://partner', undefined, 'external-wbt', 'web', 'http://partner'],
  ['ios', 'https://partner/a.pdf', 'pdf', 'external-wbt', 'web', WBT],
  ['ios', 'x://a.pdf', 'pdf', 'digital', 'web', 'x://a.pdf'],
  ['ios', undefined, undefined, undefined, 'web', 'x://maker'],
] as const)(
  'on %s, %s of type %s in a %s lesson: %s view',
  (phone, webContentUrl, contentType, type, kind, address) => {
    setEdition({ webSiteUrl: 'x://maker', rawLogin: 12345678, partnerHosts: ['partner'] });
    playPhone(phone);
    vi.stubGlobal('location', new URL('https://app.test'));
    const page = { webContentUrl, webContentMetadata: { contentType } };
    // Token and owner are given in every case, so the exact comparison also shows which addresses
    // must stay without them.
    expect(getWebContent(page, { type }, { accessToken: 'T', ownerMemberId: 'M' })).toEqual({
      kind,
      address,
    });
  },
);

test.each([
  [undefined, 'https://live/a', 'https://live/a'],
  ['production', 'https://stage/a', 'https://stage/a'],
  ['http://own', 'https://live/a', 'http://own/a'],
  ['http://own', 'https://stage/a', 'http://own/a'],
])('with the API root %s, tracked content at %s comes from %s', (API_ROOT, webContentUrl, address) => {
  const bases = { productionApiUrl: 'https://live', stagingApiUrl: 'https://stage' };
  setEdition({ API_ROOT, ...bases, partnerHosts: ['live', 'stage'] });
  expect(getTrackedContentUrl({ webContentUrl }, 'T')).toBe(`${address}?access_token=T`);
});
