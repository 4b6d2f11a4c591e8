/*
 * Shows the built-in badges twice, earned and not earned, on white.
 */
import { BadgeImage } from '../badges/BadgeImage';
import { badges as builtIn } from '../badges/builtInBadges';
import type { Family } from './family';

/**
 * The rule type serves as id, key and caption.
 */
const all = (isActive: boolean) =>
  Object.fromEntries(
    Object.keys(builtIn).map((ruleType) => [
      ruleType,
      <BadgeImage key={ruleType} badge={{ _id: ruleType, ruleType }} isActive={isActive} size={116} />,
    ]),
  );

export const badges: Family = {
  title: 'Badges',
  ground: 'white',
  // The certification badge is chosen by `type` and gets the design; written after the spread, it
  // would replace a built-in entry of the same name.
  controls: (design) => ({
    'BadgeImage, earned': {
      ...all(true),
      certification: (
        <BadgeImage badge={{ _id: 'a', type: 'certification' }} isActive design={design} size={116} />
      ),
    },
    'BadgeImage, not earned': all(false),
  }),
};
