import { hidePortal, PORTALS, type PortalOf, type PortalType } from '@meridane/core/portals/portals';
import { getCurrentPortal } from '@meridane/core/portals/selectors';
import type { RootState } from '@meridane/core/state/rootState';
import type { Portal } from '@meridane/core/state/slices/portalSystem';
import { createElement } from 'react';
import { StyleSheet } from 'react-native';
import { CloseButton } from '../components/buttons/CloseButton';
import { useDesign } from '../components/design/useDesign';
import { ModalLayer } from '../components/modals/ModalLayer';
import { ScreenPlaceholder } from '../components/placeholder/ScreenPlaceholder';
import { useAppDispatch, useAppSelector } from '../components/state/hooks';
import { drawingKeys } from './drawingKeys';
import { AVATAR_EVOLUTION, DEMANDED_MODALS, PORTAL_MODALS } from './modals';

const names: readonly string[] = Object.values(PORTALS);

/** What a portal holds was checked where it was asked for. */
const isKnown = (portal: Portal): portal is PortalOf => names.includes(portal.type);

function PortalPlaceholder({ type }: { readonly type: PortalType }) {
  const dispatch = useAppDispatch();
  const { mainColorText } = useDesign();
  const close = () => dispatch(hidePortal(type));
  return (
    <ModalLayer label={type} onBack={close}>
      <ScreenPlaceholder title={type} />
      <CloseButton design={{ mainColor: mainColorText }} onPress={close} style={styles.close} />
    </ModalLayer>
  );
}

/** A modal that is asked for again starts afresh, also in place of one of its own type. */
const keyOf = drawingKeys<Portal>();

function drawPortal<T extends PortalType>(portal: PortalOf<T>) {
  const modal = PORTAL_MODALS[portal.type];
  const key = keyOf(portal);
  return modal ? (
    createElement(modal(), { ...portal.props, key })
  ) : (
    <PortalPlaceholder key={key} type={portal.type} />
  );
}

const getDemanded = (state: RootState) =>
  DEMANDED_MODALS.find(({ modal, isDue }) => modal && isDue(state))?.modal;

const getEvolution = (state: RootState) =>
  AVATAR_EVOLUTION.modal && AVATAR_EVOLUTION.isDue(state) ? AVATAR_EVOLUTION.modal : undefined;

function getPortal(state: RootState): PortalOf | undefined {
  const portal = getCurrentPortal(state);
  return portal && isKnown(portal) && portal.type !== PORTALS.AVATAR_EVOLUTION ? portal : undefined;
}

/** Shows at most one modal: what the state demands, else what a screen asks for, else the new avatar. */
export function ModalHost() {
  const demanded = useAppSelector(getDemanded);
  const portal = useAppSelector(getPortal);
  const evolution = useAppSelector(getEvolution);
  if (demanded) return createElement(demanded());
  if (portal) return drawPortal(portal);
  return evolution && createElement(evolution());
}

export const isModalOpen = (state: RootState): boolean =>
  !!(getDemanded(state) || getPortal(state) || getEvolution(state));

const styles = StyleSheet.create({ close: { position: 'absolute', top: 20, right: 20 } });
