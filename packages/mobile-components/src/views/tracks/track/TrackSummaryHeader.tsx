import { getTrackImage } from '@meridane/core/tracks/lists';
import type { TrackRecord } from '@meridane/core/tracks/records';
import { StyleSheet, View } from 'react-native';
import { RatioBox } from '../../../components/cards/RatioBox';
import { EMPTY_COLOR, SECONDARY_TEXT_COLOR } from '../../../components/design/colors';
import { ELEVATION_STYLES } from '../../../components/elevation/elevation';
import { useTranslation } from '../../../components/i18n/useTranslation';
import { useLowScreen } from '../../../components/layout/useLowScreen';
import { CachedImage } from '../../../components/pictures/CachedImage';
import { Text } from '../../../components/text/Text';

interface TrackSummaryHeaderProps {
  readonly track: TrackRecord;
  readonly nbAvailable: number;
  readonly nbAchieved: number;
}

/** The track's picture, and how far the learner has come. */
export function TrackSummaryHeader({ track, nbAvailable, nbAchieved }: TrackSummaryHeaderProps) {
  const t = useTranslation();
  const isLow = useLowScreen();
  const url = getTrackImage(track, 'site');
  return (
    <View style={styles.card}>
      {!!url && (
        <RatioBox ratio={1.33333} style={[styles.box, isLow && styles.lowBox]}>
          <CachedImage
            url={url}
            thumbnailUrl={getTrackImage(track, 'mobile')}
            style={StyleSheet.absoluteFill}
          />
        </RatioBox>
      )}
      <Text style={styles.progress}>
        {t('global-user:track.completedCapsule')} : <Text style={styles.achieved}>{nbAchieved}</Text>{' '}
        {t('global-user:track.on')} {nbAvailable}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  card: { backgroundColor: 'white', ...ELEVATION_STYLES.lvl3 },
  box: { width: '100%', backgroundColor: EMPTY_COLOR },
  /** The first lessons stay in view. */
  lowBox: { maxWidth: 200, alignSelf: 'center' },
  progress: { padding: 14, fontSize: 15, textAlign: 'center', color: SECONDARY_TEXT_COLOR },
  achieved: { fontWeight: 'bold' },
});
