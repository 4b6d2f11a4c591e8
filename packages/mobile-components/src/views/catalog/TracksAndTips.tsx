import type { Design } from '@meridane/core/design/records';
import type { JoinedLesson } from '@meridane/core/lessons/joinedLesson';
import { hasTipsVideo } from '@meridane/core/tips/lists';
import type { TipRecord } from '@meridane/core/tips/records';
import type { TrackRecord } from '@meridane/core/tracks/records';
import { StyleSheet, View } from 'react-native';
import { useAppDispatch } from '../../components/state/hooks';
import { TipsSmallColumn } from '../../components/tips/TipsSmallColumn';
import { TrackPagedList } from '../../components/tracks/TrackPagedList';
import { goToViewTipsCategory, goToViewTipsPage } from '../../navigation/actions';

interface TracksAndTipsProps {
  readonly tracks: readonly TrackRecord[];
  /** Each track counts its own among them. */
  readonly lessons: readonly JoinedLesson[];
  readonly tips: readonly TipRecord[];
  readonly areTracksLoading?: boolean;
  readonly areTipsLoading?: boolean;
  /** Whose tips "View all" leads to; without it, to all of them. */
  readonly categoryId?: string | null;
  readonly design: Pick<Design, 'mainColor'>;
}

/** The tracks and the tips that go with a list of lessons, side by side above it. */
export function TracksAndTips({
  tracks,
  lessons,
  tips,
  areTracksLoading,
  areTipsLoading,
  categoryId,
  design,
}: TracksAndTipsProps) {
  const dispatch = useAppDispatch();
  return (
    <View style={styles.row}>
      <TrackPagedList
        tracks={tracks}
        lessons={lessons}
        isLoading={areTracksLoading}
        design={design}
        containerStyle={styles.column}
      />
      <TipsSmallColumn
        tips={tips}
        isLoading={areTipsLoading}
        mainColor={design.mainColor}
        hideSeeAll={!hasTipsVideo(tips)}
        onSeeAllPress={() => dispatch(categoryId ? goToViewTipsCategory(categoryId) : goToViewTipsPage())}
        containerStyle={styles.column}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', flexWrap: 'wrap', columnGap: 16 },
  // On the narrowest phones they stand below each other: no title could be read side by side.
  column: { flexGrow: 1, flexShrink: 1, flexBasis: 170, minWidth: 0, marginBottom: 30 },
});
