/*
 * Shows a white card over a dark veil, with the lesson's round picture halfway over its top edge
 * and, if allowed, a button to close it. The picture's size follows from the window, and the
 * card's margin, padding and greatest height follow from that size. On mounting, one animated
 * value runs from 0 to 1 and drives the card's entry. Closing means going back in the navigation,
 * by the button or through `useModalFocus`, and both depend on `canClose`.
 */
import { lowScreen } from '@meridane/core/context/layout';
import type { LessonRecord } from '@meridane/core/lessons/records';
import { type ReactNode, useEffect, useRef } from 'react';
import { Animated, Easing, StyleSheet, useWindowDimensions, View } from 'react-native';
import { hasNativeDriver } from '../../../components/animation/driver';
import { useEntry } from '../../../components/animation/entry';
import { useAnimationValue } from '../../../components/animation/instanceValues';
import { round } from '../../../components/avatars/round';
import { OpacityTouchable } from '../../../components/buttons/OpacityTouchable';
import { EMPTY_COLOR } from '../../../components/design/colors';
import { NO_OUTLINE } from '../../../components/design/noOutline';
import { useGround } from '../../../components/device/ground';
import { ELEVATION_STYLES } from '../../../components/elevation/elevation';
import { useTranslation } from '../../../components/i18n/useTranslation';
import { CloseIcon } from '../../../components/icons/CloseIcon';
import { LessonPreviewImage } from '../../../components/lessons/LessonPreviewImage';
import { useModalFocus } from '../../../components/modals/useModalFocus';
import { useAppDispatch } from '../../../components/state/hooks';
import { goBack } from '../../../navigation/actions';

interface LessonStartCardProps {
  /**
   * May be undefined while the lesson is loading; the picture is then a plain disc, so the layout
   * doesn't jump when it arrives.
   */
  readonly lesson: LessonRecord | undefined;
  readonly canClose: boolean;
  readonly children: ReactNode;
}

/**
 * With the delay, the card is in place 500 ms after mounting.
 */
const ENTRY = { toValue: 1, duration: 275, delay: 225, easing: Easing.out(Easing.cubic) };

/** What the veil around the card leaves of the white that the page beneath has at the edges. */
const VEILED_WHITE = '#333333';

/** On a phone on its side the picture gives way to the title. */
const LOW_PICTURE = 80;

/** The card with the lesson's picture on its top edge; it comes from below the screen. */
export function LessonStartCard({ lesson, canClose, children }: LessonStartCardProps) {
  const { width, height } = useWindowDimensions();
  // The backdrop is black at 0.8, which leaves a fifth of white: 0.2 × 255 = 51, or 33 in hex. If
  // the backdrop's opacity changes, VEILED_WHITE must change with it.
  useGround({ top: VEILED_WHITE, bottom: VEILED_WHITE });
  const shown = useAnimationValue(0);
  // `shown` is the sole dependency, so a new render, for instance when the lesson arrives, doesn't
  // start the entry again.
  useEffect(() => Animated.timing(shown, { ...ENTRY, useNativeDriver: hasNativeDriver }).start(), [shown]);
  // The window's height is the distance to travel, enough for the card to begin outside the screen
  // whatever its own height.
  const entry = useEntry(shown, { fades: true, y: height });
  const dispatch = useAppDispatch();
  const card = useRef<View>(null);
  // The callback checks `canClose` itself, so a card without a close button can't be left this way
  // either.
  useModalFocus(card, () => canClose && dispatch(goBack()));

  // Two fifths of the width, up to 150: a width of 360 gives 144, while 400 would give 160 and is
  // held at 150.
  const size = lowScreen({ height }) ? LOW_PICTURE : Math.min(150, 0.4 * width);
  // The margin makes room for the half of the picture above the card, and the padding keeps the
  // content clear of the half inside it. The greatest height grows by the same half, so the
  // content can still have 600. A picture of 144 gives 72 for each.
  const half = size / 2;
  return (
    <View ref={card} testID="lessonStart" tabIndex={-1} style={styles.backdrop}>
      <Animated.View
        style={[styles.card, { marginTop: half, paddingTop: half, maxHeight: 600 + half }, entry]}
      >
        {children}
        <LessonStartImage lesson={lesson} size={size} />
        {canClose && <LessonStartCloseButton />}
      </Animated.View>
    </View>
  );
}

/**
 * `top` is minus half the size, which puts the centre on the card's edge. It is drawn after the
 * children and so lies over them, but `pointerEvents: 'none'` lets touches through to what is
 * beneath.
 */
const LessonStartImage = ({
  lesson,
  size,
}: Pick<LessonStartCardProps, 'lesson'> & { readonly size: number }) => (
  <View style={[styles.picture, { top: -size / 2, width: size, height: size, borderRadius: size / 2 }]}>
    {lesson && <LessonPreviewImage lesson={lesson} style={[round(size), styles.empty]} />}
  </View>
);

function LessonStartCloseButton() {
  const t = useTranslation();
  const dispatch = useAppDispatch();
  return (
    <OpacityTouchable
      accessibilityLabel={t('global-user:close')}
      onPress={() => dispatch(goBack())}
      style={styles.close}
    >
      <View style={styles.disc}>
        <CloseIcon fill="white" style={styles.cross} />
      </View>
    </OpacityTouchable>
  );
}

/**
 * `overflow: 'hidden'` on the backdrop clips the card while it is still on its way in.
 */
const styles = StyleSheet.create({
  backdrop: {
    flex: 1,
    padding: 16,
    alignItems: 'center',
    justifyContent: 'center',
    overflow: 'hidden',
    backgroundColor: 'rgba(0,0,0,0.8)',
    ...NO_OUTLINE,
  },
  card: { flex: 1, width: '100%', maxWidth: 400, borderRadius: 10, backgroundColor: 'white' },
  picture: {
    position: 'absolute',
    alignSelf: 'center',
    backgroundColor: EMPTY_COLOR,
    pointerEvents: 'none',
    ...ELEVATION_STYLES.lvl5,
  },
  empty: { backgroundColor: EMPTY_COLOR },
  close: { position: 'absolute', top: 0, right: 0, padding: 10 },
  disc: { ...round(24), alignItems: 'center', justifyContent: 'center', backgroundColor: '#aaa' },
  cross: { width: 12, height: 12 },
});
