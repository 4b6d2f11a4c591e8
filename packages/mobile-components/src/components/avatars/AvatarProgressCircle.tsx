import { hidePortal, PORTALS, showPortal } from '@meridane/core/portals/portals';
import type { Thunk } from '@meridane/core/state/store';
import { getAvatars, userAvatar, userNextAvatar } from '@meridane/core/users/avatarSelectors';
import { getAvatarProgress } from '@meridane/core/users/avatars';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { OpacityTouchable } from '../buttons/OpacityTouchable';
import { useDesign } from '../design/useDesign';
import { ErrorBoundary } from '../errors/ErrorBoundary';
import { useTranslation } from '../i18n/useTranslation';
import { useAppDispatch, useAppSelector } from '../state/hooks';
import { AvatarImage } from './AvatarImage';
import { PointsBadge } from './PointsBadge';
import { ProgressRing, RING_TRACK_COLOR } from './ProgressRing';
import { round } from './round';
import { UserProfilePicture } from './UserProfilePicture';

interface AvatarProgressCircleProps {
  /** Outer diameter of the ring. */
  readonly size: number;
  /** Thickness of the ring. */
  readonly circleSize?: number;
  /** Room between the ring and the picture; without it the ring lies on the picture's edge. */
  readonly pictureGap?: number;
  readonly tintColor?: string;
  readonly backgroundColor?: string;
  /** Shows the level that the learner holds in place of the learner's own picture. */
  readonly isAvatarImage?: boolean;
  readonly hideProgressCircle?: boolean;
  readonly hideScore?: boolean;
  /** The points lie over the picture instead of below it. */
  readonly scoreInsideCircle?: boolean;
  readonly pointsBackgroundColor?: string;
  readonly pointsTextColor?: string;
  readonly containerStyle?: StyleProp<ViewStyle>;
  readonly onPress?: () => void;
  /** A press on the level shows all of them. */
  readonly withAvatarsModal?: boolean;
}

const showLevels = (): Thunk => (dispatch, getState) => {
  const state = getState();
  dispatch(
    showPortal(PORTALS.AVATARS_MODAL, {
      profile: state.userProfile,
      avatars: getAvatars(state),
      userAvatar: userAvatar(state),
      onClose: () => dispatch(hidePortal(PORTALS.AVATARS_MODAL)),
    }),
  );
};

function LearnerInRing({
  size,
  circleSize = 4,
  pictureGap,
  tintColor,
  backgroundColor = RING_TRACK_COLOR,
  isAvatarImage = false,
  hideProgressCircle = false,
  hideScore = false,
  scoreInsideCircle = false,
  pointsBackgroundColor,
  pointsTextColor,
  containerStyle,
  onPress,
  withAvatarsModal = false,
}: AvatarProgressCircleProps) {
  const t = useTranslation();
  const dispatch = useAppDispatch();
  const design = useDesign();
  const profile = useAppSelector(({ userProfile }) => userProfile);
  const avatar = useAppSelector(userAvatar);
  const nextAvatar = useAppSelector(userNextAvatar);
  const points = profile.points ?? 0;
  const progress = getAvatarProgress(profile.points, avatar, nextAvatar);

  const diameter = pictureGap ? size - 2 * (circleSize + pictureGap) : size - circleSize;
  const content = (
    <>
      <View style={[styles.ring, { width: size, height: size }]}>
        {isAvatarImage ? (
          <AvatarImage avatar={avatar} style={round(diameter)} />
        ) : (
          <UserProfilePicture profile={profile} size={diameter} fallbackToAvatar />
        )}
        {!hideProgressCircle && (
          <ProgressRing
            size={size}
            thickness={circleSize}
            progress={progress}
            color={tintColor ?? design.mainColor}
            trackColor={backgroundColor}
          />
        )}
      </View>
      {!hideScore && (
        <View style={scoreInsideCircle ? styles.inside : styles.below}>
          <PointsBadge
            points={points}
            profile={profile}
            showProfilePic={isAvatarImage && !!profile.fields?.thumbnail_url}
            design={design}
            backgroundColor={pointsBackgroundColor}
            textColor={pointsTextColor}
          />
        </View>
      )}
    </>
  );

  const press = onPress ?? (isAvatarImage && withAvatarsModal ? () => dispatch(showLevels()) : undefined);
  const style = [styles.container, containerStyle];
  if (!press) return <View style={style}>{content}</View>;
  const score = `${points} ${t('global-user:pointShort', { count: points })}`;
  const label = t('global-user:progress.myAvatar') + (hideScore ? '' : `, ${score}`);
  return (
    <OpacityTouchable accessibilityLabel={label} onPress={press} style={style}>
      {content}
    </OpacityTouchable>
  );
}

/** The learner, in a ring that fills toward the next level, with the points. */
export const AvatarProgressCircle = (props: AvatarProgressCircleProps) => (
  <ErrorBoundary>
    <LearnerInRing {...props} />
  </ErrorBoundary>
);

const styles = StyleSheet.create({
  container: { alignItems: 'center' },
  ring: { alignItems: 'center', justifyContent: 'center' },
  below: { marginTop: 6 },
  inside: { position: 'absolute', left: 0, right: 0, bottom: 30, alignItems: 'center' },
});
