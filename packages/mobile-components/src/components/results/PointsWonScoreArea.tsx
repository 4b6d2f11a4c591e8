import { pointsWon } from '@meridane/core/progress/score';
import type { AvatarRecord } from '@meridane/core/users/avatarRecords';
import { userNextAvatar } from '@meridane/core/users/avatarSelectors';
import { getAvatarGain } from '@meridane/core/users/avatars';
import { getUserPhoto } from '@meridane/core/users/pictures';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { getAvatarSvg } from '../avatars/AvatarImage';
import { ProgressRing } from '../avatars/ProgressRing';
import { round } from '../avatars/round';
import { useDesign } from '../design/useDesign';
import { ErrorBoundary } from '../errors/ErrorBoundary';
import { CachedImage } from '../pictures/CachedImage';
import { useAppSelector } from '../state/hooks';
import type { RunProps } from './runProps';
import { ScoreArea } from './ScoreArea';

interface PointsWonScoreAreaProps extends RunProps {
  /** The level that the learner holds now. */
  readonly avatar: AvatarRecord | null | undefined;
  /** The ring's diameter. */
  readonly size: number;
  readonly tintColor?: string;
  /** Of the ring's track. */
  readonly backgroundColor?: string;
  /** Behind the level's picture. */
  readonly bgColor?: string;
}

const THICKNESS = 5;

function Progression(props: PointsWonScoreAreaProps) {
  const { lesson, lessonActive, avatar, size, tintColor, backgroundColor, bgColor = 'white' } = props;
  const { secondaryColor } = useDesign();
  const points = useAppSelector(({ userProfile }) => userProfile.points ?? 0);
  const photo = useAppSelector(({ userProfile }) => getUserPhoto(userProfile));
  const nextAvatar = useAppSelector(userNextAvatar);
  const [showProgression, setShowProgression] = useState(false);

  const won = pointsWon(lesson, lessonActive);
  const { before, arc } = getAvatarGain(points, won, avatar, nextAvatar);
  const side = size - (avatar?.base64Image ? 10 : 30);
  const ring = { size, thickness: THICKNESS, fillsFromEmpty: true };
  return (
    <View style={styles.column}>
      {(!!photo || !!avatar) && (
        <View aria-hidden style={[styles.centred, { width: size, height: size }]}>
          {photo ? (
            <CachedImage url={photo} style={round(size - THICKNESS)} />
          ) : (
            <View style={[styles.centred, round(size - 2 * THICKNESS), { backgroundColor: bgColor }]}>
              {getAvatarSvg(avatar, { width: side, height: side })}
            </View>
          )}
          <ProgressRing
            {...ring}
            progress={before}
            color={tintColor ?? secondaryColor}
            trackColor={backgroundColor ?? (photo ? '#f2f2f2' : '#d8d8d8')}
            onFilled={() => setShowProgression(true)}
          />
          {showProgression && (
            <ProgressRing {...ring} progress={arc} startAngle={before * 3.6} color={secondaryColor} />
          )}
        </View>
      )}
      <ScoreArea
        showProgression={showProgression}
        // A lesson counts chapters and bonuses too, which the profile learns from the server only.
        points={showProgression || lesson.useExternalResults ? points : Math.max(0, points - won)}
        pointsWon={won}
        avatar={photo ? avatar : undefined}
      />
    </View>
  );
}

/** The learner on the way to the next level: first as before a run, then with what the run has brought. */
export const PointsWonScoreArea = (props: PointsWonScoreAreaProps) => (
  <ErrorBoundary showError>
    <Progression {...props} />
  </ErrorBoundary>
);

const styles = StyleSheet.create({
  column: { alignSelf: 'stretch', alignItems: 'center', gap: 6 },
  centred: { alignItems: 'center', justifyContent: 'center' },
});
