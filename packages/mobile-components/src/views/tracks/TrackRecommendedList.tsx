import { isLargeScreen } from '@meridane/core/context/layout';
import { fetchAll } from '@meridane/core/sync/fetchAll';
import { sortRecommendTracksByMandatory } from '@meridane/core/tracks/recommendations';
import { getMissingTracksStatus } from '@meridane/core/tracks/selectors';
import { StyleSheet } from 'react-native';
import { CloseButton } from '../../components/buttons/CloseButton';
import { useDesign } from '../../components/design/useDesign';
import { UnlessFailed } from '../../components/errors/UnlessFailed';
import { Page } from '../../components/frames/Page';
import { useTranslation } from '../../components/i18n/useTranslation';
import { NARROW_COLUMN } from '../../components/layout/column';
import { LongList } from '../../components/lists/LongList';
import { useAppSelector } from '../../components/state/hooks';
import { resting } from '../../components/state/RestWhenCovered';
import {
  RecommendedTrackItem,
  RecommendedTrackItemLarge,
} from '../../components/tracks/RecommendedTrackItem';
import { TitleBar } from './track/TrackHeader';
import { TRACK_PAGE_COLOR } from './track/trackPage';

const NoTracks = () => <UnlessFailed status={useAppSelector(getMissingTracksStatus)} request={fetchAll} />;

function TrackRecommendedListPage() {
  const t = useTranslation();
  const design = useDesign();
  const isLarge = useAppSelector(isLargeScreen);
  const recommendations = useAppSelector(sortRecommendTracksByMandatory);
  const Item = isLarge ? RecommendedTrackItemLarge : RecommendedTrackItem;
  return (
    <Page color={TRACK_PAGE_COLOR}>
      <TitleBar
        title={t('global-user:widgets.recommendedTracks.title')}
        button={<CloseButton design={design} />}
      />
      <LongList
        testID="tracks.recommended"
        data={recommendations}
        ListEmptyComponent={NoTracks}
        keyExtractor={({ _trackId }) => _trackId}
        renderItem={({ item }) => <Item recommendedTrack={item} />}
        initialNumToRender={10}
        maxToRenderPerBatch={5}
        style={isLarge && styles.column}
        contentContainerStyle={styles.content}
      />
    </Page>
  );
}

/** All tracks that are recommended to the learner, the mandatory ones first. */
export const TrackRecommendedList = resting(TrackRecommendedListPage);

const styles = StyleSheet.create({
  column: { ...NARROW_COLUMN, backgroundColor: 'white' },
  content: { padding: 10 },
});
