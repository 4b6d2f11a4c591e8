/*
 * Ties each modal to what makes it appear. `DEMANDED_MODALS` pairs conditions on the state with
 * components and is read from the top, so its order is its priority. `PORTAL_MODALS` finds the
 * component for a portal type that a screen has asked for, with the props of that type.
 * `AVATAR_EVOLUTION` has the shape of a demanded modal but stands apart, because its turn comes
 * after the others.
 */
import type { PortalType, PropsOf } from '@meridane/core/portals/portals';
import {
  canShowAvatarEvolutionPortal,
  canShowChooseDeviceTypePortal,
  canShowLessonTutorial,
  canShowMergeAccountDoneModal,
  canShowMergeAccountErrorModal,
  canShowMergeAccountMailValidationModal,
  canShowTosPortal,
} from '@meridane/core/portals/selectors';
import type { RootState } from '@meridane/core/state/rootState';
import type { ComponentType } from 'react';
import { FiltersChooserModal } from '../components/filters/FiltersChooserModal';
import { CategoryChooserModal } from '../components/modals/CategoryChooserModal';
import { ConfirmModal } from '../components/modals/ConfirmModal';
import { DeletionModal } from '../components/modals/DeletionModal';
import { ElementChooserModal } from '../components/modals/ElementChooserModal';
import { PermissionModal } from '../components/modals/PermissionModal';
import { ChapterScormCloseModal } from '../views/contentPages/scorm/ChapterScormCloseModal';
import { LeavingModal } from '../views/leaving/LeavingModal';
import { LessonIntermediaryModal } from '../views/lesson/LessonIntermediaryModal';
import { LessonShareModal } from '../views/lesson/LessonShareModal';
import { LessonTutorialModal } from '../views/lesson/LessonTutorialModal';
import { AvatarEvolutionModal } from '../views/levels/AvatarEvolutionModal';
import { AvatarsModal } from '../views/levels/AvatarsModal';
import { ScanModal } from '../views/live/ScanModal';
import { SSOLoginModal } from '../views/login/signOn/SSOLoginModal';
import { MergeAccountMailValidationModal } from '../views/merge/MergeAccountMailValidationModal';
import { MergeAccountReconnectModal } from '../views/merge/MergeAccountReconnectModal';
import { MergeAccountDoneModal, MergeAccountErrorModal } from '../views/merge/outcomeModals';
import { AppMemberSelectionWithProps } from '../views/organisation/AppMemberSelection';
import { EditProfileModal } from '../views/profile/EditProfileModal';
import { ChooseDeviceTypeModal } from '../views/sharedDevice/ChooseDeviceTypeModal';
import { IdentityCheckModal, NeedLoginModal } from '../views/sharedDevice/timeOutModals';
import { ManagerGroupsModal } from '../views/team/ManagerGroupsModal';
import { ManagerUserLessonsModal } from '../views/team/ManagerUserLessonsModal';
import { TermsToAccept, TermsToRead } from '../views/terms/demanded';

/**
 * A modal that nobody opens by a call: it is due as long as its condition holds, and it is drawn
 * without props, so it has to take what it needs from elsewhere, such as the state.
 */
export interface DemandedModal {
  /** What tests and reports call it. */
  readonly name: string;
  /**
   * It gets the state and nothing else, so whatever is to open or close the modal must change the
   * state.
   */
  readonly isDue: (state: RootState) => boolean;
  /**
   * A function, so that the imported component is read when the modal is needed and not while the
   * list is being built, when an import cycle could still leave it unset.
   */
  readonly modal: () => ComponentType;
  /** Nobody may get past it, not even when it fails to draw. */
  readonly isGuard?: boolean;
}

