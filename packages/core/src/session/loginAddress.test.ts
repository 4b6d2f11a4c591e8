import { reportMessage } from '@meridane/platform/crashReporting';
import { beforeEach, expect, test, vi } from 'vitest';
import { setEdition } from '../config/edition';
import { withLogin, withoutLogin } from './loginAddress';

vi.mock('@meridane/platform/crashReporting', () => ({ reportMessage: vi.fn() }));

beforeEach(() =>
  setEdition({
    apiUrl: 'http://10.0.0.5:4280/api/v',
    webSiteUrl: 'https://www.firm.example',
    storageHost: 'storage.firm.example',
    cdnHost: 'CDN.firm.example',
    partnerHosts: ['academy.example', ' courses.example:8443'],
  }),
);

test.each([
  ['https://www.firm.example', 'https://www.firm.example?access_token=t0ken'],
  ['https://cdn.firm.example/a.mp4', 'https://cdn.firm.example/a.mp4?access_token=t0ken'],
  ['https://storage.firm.example/?a', 'https://storage.firm.example/?a&access_token=t0ken'],
  ['https://academy.example/c?id=4#unit-2', 'https://academy.example/c?id=4&access_token=t0ken#unit-2'],
  ['https://academy.example/#/c?id=4', 'https://academy.example/?access_token=t0ken#/c?id=4'],
  ['https://Academy.example/c?', 'https://Academy.example/c?access_token=t0ken'],
  ['https://courses.example:8443/c', 'https://courses.example:8443/c?access_token=t0ken'],
  ['http://10.0.0.5:4280/media/c', 'http://10.0.0.5:4280/media/c?access_token=t0ken'],
])('%s gets the session', (address, expected) => {
  expect(withLogin(address, { access_token: 't0ken' })).toBe(expected);
});

test.each([
  'https://thief.example/',
  'http://academy.example/',
  'http://10.0.0.5/',
  'https://courses.example/',
  'https://academy.example.thief.example/',
  'https://academy.example@thief.example/',
  'https://academy.example:443@thief.example/',
  'https://thief.example\\@academy.example/',
  'https://thief.example#@academy.example/',
  'https:academy.example',
  '//academy.example/',
  'file://academy.example/',
])('%s gets none', (address) => {
  expect(withLogin(address, { access_token: 't0ken' })).toBe(address);
});

test('a host that gets none is reported once, without what follows it', () => {
  vi.mocked(reportMessage).mockClear();
  for (const page of ['a', 'b']) withLogin(`https://odd.example/${page}?secret`, { access_token: 't0ken' });
  expect(vi.mocked(reportMessage).mock.calls).toEqual([[expect.stringMatching(/odd\.example(?!\/)/)]]);
});

test.each([
  ['https://academy.example/b?access_token=t0ken', 'https://academy.example/b?access_token=t0ken'],
  ['https://thief.example/?a=1&access_token=t0ken&b=2#c', 'https://thief.example/?a=1&b=2#c'],
  ['https://thief.example/?to=x%3Faccess_token%3Dt0ken', 'https://thief.example/'],
  ['https://thief.example/t0ken/', undefined],
  ['https://thief.example/?a=1', 'https://thief.example/?a=1'],
])('a page with the session leads to %s as %s', (address, expected) => {
  expect(withoutLogin(address, 't0ken')).toBe(expected);
});
