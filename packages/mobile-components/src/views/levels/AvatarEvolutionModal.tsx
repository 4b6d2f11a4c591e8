/*
 * Opens a modal over the app while the store holds an avatar to congratulate the learner on, and
 * clears that avatar once the modal has closed. The outer component only watches the store; the
 * inner one owns the animation, the texts and the way out. The back action, a press on the overlay
 * and the button share one leave function, so the store is updated the same way whichever is used.
 */
import type { AvatarRecord } from '@meridane/core/users/avatarRecords';
import { userAvatar } from '@meridane/core/users/avatarSelectors';
import { dismissAvatarEvolution } from '@meridane/core/users/avatarThunks';
import { updateUserLastAvatar } from '@meridane/core/users/thunks';
import { LinearGradient } from 'expo-linear-gradient';
import { Animated, StyleSheet, View } from 'react-native';
import { ActionButton } from '../../components/buttons/ActionButton';
import { SECONDARY_TEXT_COLOR, TEXT_COLOR } from '../../components/design/colors';
import { useDesign } from '../../components/design/useDesign';
import { ELEVATION_STYLES } from '../../components/elevation/elevation';
import { ErrorBoundary } from '../../components/errors/ErrorBoundary';
import { useTranslation } from '../../components/i18n/useTranslation';
import { ReadingScroller } from '../../components/layout/ReadingScroller';
import { ModalLayer } from '../../components/modals/ModalLayer';
import { Overlay } from '../../components/modals/Overlay';
import { useModalMoves } from '../../components/modals/useModalMoves';
import { useAppDispatch, useAppSelector } from '../../components/state/hooks';
import { Text } from '../../components/text/Text';
import { AvatarPointsLabel } from './evolution/AvatarPointsLabel';
import { ConfettiOverlay } from './evolution/ConfettiOverlay';

/** Congratulates the learner on a new level, once. */
export function AvatarEvolutionModal() {
  // Without an avatar nothing is mounted, so the animation and confetti start with the mount of
  // the inner component.
  const avatar = useAppSelector(userAvatar);
  // A level that is reached while the one before is closing gets an opening of its own.
  return avatar ? <Congratulation key={avatar._id} avatar={avatar} /> : null;
}

/**
 * Kept outside the component so that the hook receives the same object on each render.
 */
const MOVES = { fade: { duration: 260 }, slide: { duration: 200, from: 100 } };
const CONFETTI_DURATION = 5000;

const white = (opacity: number) => `rgba(255,255,255,${opacity})`;
/**
 * Ten stops, from clear to opaque white. The first step jumps from 0 to 0.4, the next ones rise by
 * about 0.1, and the last three are solid, so text is fully hidden before it reaches the button.
 */
const FADE = [white(0), white(0.4), ...[0.5, 0.6, 0.7, 0.8, 0.9, 1, 1, 1].map(white)] as const;

/**
 * The error boundary surrounds the avatar picture and its points alone. If drawing them throws,
 * the name, the description and the button to leave remain.
 */
function Congratulation({ avatar }: { readonly avatar: AvatarRecord }) {
  const t = useTranslation();
  const dispatch = useAppDispatch();
  const design = useDesign();
  // A profile without points counts as 0, and AvatarPointsLabel then leaves its text out.
  const userPoints = useAppSelector(({ userProfile }) => userProfile.points ?? 0);
  const { opacity, translateY, close } = useModalMoves(MOVES);
  // The store is touched in the callback of close, after the closing animation. Dismissing earlier
  // would unmount the modal before it could fade.
  const leave = () =>
    close(() => {
      // Dismissing comes first and does not wait for the update that follows. If that update
      // fails, the error is logged and the modal stays closed.
      dispatch(dismissAvatarEvolution(avatar));
      dispatch(updateUserLastAvatar(userPoints)).subscribe({ error: console.log });
    });
  const title = t('global-user:overlay.avatar-evolution.title');
  return (
    <ModalLayer label={title} onBack={leave}>
      <Overlay opacity={opacity} onPress={leave} />
      <View style={styles.place}>
        <Animated.View style={[styles.box, { opacity, transform: [{ translateY }] }]}>
          <ReadingScroller bounces={false} overScrollMode="never" contentContainerStyle={styles.texts}>
            <Text style={styles.title}>{title}</Text>
            <Text accessibilityRole="header" style={[styles.name, { color: design.mainColor }]}>
              {avatar.name}
            </Text>
            <ErrorBoundary>
              <AvatarPointsLabel avatar={avatar} points={userPoints} design={design} />
            </ErrorBoundary>
            <Text style={styles.description}>{avatar.description}</Text>
          </ReadingScroller>
          <LinearGradient colors={FADE} style={styles.fade} />
          <ActionButton
            text={t('global-user:overlay.avatar-evolution.continue')}
            textColor={design.mainColorText}
            bgColor={design.mainColor}
            onPress={leave}
            textStyle={styles.continueText}
            btnStyle={styles.continue}
          />
        </Animated.View>
      </View>
      <ConfettiOverlay duration={CONFETTI_DURATION} />
    </ModalLayer>
  );
}

/**
 * Touches beside the box pass through place (box-none) to the overlay beneath, which closes the
 * modal. The fade sits at bottom 60, the button's height of 40 plus its margin of 20, so it ends
 * where the button starts. It is 20 high, less than the 24 of padding under the texts, so the last
 * line clears it once scrolled to the end.
 */
const styles = StyleSheet.create({
  place: { flex: 1, alignItems: 'center', justifyContent: 'center', padding: 16, pointerEvents: 'box-none' },
  box: { width: '100%', maxWidth: 520, maxHeight: '100%', borderRadius: 12, backgroundColor: 'white' },
  texts: { gap: 12, padding: 24, paddingTop: 28 },
  title: { fontSize: 15, fontWeight: 'bold', textAlign: 'center', color: TEXT_COLOR },
  name: { fontSize: 18, fontWeight: 'bold', textAlign: 'center' },
  description: { fontSize: 14, lineHeight: 20, textAlign: 'center', color: SECONDARY_TEXT_COLOR },
  fade: { position: 'absolute', left: 0, right: 0, bottom: 60, height: 20, pointerEvents: 'none' },
  continue: {
    width: 240,
    height: 40,
    marginBottom: 20,
    borderRadius: 20,
    alignSelf: 'center',
    ...ELEVATION_STYLES.lvl1,
  },
  continueText: { fontWeight: 'bold' },
});
