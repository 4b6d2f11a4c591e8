/*
 * Answers the diffusion rights from the console state and filters groups and tracks by them. The
 * selectors made by `rightOf` ask the acting authorisation, or else the member's own account.
 * Publishing also depends on the configuration of the catalog, and the filters return lists rather
 * than a yes or no.
 */
import { type Collection, valuesOf } from '../../common/collection';
import { memo } from '../../common/memo';
import { isCatalogActive } from '../config/selectors';
import { EMPTY_LIST } from '../empty';
import type { Identified, Maybe } from '../ids';
import type { ConsoleState } from '../state';
import { currentAuthorisation, rightOf } from './account';
import * as diffusion from './diffusion';
import { isEnabled } from './family';

export const hasDiffusionAccess = rightOf('diffusionRights', (rights) => isEnabled(rights));
export const canCreateGroups = rightOf('diffusionRights', diffusion.hasGroupCreationAccess);
export const canAccessGroup = rightOf('diffusionRights', diffusion.hasGroupAccess);
export const canAccessGroupPage = rightOf('diffusionRights', diffusion.hasSomeGroupsAccess);
export const canModifyGroup = rightOf('diffusionRights', diffusion.hasGroupModificationAccess);
export const canCreateTrack = rightOf('diffusionRights', diffusion.hasTrackCreationAccess);
export const canAccessTrack = rightOf('diffusionRights', diffusion.hasTrackAccess);
export const canModifyTrack = rightOf('diffusionRights', diffusion.hasTrackModificationAccess);

/** Open to every member's own account, and granted even by a family that is not enabled. */
const output = (name: 'scorm' | 'web' | 'application') =>
  rightOf(
    'diffusionRights',
    (rights) => !!rights?.outputs?.[name],
    () => true,
  );

export const canExportScorm = output('scorm');
export const shouldDisplayWebappLinks = output('web');
export const shouldDisplayAppLinks = output('application');

const mayPublish = rightOf('diffusionRights', diffusion.hasPublishToCatalogRights);

/**
 * Both must hold: a closed catalog stops even a holder with `publishToCatalog`.
 */
export const canPublishToCatalog = (state: ConsoleState): boolean =>
  isCatalogActive(state) && mayPublish(state);

/**
 * A missing collection gives `EMPTY_LIST`; otherwise each call builds a new array, even if nothing
 * has changed.
 */
export const filterTrackByAccess = <T extends Identified>(
  state: ConsoleState,
  tracks: Maybe<Collection<T>>,
): readonly T[] => (tracks ? valuesOf(tracks).filter(({ _id }) => canAccessTrack(state, _id)) : EMPTY_LIST);

/**
 * The result keeps the order of `groups`, and ids that match no group are dropped.
 */
const groupsAmong = memo(<T extends Identified>(groups: readonly T[], ids: readonly string[]): readonly T[] =>
  groups.filter(({ _id }) => ids.includes(_id)),
);

/** Only an enabled family with a list of groups narrows them. */
export function filterNotificationAllowed<T extends Identified>(
  state: ConsoleState,
  groups: Maybe<readonly T[]>,
): readonly T[] {
  if (!groups) return EMPTY_LIST;
  const rights = currentAuthorisation(state)?.diffusionRights;
  // `notifyAll` wins over the list, even an empty one. Members who act for themselves have no
  // `rights` here, so nothing narrows their groups.
  const allowed = !rights?.notifyAll && diffusion.accessNotificationGroups(rights);
  // An empty array is truthy: `[]` leaves no groups, whereas undefined or false leaves them all. A
  // check of the length would mix up the two cases.
  return allowed ? groupsAmong(groups, allowed) : groups;
}
