/*
 * Puts every lesson into one track, then measures opening it and filling its list, first at phone
 * size and then at desktop size.
 */
import { FIRST_WEEKS, FIRST_WEEKS_PARTS } from '../../../server/src/content/tracks';
import { sizes } from '../../browser';
import { lessonRowsOf, type Scenes } from '../scenes';

const parts = Object.values(FIRST_WEEKS_PARTS);

/** A track that holds all lessons, in two parts. */
export const scenes: Scenes = {
  lessons: [20, 1000],
  // With two parts, even ranks go to the first and odd ranks to the second.
  content: (large) => ({
    ...large,
    lessons: large.lessons.map((lesson, rank) => ({
      ...lesson,
      _accessingTrackIds: [FIRST_WEEKS],
      _trackOrganization: [{ _trackId: FIRST_WEEKS, _subTrackId: parts[rank % parts.length], rank }],
    })),
  }),
  async play({ page, measure }) {
    for (const size of ['phone', 'desktop'] as const) {
      await page.setViewportSize(sizes[size]);
      await page.waitForTimeout(3000);
      const open = () =>
        page.evaluate((_id) => meridane.getDispatch()(meridane.actions.goToTrack({ _id })), FIRST_WEEKS);
      await measure(`the track opens on a ${size}`, open, { until: 'On the shop floor', same: ['took'] });
      await measure('its list fills', () => page.waitForTimeout(5000), lessonRowsOf('track.lessons'));
      // Leaves the track, because the next opening throws if "On the shop floor" is still visible
      // when it begins.
      await page.goBack();
    }
  },
};
