import {
  hidePortal,
  hidePortals,
  isOfPage,
  PORTALS,
  type PortalOf,
  type PortalType,
} from '@meridane/core/portals/portals';
import { getCurrentPortal } from '@meridane/core/portals/selectors';
import type { RootState } from '@meridane/core/state/rootState';
import type { Portal } from '@meridane/core/state/slices/portalSystem';
import { createElement, useEffect, useState } from 'react';
import { StyleSheet } from 'react-native';
import { shallowEqual } from 'react-redux';
import { PAGE_COLOR } from '../components/design/colors';
import { ErrorBoundary } from '../components/errors/ErrorBoundary';
import { FailureNotice } from '../components/errors/FailureNotice';
import { useTranslation } from '../components/i18n/useTranslation';
import { useIsReachable } from '../components/layout/reach';
import { ModalLayer } from '../components/modals/ModalLayer';
import { HostedWindow } from '../components/modals/WindowHost';
import { useAppDispatch, useAppSelector } from '../components/state/hooks';
import { onceLeft } from '../navigation/navigationService';
import { drawingKeys } from './drawingKeys';
import { passOver, useFailedModals, useSecondChances } from './failedModals';
import { AVATAR_EVOLUTION, DEMANDED_MODALS, type DemandedModal, PORTAL_MODALS } from './modals';

const names: readonly string[] = Object.values(PORTALS);

type OpenModal = DemandedModal | PortalOf;

/** What a portal holds was checked where it was asked for. */
const isKnown = (portal: Portal): portal is PortalOf => names.includes(portal.type);

/** A modal that is asked for again starts afresh, also in place of one of its own type. */
const keyOf = drawingKeys<OpenModal>();

function drawPortal<T extends PortalType>(portal: PortalOf<T>) {
  const modal = PORTAL_MODALS[portal.type];
  return modal && createElement(modal(), portal.props);
}

function getPortal(state: RootState): PortalOf | undefined {
  const portal = getCurrentPortal(state);
  return portal && isKnown(portal) && portal.type !== PORTALS.AVATAR_EVOLUTION ? portal : undefined;
}

const EVOLUTION = [AVATAR_EVOLUTION];

/** At most one modal shows: what the state demands, else what a screen asks for, else the new avatar. */
export function selectOpenModal(
  state: RootState,
  failed: readonly DemandedModal[] = [],
): OpenModal | undefined {
  const firstDue = (modals: readonly DemandedModal[]) =>
    modals.find((entry) => !failed.includes(entry) && entry.isDue(state));
  return firstDue(DEMANDED_MODALS) ?? getPortal(state) ?? firstDue(EVOLUTION);
}

function FailedGuard({ onRetry }: { readonly onRetry: () => void }) {
  const t = useTranslation();
  return (
    <ModalLayer label={t('global-user:errorTryAgain')} style={styles.guard}>
      <FailureNotice onRetry={onRetry} offersLogout />
    </ModalLayer>
  );
}

const failedGuard = (retry: () => void) => <FailedGuard onRetry={retry} />;

/** A modal that fails to draw is taken away: it would leave the pages out of reach. */
function Drawn({ modal }: { readonly modal: OpenModal }) {
  const dispatch = useAppDispatch();
  if ('type' in modal) {
    return (
      <ErrorBoundary onError={() => dispatch(hidePortal(modal.type))}>{drawPortal(modal)}</ErrorBoundary>
    );
  }
  const onFailure = modal.isGuard ? { fallback: failedGuard } : { onError: () => passOver(modal) };
  return <ErrorBoundary {...onFailure}>{createElement(modal.modal())}</ErrorBoundary>;
}

interface DrawnModals {
  readonly open: OpenModal | undefined;
  /** With those that have given way to a more urgent one but are still called for. */
  readonly drawn: readonly OpenModal[];
}

function useDrawnModals(): DrawnModals {
  const [drawn, setDrawn] = useState<readonly OpenModal[]>([]);
  const failed = useFailedModals();
  const due = useAppSelector((state) => selectOpenModal(state, failed));
  // A congratulation would take the keyboard from whoever writes in a window.
  const mustWait = !useIsReachable() && due === AVATAR_EVOLUTION && !drawn.includes(due);
  const open = mustWait ? undefined : due;
  const isCalledFor = (state: RootState, modal: OpenModal) =>
    'type' in modal
      ? state.portalSystem.portals.includes(modal)
      : modal.isDue(state) && !failed.includes(modal);
  const called = useAppSelector((state) => drawn.filter((modal) => isCalledFor(state, modal)), shallowEqual);
  const current = !open || called.includes(open) ? called : [...called, open];
  if (!shallowEqual(current, drawn)) setDrawn(current);
  return { open, drawn: current };
}

/** What a page has asked goes with it, whoever leads away from there: it would stand over a page that it isn't about. */
function useQuestionsOfPages(): void {
  const dispatch = useAppDispatch();
  const asked = useAppSelector(({ portalSystem }) => portalSystem.portals);
  useEffect(() => {
    const questions = asked.filter(({ type }) => isOfPage(type));
    if (questions.length === 0) return;
    return onceLeft(() => dispatch(hidePortals(questions)));
  }, [asked, dispatch]);
}

export function ModalHost() {
  const { open, drawn } = useDrawnModals();
  useQuestionsOfPages();
  useSecondChances();
  return drawn.map((modal) => (
    <HostedWindow key={keyOf(modal)} rests={modal !== open}>
      <Drawn modal={modal} />
    </HostedWindow>
  ));
}

const styles = StyleSheet.create({ guard: { backgroundColor: PAGE_COLOR } });
