import { expect, it } from 'vitest';
import { withoutQuery } from './withoutQuery';

const url = 'https://files.test/clip.mp4';

it.each([
  { url: `${url}?signature=SECRET`, method: 'PUT' },
  { url, method: 'PUT', 'http.query': 'signature=SECRET' },
])('keeps tokens out of reports (%#)', (data) => {
  expect(withoutQuery({ category: 'http', data })).toEqual({
    category: 'http',
    data: { url, method: 'PUT' },
  });
});
