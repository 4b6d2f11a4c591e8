import { getCurrentPortal } from '@meridane/core/context/portalSelectors';
import { hidePortal, PORTALS, type PortalOf, type PortalType } from '@meridane/core/context/portals';
import type { RootState } from '@meridane/core/state/rootState';
import type { Portal } from '@meridane/core/state/slices/portalSystem';
import { createElement } from 'react';
import { StyleSheet, View } from 'react-native';
import { CloseButton } from '../components/buttons/CloseButton';
import { ScreenPlaceholder } from '../components/placeholder/ScreenPlaceholder';
import { useAppDispatch, useAppSelector } from '../components/state/hooks';
import { AVATAR_EVOLUTION, DEMANDED_MODALS, PORTAL_MODALS } from './modals';

const names: readonly string[] = Object.values(PORTALS);

/** What a portal holds was checked where it was asked for. */
const isKnown = (portal: Portal): portal is PortalOf => names.includes(portal.type);

function PortalPlaceholder({ type }: { readonly type: PortalType }) {
  const dispatch = useAppDispatch();
  return (
    <View accessibilityViewIsModal role="dialog" aria-label={type} style={StyleSheet.absoluteFill}>
      <ScreenPlaceholder title={type} />
      <CloseButton onPress={() => dispatch(hidePortal(type))} style={styles.close} />
    </View>
  );
}

function drawPortal<T extends PortalType>(portal: PortalOf<T>) {
  const modal = PORTAL_MODALS[portal.type];
  return modal ? createElement(modal(), portal.props) : <PortalPlaceholder type={portal.type} />;
}

const getDemanded = (state: RootState) =>
  DEMANDED_MODALS.find(({ modal, isDue }) => modal && isDue(state))?.modal;

const getEvolution = (state: RootState) =>
  AVATAR_EVOLUTION.modal && AVATAR_EVOLUTION.isDue(state) ? AVATAR_EVOLUTION.modal : undefined;

/** Shows at most one modal: what the state demands, else what a screen asks for, else the new avatar. */
export function ModalHost() {
  const demanded = useAppSelector(getDemanded);
  const portal = useAppSelector(getCurrentPortal);
  const evolution = useAppSelector(getEvolution);
  if (demanded) return createElement(demanded());
  if (portal && isKnown(portal) && portal.type !== PORTALS.AVATAR_EVOLUTION) return drawPortal(portal);
  return evolution && createElement(evolution());
}

const styles = StyleSheet.create({ close: { position: 'absolute', top: 20, right: 20 } });
