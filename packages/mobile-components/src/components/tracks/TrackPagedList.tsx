/*
 * Shows a titled list of tracks one page at a time and owns the number of the current page.
 * `PageSwitcher` reports a new page through `setPage`, and the next render cuts the matching
 * stretch out of `tracks`. While loading, placeholder rows take the place of the tracks and the
 * switcher is left out.
 */
import type { Design } from '@meridane/core/design/records';
import type { JoinedLesson } from '@meridane/core/lessons/joinedLesson';
import type { TrackRecord } from '@meridane/core/tracks/records';
import { useState } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import { StyleSheet, View } from 'react-native';
import { createNumberArray } from '../cards/grid';
import { useTranslation } from '../i18n/useTranslation';
import { SectionTitle } from '../text/SectionTitle';
import { PageSwitcher } from './PageSwitcher';
import { TrackLineItem, TrackLineItemLoader } from './TrackLineItem';

interface TrackPagedListProps {
  readonly tracks: readonly TrackRecord[];
  /** Each row counts those of its track. */
  readonly lessons: readonly JoinedLesson[];
  readonly isLoading?: boolean;
  readonly design: Pick<Design, 'mainColor'>;
  readonly containerStyle?: StyleProp<ViewStyle>;
  readonly nbItemsPerPage?: number;
}

/** Tracks as rows, a few at a time; nothing without tracks. */
export function TrackPagedList({
  tracks,
  lessons,
  isLoading = false,
  design,
  containerStyle,
  nbItemsPerPage = 3,
}: TrackPagedListProps) {
  const t = useTranslation();
  const [page, setPage] = useState(1);
  // At least 1, so that an empty list still has a valid page. With 7 tracks at 3 per page it is 3.
  const lastPage = Math.max(1, Math.ceil(tracks.length / nbItemsPerPage));
  // When the list shrinks, the current page may no longer exist: from 7 tracks to 2, page 3 has to
  // become 1. Setting state during the render makes React render again at once, before the empty
  // page is shown. The condition is what stops this from repeating endlessly.
  if (page > lastPage) setPage(lastPage);
  // An empty list that is still loading must pass, or its placeholders would not be seen.
  if (!isLoading && tracks.length === 0) return null;
  // Pages count from 1 but `slice` from 0, so page 2 at 3 per page takes the indexes 3 to 5. The
  // last page may be shorter.
  return (
    <View style={containerStyle}>
      <View style={styles.top}>
        <SectionTitle title={t('global-user:tracks_plural')} barColor={design.mainColor} />
        {!isLoading && lastPage > 1 && (
          <PageSwitcher
            nbItems={tracks.length}
            nbItemsPerPage={nbItemsPerPage}
            currentPage={page}
            setCurrentPage={setPage}
            design={design}
          />
        )}
      </View>
      <View style={styles.rows}>
        {isLoading
          ? createNumberArray(nbItemsPerPage).map((place) => <TrackLineItemLoader key={place} />)
          : tracks
              .slice((page - 1) * nbItemsPerPage, page * nbItemsPerPage)
              .map((track) => <TrackLineItem key={track._id} track={track} lessons={lessons} />)}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  top: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: 12, rowGap: 6 },
  rows: { marginTop: 12, gap: 8 },
});
