/*
 * Requests a ranking and lists it in a shared box, one line for each learner with rank, name and
 * points. The ranks come from the order of the data, which is not sorted here. Skeleton lines hold
 * the place until the answer or a failure, and an empty or missing ranking then removes the
 * widget.
 */
import { getRankingSmallWidgetData, isRankingSmallWidgetLoading } from '@meridane/core/widgets/selectors';
import { refreshRankingSmallWidgetData } from '@meridane/core/widgets/thunks';
import { StyleSheet, View } from 'react-native';
import { createNumberArray } from '../../../components/cards/grid';
import { Skeleton } from '../../../components/cards/Skeleton';
import { TEXT_COLOR } from '../../../components/design/colors';
import { useRequestUntilAnswered } from '../../../components/errors/useRequestUntilAnswered';
import { personName } from '../../../components/i18n/personName';
import { useTranslation } from '../../../components/i18n/useTranslation';
import { useAppSelector } from '../../../components/state/hooks';
import { Text } from '../../../components/text/Text';
import { FiguresBox, type FiguresWidgetProps } from './FiguresBox';

/**
 * Five lines of 36 fill exactly the least height of the box, 180, so it keeps its size when up to
 * five learners take their place.
 */
const LINES_LOADING = 5;

/** The best learners. */
export function RankingSmallWidget(props: FiguresWidgetProps) {
  const t = useTranslation();
  const hasFailed = useRequestUntilAnswered(refreshRankingSmallWidgetData);
  // A failure counts as the end of loading, so that the skeletons do not wait for an answer that
  // is not coming.
  const isLoading = useAppSelector(isRankingSmallWidgetLoading) && !hasFailed;
  const entries = useAppSelector(getRankingSmallWidgetData);
  // The optional chaining covers both missing data and an empty list. Past this point there is at
  // least one entry unless loading is still on, and the map below relies on that.
  if (!isLoading && !entries?.length) return null;
  return (
    <FiguresBox {...props} title={t('global-user:widgets.rankingSmall.title')}>
      {isLoading
        ? createNumberArray(LINES_LOADING).map((line) => <RankingLineItemLoader key={line} />)
        : entries.map(({ name, score }, index) => (
            <RankingLineItem
              // biome-ignore lint/suspicious/noArrayIndexKey: two learners may share a name
              key={index}
              rank={index + 1}
              name={name}
              score={score}
              color={props.design.mainColor}
            />
          ))}
    </FiguresBox>
  );
}

interface RankingLineItemProps {
  /**
   * Begins at 1, being the position in the list plus one. Two learners with equal scores therefore
   * still get different ranks.
   */
  readonly rank: number;
  readonly name: string;
  /**
   * May be absent, and is then shown as 0 points.
   */
  readonly score?: number;
  readonly color: string;
}

/**
 * The name goes through personName together with the translations and is not printed as it comes.
 * As one accessible item, the line is read out in one go.
 */
function RankingLineItem({ rank, name, score, color }: RankingLineItemProps) {
  const t = useTranslation();
  return (
    <View accessible style={styles.line}>
      <Text style={[styles.rank, { color }]}>{rank}</Text>
      <Text numberOfLines={1} style={styles.name}>
        {personName(t, name)}
      </Text>
      <Text style={styles.points}>{t('global-user:pointsWithCount', { count: score ?? 0 })}</Text>
    </View>
  );
}

/**
 * Borrows the line style of the real entries for an equal height.
 */
const RankingLineItemLoader = () => (
  <View style={styles.line}>
    <Skeleton style={styles.bar} />
  </View>
);

/**
 * The least width of the rank lets the names start at the same edge for short ranks, and a wider
 * number can still grow. The name takes what is left and is cut off after one line, so the points
 * stay whole at the right.
 */
const styles = StyleSheet.create({
  line: { height: 36, flexDirection: 'row', alignItems: 'center' },
  rank: { minWidth: 30, fontSize: 20, fontWeight: 'bold' },
  name: { flex: 1, fontSize: 12, color: TEXT_COLOR },
  points: { marginLeft: 8, fontSize: 12, fontWeight: 'bold', color: TEXT_COLOR },
  bar: { flex: 1, height: 10, borderRadius: 5 },
});
