/*
 * Shows the levels as a carousel of cards in a modal, starting at the learner's own level. One
 * index ties the parts together: the carousel reports a swipe through onSnap, the step buttons
 * report a press through onStep, and both are drawn from the same state. Closing from the overlay,
 * the back action or a card first plays the animation and then calls onClose.
 */
import { isLargeScreen } from '@meridane/core/context/layout';
import type { AvatarRecord } from '@meridane/core/users/avatarRecords';
import { useState } from 'react';
import { Animated, StyleSheet } from 'react-native';
import { SnapCarousel } from '../../components/carousel/SnapCarousel';
import { useTranslation } from '../../components/i18n/useTranslation';
import { useWindowWidth } from '../../components/layout/useWindowWidth';
import { ModalLayer } from '../../components/modals/ModalLayer';
import { Overlay } from '../../components/modals/Overlay';
import { useModalMoves } from '../../components/modals/useModalMoves';
import { useAppSelector } from '../../components/state/hooks';
import { AvatarLevelCard, type Learner } from './ladder/AvatarLevelCard';
import { StepButtons } from './ladder/StepButtons';

interface AvatarsModalProps extends Learner {
  /** The lowest first. */
  readonly avatars: readonly AvatarRecord[];
  /** It has finished closing. */
  readonly onClose: () => void;
}

/**
 * Merges the props of this modal into the portal registry under its name. The key must match the
 * name under which the portal is opened, or the props go unchecked.
 */
declare module '@meridane/core/portals/portals' {
  interface PortalProps {
    'avatars-modal': AvatarsModalProps;
  }
}

const MOVES = { fade: { duration: 275 }, slide: { duration: 225, from: 100 } };
/**
 * On a large screen the card is narrower than its slot: a window of 1000 gives slots of 800 around
 * cards of 400. On a small one the card fills the slot, so a window of 400 gives 320 and leaves 40
 * on each side for the neighbours.
 */
const LARGE_CARD_WIDTH = 400;

/** The ladder of levels, opened at the learner's own. */
export function AvatarsModal({ avatars, userAvatar, profile, onClose }: AvatarsModalProps) {
  const t = useTranslation();
  const isLarge = useAppSelector(isLargeScreen);
  const slot = 0.8 * useWindowWidth();
  // Computed for the first render only, so a later change of userAvatar does not move the
  // carousel. An unknown or missing avatar gives -1 from findIndex, which is raised to 0, the
  // lowest level.
  const [index, setIndex] = useState(() =>
    Math.max(
      0,
      avatars.findIndex(({ _id }) => _id === userAvatar?._id),
    ),
  );
  const { opacity, translateY, close } = useModalMoves(MOVES);
  // Passed to the cards in place of onClose, which would skip the closing animation.
  const leave = () => close(onClose);
  return (
    <ModalLayer label={t('global-user:progress.myAvatar')} onBack={leave} style={styles.layer}>
      <Overlay opacity={opacity} onPress={leave} label={t('global-user:close')} />
      <Animated.View
        style={[styles.box, { height: isLarge ? 550 : 400, opacity, transform: [{ translateY }] }]}
      >
        {avatars.length > 0 && (
          <SnapCarousel
            testID="levels.ladder"
            items={avatars}
            keyOf={({ _id }) => _id}
            index={index}
            onSnap={setIndex}
            itemWidth={slot}
            align="center"
            drawn="neighbours"
            style={styles.carousel}
            renderItem={(avatar, place) => (
              <AvatarLevelCard
                avatar={avatar}
                nextAvatar={avatars[place + 1]}
                userAvatar={userAvatar}
                profile={profile}
                width={isLarge ? LARGE_CARD_WIDTH : slot}
                isLarge={isLarge}
                onClose={leave}
              />
            )}
          />
        )}
        {isLarge && (
          <StepButtons index={index} count={avatars.length} onStep={setIndex} width={LARGE_CARD_WIDTH} />
        )}
      </Animated.View>
    </ModalLayer>
  );
}

/**
 * The height set inline, 550 or 400, is capped at the space available. The box takes no touches
 * itself, so those that miss its children reach the overlay.
 */
const styles = StyleSheet.create({
  layer: { justifyContent: 'center' },
  box: { maxHeight: '100%', alignItems: 'center', justifyContent: 'flex-end', pointerEvents: 'box-none' },
  carousel: { flex: 1 },
});
