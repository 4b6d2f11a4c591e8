import type { Design } from '@meridane/core/design/records';
import { isWidgetGlobalStatsSmallActive, isWidgetRankingSmallActive } from '@meridane/core/design/switches';
import { StyleSheet, View } from 'react-native';
import defaultCover from '../../../assets/images/default-cover.jpg';
import { EMPTY_COLOR } from '../../../components/design/colors';
import { FailApart } from '../../../components/errors/ErrorBoundary';
import { CachedImage } from '../../../components/pictures/CachedImage';
import { useAppSelector } from '../../../components/state/hooks';
import { GlobalStatsSmallWidget } from '../widgets/GlobalStatsSmallWidget';
import { RankingSmallWidget } from '../widgets/RankingSmallWidget';

/** The organisation's picture on a desktop, between its figures and its ranking. */
export function HomeContentHeaderLarge({ design }: { readonly design: Design }) {
  const hasFigures = useAppSelector(isWidgetGlobalStatsSmallActive);
  const hasRanking = useAppSelector(isWidgetRankingSmallActive);
  const flat = { design, isFlat: true };
  return (
    <View style={styles.header}>
      <CachedImage
        url={design.backgroundImageUrl}
        placeHolderImage={defaultCover}
        style={StyleSheet.absoluteFill}
      />
      <FailApart>
        {hasFigures && <GlobalStatsSmallWidget {...flat} containerStyle={[styles.panel, styles.left]} />}
        {hasRanking && <RankingSmallWidget {...flat} containerStyle={[styles.panel, styles.right]} />}
      </FailApart>
    </View>
  );
}

const RADIUS = 10;

const styles = StyleSheet.create({
  header: { height: 300, flexDirection: 'row', alignItems: 'center', gap: 24, backgroundColor: EMPTY_COLOR },
  panel: { flex: 1, maxWidth: 310, padding: 15, backgroundColor: 'rgba(255, 255, 255, 0.85)' },
  left: { borderTopRightRadius: RADIUS, borderBottomRightRadius: RADIUS },
  right: { marginLeft: 'auto', borderTopLeftRadius: RADIUS, borderBottomLeftRadius: RADIUS },
});
