/*
 * Decides what a holder of edition rights may do with lessons, categories, configuration and tips.
 * Simple predicates take the family itself; those about a lesson take a `LessonActor`, which joins
 * the rights with the lesson and with whoever wants to work on it. Editing needs the right to all
 * lessons, or the right to make lessons together with ownership, and translating builds on
 * editing. Two functions read the console state instead.
 */
import { valuesOf } from '../../common/collection';
import type { LessonRecord } from '../../lessons/records';
import { isSameId, type Maybe } from '../ids';
import type { ConsoleState } from '../state';
import { rightOf } from './account';
import { isEnabled, predicateOf } from './family';
import type { AccessingAccountRecord, EditionRights } from './records';

const allows = predicateOf<EditionRights>();

/**
 * Either flag opens the categories, but changing them takes `edit`.
 */
export const hasCategoryAccess = allows(({ categories }) => categories?.create || categories?.edit);
export const hasCategoryEditionAccess = allows(({ categories }) => categories?.edit);
/** Creating goes with editing; `create` only opens the page. */
export const hasCategoryCreationAccess = hasCategoryEditionAccess;
export const hasFeaturedDateAccess = allows(({ lessons }) => lessons?.featuredDate);
export const hasLessonAdminAccess = allows(({ lessons }) => lessons?.all);
export const hasEditDesignRights = allows(({ config }) => config?.design);
export const hasAuthorisationEditionRights = allows(({ config }) => config?.authorisations);
export const hasCreatorGroupsEditionAccess = allows(({ config }) => config?.creatorGroups);

/**
 * Lets a predicate accept any object that carries edition rights, such as a whole `LessonActor`.
 */
interface Holder {
  readonly editionRights?: Maybe<EditionRights>;
}

/** Somebody who wants to work on a lesson: for an account, or else as a member. */
export interface LessonActor extends Holder {
  readonly lesson?: Maybe<Pick<LessonRecord, '_ownerId' | '_creatorId' | '_creatorGroupId'>>;
  readonly memberId?: Maybe<string>;
  readonly accessingAccount?: Maybe<AccessingAccountRecord>;
}

/**
 * For an account, its id as owner or its creator group decides, and `_creatorId` is not looked at.
 * Without an account the creator alone counts. Missing ids on both sides do not make a lesson
 * one's own.
 */
const isOwnLesson = ({ lesson, memberId, accessingAccount: account }: LessonActor): boolean =>
  account
    ? isSameId(lesson?._ownerId, account._id) || isSameId(lesson?._creatorGroupId, account.creatorGroup?._id)
    : isSameId(lesson?._creatorId, memberId);

export const hasTipsEditionRights = ({ editionRights }: Holder): boolean =>
  isEnabled(editionRights) && !!editionRights.tips?.all;

/**
 * `own` is an object, so `{ all: false, own: { validation: true } }` passes.
 */
export const hasLessonCreationRights = ({ editionRights }: Holder): boolean =>
  isEnabled(editionRights) && !!(editionRights.lessons?.all || editionRights.lessons?.own);

export const hasLessonEditionRights = (actor: LessonActor): boolean =>
  hasLessonAdminAccess(actor.editionRights) || (hasLessonCreationRights(actor) && isOwnLesson(actor));

/**
 * The actor travels as the extra argument of the predicate, since the family alone cannot tell
 * whose lesson it is.
 */
const mayTranslate = allows(
  ({ lessons }, actor: LessonActor) =>
    lessons?.translation?.all || (lessons?.translation?.own && isOwnLesson(actor)),
);

/**
 * Whoever may edit a lesson may translate it, too; the translation right is asked only after that
 * fails.
 */
export const hasLessonTranslationRights = (actor: LessonActor): boolean =>
  hasLessonEditionRights(actor) || mayTranslate(actor.editionRights, actor);

/** Whether the lessons of the person with this address wait for an administrator. */
export const lessonRequireValidation = (state: ConsoleState, email: Maybe<string>): boolean =>
  valuesOf(state.memberAuthorisations?.authorisations).some(({ user, auth }) => {
    // The flag may be text. The text 'false' is truthy, so the two positive values are compared
    // one by one.
    const validation = auth?.editionRights?.lessons?.own?.validation;
    return isSameId(user?.email, email) && (validation === true || validation === 'true');
  });

/** Stricter than its namesake among the selectors: the right to one's own lessons is not enough. */
export const canCreateLesson = rightOf('editionRights', (rights) => rights?.lessons?.all === true);
