/*
 * Answers the animation rights from the console state. `rightOf` takes the family from the acting
 * authorisation and hands it to a predicate of `animation`; without an authorisation the member's
 * "enterprise" option decides.
 */
import type { ConsoleState } from '../state';
import { currentAuthorisation, hasNamedOption, rightOf } from './account';
import * as animation from './animation';
import { isEnabled } from './family';
import { buildAnimationRights } from './profiles';
import type { AnimationRights } from './records';

export const hasAnimationRights = rightOf('animationRights', (rights) => isEnabled(rights));
export const canAccessForum = rightOf('animationRights', animation.canAccessForum);
export const canAccessSuggestions = rightOf('animationRights', animation.canAccessSuggestions);
export const hasAccessToLivePage = rightOf('animationRights', animation.canAccessLive);
export const canAccessNotifications = rightOf('animationRights', animation.hasNotificationAccess);

/**
 * An authorisation without this family also gets the deputy's rights here, while the selectors
 * above answer false for it.
 */
export const getAnimationRights = (state: ConsoleState): AnimationRights =>
  currentAuthorisation(state)?.animationRights ?? buildAnimationRights('deputy');

/**
 * The family has to be enabled first, so the option `recommended-tracks` opens nothing by itself.
 */
export const hasAnyActiveAnimationAccess = (state: ConsoleState): boolean =>
  hasAnimationRights(state) &&
  (canAccessForum(state) ||
    canAccessSuggestions(state) ||
    hasAccessToLivePage(state) ||
    canAccessNotifications(state) ||
    hasNamedOption(state, 'recommended-tracks'));
