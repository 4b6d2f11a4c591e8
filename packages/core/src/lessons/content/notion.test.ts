/*
 * Checks the readers of single pages: which picture or video they choose, when they give null, and
 * which browser they announce to a package. The cases set fallbacks beside their limits, such as a
 * size that may be replaced and one that may not.
 */
import { expect, it } from 'vitest';
import { setEdition } from '../../config/edition';
import type { ContentPageRecord } from '../records';
import {
  getLessonsNotions,
  getNotionImage,
  getNotionLibcastUrl,
  getNotionSlideImage,
  getNotionVideoUrl,
  getNotionVimeoVideoId,
  getScormUserAgent,
} from './notion';

it('falls back to the original picture of a page, but not of a slide', () => {
  const icons = [{ type: 'original', url: 'o.png' }] as const;
  expect(getNotionImage({ icons }, 'site')).toBe('o.png');
  // The third argument replaces the default fallback to the original, so nothing is left to find.
  expect(getNotionImage({ icons }, 'site', 'mobile')).toBeNull();
  expect(getNotionSlideImage({ slideshow: [{ icons }] }, 0)).toBeNull();
  expect(getNotionSlideImage({ slideshow: [{ icons }] }, 0, 'original')).toBe('o.png');
});

it('finds the first video of a kind', () => {
  const page: ContentPageRecord = {
    video: [
      { type: 'libcast', value: 'https://cast/1' },
      { type: 'generic', value: 'first.mp4' },
      { type: 'generic', value: 'second.mp4' },
    ],
  };
  expect(getNotionVideoUrl(page)).toBe('first.mp4');
  expect(getNotionVimeoVideoId(page)).toBeNull();
  // Names the host of the video's address as the edition's own before the token is expected on it.
  setEdition({ cdnHost: 'cast' });
  expect(getNotionLibcastUrl(page, 'T')).toBe('https://cast/1?access_token=T');
  expect(getNotionLibcastUrl({}, 'T')).toBeNull();
});

it('joins the chapters of lessons in order', () => {
  // The lesson in the middle has no chapters and must leave no gap.
  const lessons = [{ chapters: [{ name: 'a' }, { name: 'b' }] }, {}, { chapters: [{ name: 'c' }] }];
  expect(getLessonsNotions(lessons)?.map(({ name }) => name)).toEqual(['a', 'b', 'c']);
});

const choosy = { scormContent: { useragents: { ios: 'Own' } } };

// A missing platform means Android, whose agent ends in a blank, but null means the desktop. In
// capitals, IOS finds the page's own choice yet not the built-in phone agent.
it.each<[ContentPageRecord | null, unknown, RegExp]>([
  [null, 'ios', /Macintosh/],
  [{}, null, /Macintosh/],
  [{}, 'IOS', /Macintosh/],
  [{}, 'ios', /iPhone/],
  [choosy, undefined, /Android.* $/],
  [choosy, 'IOS', /^Own$/],
])('announces a browser for %j on %s', (page, platform, agent) => {
  expect(getScormUserAgent(page, platform)).toMatch(agent);
});
