import { playPhone } from '@meridane/platform/device/index.web';
import { expect, test, vi } from 'vitest';
import { setEdition } from '../../config/edition';
import { getDocsReaderUrl } from '../../session/docsReader';
import { getTrackedContentUrl, getWebContent } from './webContent';

const read = (docUrl: string) => getDocsReaderUrl({ docUrl, accessToken: 'T' });
const WBT = 'x://a.pdf&rawLogin=12345678&access_token=T&parentMemberId=M';

test.each([
  ['android', 'x://a.pdf?b', undefined, 'digital', 'pdf', 'x://a.pdf?b'],
  ['android', 'x://a', 'pdf', 'digital', 'pdf', 'x://a'],
  ['android', 'x://a.PDF', undefined, 'digital', 'web', read('x://a.PDF')],
  ['android', 'x://a.pdf', 'pdf', 'external-wbt', 'web', WBT],
  ['android', 'http://a', undefined, 'external-wbt', 'outside', 'http://a'],
  ['ios', 'http://a', undefined, 'digital', 'web', 'http://a'],
  ['ios', 'x://a.pdf', 'pdf', 'external-wbt', 'web', WBT],
  ['ios', 'x://a.pdf', 'pdf', 'digital', 'web', 'x://a.pdf'],
  ['ios', undefined, undefined, undefined, 'web', 'x://maker'],
] as const)(
  'on %s, %s of type %s in a %s lesson: %s view',
  (phone, webContentUrl, contentType, type, kind, address) => {
    setEdition({ webSiteUrl: 'x://maker', rawLogin: 12345678 });
    playPhone(phone);
    vi.stubGlobal('location', new URL('https://app.test'));
    const page = { webContentUrl, webContentMetadata: { contentType } };
    expect(getWebContent(page, { type }, { accessToken: 'T', ownerMemberId: 'M' })).toEqual({
      kind,
      address,
    });
  },
);

test.each([
  [undefined, 'x://live/a', 'x://live/a'],
  ['production', 'x://stage/a', 'x://stage/a'],
  ['x://own', 'x://live/a', 'x://own/a'],
  ['x://own', 'x://stage/a', 'x://own/a'],
])('with the API root %s, tracked content at %s comes from %s', (API_ROOT, webContentUrl, address) => {
  setEdition({ API_ROOT, productionApiUrl: 'x://live', stagingApiUrl: 'x://stage' });
  expect(getTrackedContentUrl({ webContentUrl }, 'T')).toBe(`${address}?access_token=T`);
});