/** What appears by itself when the state calls for it, before any modal that a screen asks for. The first one shows. */
export const DEMANDED_MODALS: readonly DemandedModal[] = [
  {
    name: 'need-login',
    // First in the list: while this flag is set, none of the entries below gets its turn.
    isDue: ({ appContextNatif }) => appContextNatif.showNeedLoginModal,
    modal: () => NeedLoginModal,
    isGuard: true,
  },
  {
    name: 'identity-check',
    // With both flags set the login shows, and this one follows once that flag is cleared.
    isDue: ({ appContextNatif }) => appContextNatif.showIdentityCheckModal,
    modal: () => IdentityCheckModal,
    isGuard: true,
  },
  // Whoever rejects the terms of use is asked as well, so this comes before them.
  {
    name: 'leaving',
    // Two stages share one entry, so going from one to the other keeps the same modal open. Any
    // other value of `leaving` closes it.
    isDue: ({ appContextNatif: { leaving } }) => leaving === 'sending' || leaving === 'asking',
    modal: () => LeavingModal,
  },
  { name: 'choose-device-type', isDue: canShowChooseDeviceTypePortal, modal: () => ChooseDeviceTypeModal },
  {
    name: 'permission',
    // It stands before the terms: if a permission and new terms are due together, the permission
    // is asked for first.
    isDue: ({ appContextNatif }) => appContextNatif.showPermissionModal,
    modal: () => PermissionModal,
  },
  // A new version of the terms of use, to be accepted.
  { name: 'terms-to-accept', isDue: canShowTosPortal, modal: () => TermsToAccept, isGuard: true },
  // The terms of use, to be read again.
  { name: 'terms-to-read', isDue: ({ appContext }) => !!appContext.displayCgus, modal: () => TermsToRead },
  { name: 'merge-done', isDue: canShowMergeAccountDoneModal, modal: () => MergeAccountDoneModal },
  { name: 'merge-error', isDue: canShowMergeAccountErrorModal, modal: () => MergeAccountErrorModal },
  {
    name: 'merge-mail-validation',
    isDue: canShowMergeAccountMailValidationModal,
    // The outcomes of a merge stand above it, so a finished or failed merge shows before the
    // request to validate the mail.
    modal: () => MergeAccountMailValidationModal,
  },
  { name: 'lesson-tutorial', isDue: canShowLessonTutorial, modal: () => LessonTutorialModal },
];

/**
 * Each key fixes the props of its component, so one that demands other props doesn't compile. The
 * keys are optional because 'avatar-evolution' has no entry in the table, so a lookup can give
 * undefined. The `satisfies` below the table demands all the others, and a new portal type without
 * a line there is an error.
 */
type PortalModals = { readonly [T in PortalType]?: () => ComponentType<PropsOf<T>> };

/** What screens ask for by name: one line for a new modal. */
export const PORTAL_MODALS: PortalModals = {
  'avatars-modal': () => AvatarsModal,
  'confirm-modal': () => ConfirmModal,
  'scan-modal': () => ScanModal,
  'deletion-modal': () => DeletionModal,
  'element-chooser': () => ElementChooserModal,
  'manager-groups-modal': () => ManagerGroupsModal,
  'manager-user-lessons-modal': () => ManagerUserLessonsModal,
  'category-modal': () => CategoryChooserModal,
  'filters-modal': () => FiltersChooserModal,
  'lesson-intermediary-modal': () => LessonIntermediaryModal,
  'lesson-share-modal': () => LessonShareModal,
  'app-member-selection': () => AppMemberSelectionWithProps,
  'edit-profile-modal': () => EditProfileModal,
  'merge-account-reconnect': () => MergeAccountReconnectModal,
  'sso-login': () => SSOLoginModal,
  'scorm-close-modal': () => ChapterScormCloseModal,
} satisfies Required<Omit<PortalModals, 'avatar-evolution'>>;

/** Waits until no other modal is open. */
export const AVATAR_EVOLUTION: DemandedModal = {
  name: 'avatar-evolution',
  isDue: canShowAvatarEvolutionPortal,
  // No row in `DEMANDED_MODALS`, since those come before a modal that a screen asks for, while
  // this one has to wait for it to close.
  modal: () => AvatarEvolutionModal,
};
