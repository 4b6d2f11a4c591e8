/*
 * Answers the edition rights from the console state. `editionRight` fixes the family, so the
 * selectors only supply a predicate from `edition`, and `lessonRight` adds the lesson and the
 * acting account. Members who act for themselves are judged by the "enterprise" option, without a
 * look at the lesson.
 */
import type { ConsoleState } from '../state';
import {
  currentActingAccount,
  currentAuthorisation,
  hasOptionHierarchy,
  isEnterpriseMember,
  rightOf,
} from './account';
import * as edition from './edition';
import { isEnabled } from './family';
import type { EditionRights } from './records';

/**
 * The test runs only under an authorisation, and gets undefined when that lacks the family.
 */
const editionRight = (test: (rights: EditionRights | undefined) => boolean) => rightOf('editionRights', test);

export const hasEditionRights = editionRight(isEnabled);
export const canAccessCategories = editionRight(edition.hasCategoryAccess);
export const canEditCategories = editionRight(edition.hasCategoryEditionAccess);
export const canCreateCategory = editionRight(edition.hasCategoryCreationAccess);
export const canFeaturedDate = editionRight(edition.hasFeaturedDateAccess);
export const canEditDesign = editionRight(edition.hasEditDesignRights);
export const canEditAuthorisations = editionRight(edition.hasAuthorisationEditionRights);
export const canCreateLesson = editionRight((editionRights) =>
  edition.hasLessonCreationRights({ editionRights }),
);
export const canEditTips = editionRight((editionRights) => edition.hasTipsEditionRights({ editionRights }));

export const isLessonAdmin = editionRight(edition.hasLessonAdminAccess);
/**
 * These three are the same function as `isLessonAdmin`, so a change there changes them, too.
 */
export const canAccessMediaLibrary = isLessonAdmin;
export const canAccessSuggestedQuizz = isLessonAdmin;
export const canAccessExternalContentSources = isLessonAdmin;

/**
 * For one's own account "enterprise" is not enough here; the "hierarchy" option is needed as well.
 * Under an authorisation neither is asked.
 */
export const canEditCreatorGroups = rightOf(
  'editionRights',
  edition.hasCreatorGroupsEditionAccess,
  (state) => isEnterpriseMember(state) && hasOptionHierarchy(state),
);

/**
 * No `memberId` is passed, and none is needed: the test runs only under an authorisation, which
 * comes from the acting account, so ownership goes by that account.
 */
const lessonRight =
  (test: (actor: edition.LessonActor) => boolean) =>
  (state: ConsoleState, lesson: edition.LessonActor['lesson']): boolean =>
    editionRight((editionRights) =>
      test({ editionRights, lesson, accessingAccount: currentActingAccount(state) }),
    )(state);

export const canEditLesson = lessonRight(edition.hasLessonEditionRights);
export const canTranslateLesson = lessonRight(edition.hasLessonTranslationRights);

/** It is not `enabled`, so the predicates of the family say no to it. */
const OWN_ACCOUNT: EditionRights = { lessons: { all: true } };

/**
 * An authorisation without the family gives undefined rather than `OWN_ACCOUNT`. The latter is
 * returned whatever options the member has.
 */
export function getEditionRights(state: ConsoleState): EditionRights | undefined {
  const authorisation = currentAuthorisation(state);
  return authorisation ? authorisation.editionRights : OWN_ACCOUNT;
}
