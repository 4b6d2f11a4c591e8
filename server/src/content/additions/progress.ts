/*
 * Supplies seven badge rules, four grants, and six former badges under the id of `maya`. The rules
 * show three cases of artwork: a pair of pictures, a pair of inline SVG shields, or none at all.
 * Three grants name a `ruleType` and one names a badge id, so a `ruleType` that is renamed in the
 * rules has to be renamed in the grants as well.
 */
import { granted, rule, SAFETY } from '../badges';
import { sampleId } from '../ids';
import { maya } from '../people';
import { picture } from '../pictures';
import type { Addition } from '../types';

/**
 * Gives back SVG markup as text: a shield filled with `ground` and a tick drawn in `mark`. Both go
 * unchanged into quoted attributes, so pass plain colour values. There is a view box but no width
 * or height, which leaves the size to the place where it is shown.
 */
const shield = (ground: string, mark: string) =>
  `<svg viewBox="0 0 100 100"><path d="M50 4 88 17v31c0 23-15 39-38 48C27 87 12 71 12 48V17z" fill="${ground}"/><path d="m31 50 14 14 25-28" fill="none" stroke="${mark}" stroke-width="9" stroke-linecap="round" stroke-linejoin="round"/></svg>`;

/**
 * The same shield twice, in colour and in pale greys, so the outline stays equal in both states.
 */
const drawn = { svgIcon: shield('#00a0be', '#f6c445'), svgIconHidden: shield('#cfd4d6', '#f2f2f2') };
/**
 * The counterpart of `drawn` under other field names. A rule spreads one of the two or neither, as
 * rules 394 to 396 do.
 */
const pictured = { images: picture('badge'), imagesDisabled: picture('badge-grey') };

/** A badge for each source of a picture, earned by the first learner and not, and her certificate. */
export const progress: Addition = {
  badgeRules: [
    rule(390, {
      name: 'Green thumb',
      description: 'Come back on every day of a week',
      ruleType: 'regularityWeek',
      ...pictured,
    }),
    rule(391, {
      name: 'Old hand',
      description: 'Earn fifty thousand points',
      ruleType: 'pointsWon50000',
      ...pictured,
    }),
    rule(392, {
      name: 'Five in the bag',
      description: 'Pass five lessons',
      ruleType: 'lessonFinishedCount5',
      ...drawn,
    }),
    rule(393, {
      name: 'Flawless',
      description: 'Win a battle without a mistake',
      ruleType: 'battlePerfect',
      ...drawn,
    }),
    rule(394, {
      name: 'Elephant',
      description: 'Answer fifty questions in Memorize',
      ruleType: 'memoryMaster',
    }),
    rule(395, { name: 'Neck and neck', description: 'End a battle in a draw', ruleType: 'battleDraw' }),
    rule(396, {
      name: 'Forklift licence',
      description: 'Pass the lesson on the forklift',
      type: 'certification',
      ruleType: 'certifCapsule',
    }),
  ],
  grantedBadges: [
    granted(10, 1, { ruleType: 'regularityWeek' }),
    granted(11, 1, { ruleType: 'lessonFinishedCount5' }),
    granted(12, 1, { _badgeId: SAFETY }),
    granted(13, 2, { ruleType: 'lessonFinishedCount5' }),
  ],
  formerBadges: Array.from({ length: 6 }, (_, index) => ({
    _id: sampleId('badge', 3900 + index),
    _userId: maya.profile._id,
    _categoryId: sampleId('category', 4),
    lastUpdate: '2025-01-06T08:00:00.000Z',
  })),
};
