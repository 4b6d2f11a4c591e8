/*
 * Exports the gallery samples for tracks, their authors and tabs. Some samples are written out by
 * hand, others are made by mapping over sample records or over a flag and turning the pairs into
 * an object. The design passed to `controls` supplies the colours, and the same sample lessons
 * feed the open-lesson counts and the lists. Only the tabs keep state here.
 */
import { countOpenLessonsByTrack } from '@meridane/core/lessons/lists/filters';
import { useState } from 'react';
import { View } from 'react-native';
import { AuthorLineItem } from '../authors/AuthorLineItem';
import { AuthorLineItemLoader } from '../authors/AuthorLineItemLoader';
import { TrackGrid } from '../tracks/TrackGrid';
import { TrackItemLarge } from '../tracks/TrackItemLarge';
import { TrackItemLargeLoader } from '../tracks/TrackItemLargeLoader';
import { TrackPagedList } from '../tracks/TrackPagedList';
import { TrackPastille } from '../tracks/TrackPastille';
import { TrackWithLessons } from '../tracks/TrackWithLessons';
import { UnderlinedTab } from '../tracks/UnderlinedTab';
import type { Family } from './family';
import { OpenedPage } from './OpenedPage';
import { ALL_LESSONS, AUTHORS, TRACKS } from './samples';

/**
 * Shared by the paged list, the author lines and their loader, so that loaded and loading states
 * can be compared at the same width.
 */
const ROW = { width: 300 } as const;

/**
 * Holds the active tab for the row, because each tab only gets told whether it is active.
 * `setActive` is handed over as it is: what a tab passes to `onPress` must equal one of the
 * labels, or no tab would be active.
 */
function Tabs({ mainColor }: { readonly mainColor: string }) {
  const [active, setActive] = useState('Lessons');
  return (
    <View accessibilityRole="tablist" style={{ flexDirection: 'row' }}>
      {['Lessons', 'Views'].map((label) => (
        <UnderlinedTab
          key={label}
          value={label}
          label={label}
          isActive={label === active}
          mainColor={mainColor}
          onPress={setActive}
        />
      ))}
    </View>
  );
}

export const tracks: Family = {
  title: 'Tracks and authors',
  ground: 'white',
  // Mapped records use their `_id` as the name of the state, so two records with the same id would
  // leave one sample. `loading` comes after the spread and would win over a record of that id.
  // `TrackWithLessons` is built from a flag: false gives "small" at 330 wide, true gives "large"
  // at 560, both limited to the width of the parent.
  controls: (design) => ({
    TrackItemLarge: {
      ...Object.fromEntries(
        TRACKS.map((track) => [
          track._id,
          <TrackItemLarge
            key={track._id}
            track={track}
            openLessons={countOpenLessonsByTrack(ALL_LESSONS)}
            design={design}
          />,
        ]),
      ),
      loading: <TrackItemLargeLoader />,
    },
    TrackGrid: {
      'of three': (
        <TrackGrid
          tracks={TRACKS}
          openLessons={countOpenLessonsByTrack(ALL_LESSONS)}
          design={design}
          style={{ width: 330 }}
        />
      ),
    },
    TrackPagedList: {
      'on two pages': (
        <TrackPagedList
          tracks={TRACKS}
          lessons={ALL_LESSONS}
          design={design}
          nbItemsPerPage={2}
          containerStyle={ROW}
        />
      ),
      loading: <TrackPagedList tracks={[]} lessons={[]} design={design} isLoading containerStyle={ROW} />,
    },
    TrackWithLessons: Object.fromEntries(
      [false, true].map((isLarge) => [
        isLarge ? 'large' : 'small',
        <View key={String(isLarge)} style={{ width: isLarge ? 560 : 330, maxWidth: '100%' }}>
          <TrackWithLessons track={TRACKS[0]} remaining={ALL_LESSONS} isLarge={isLarge} />
        </View>,
      ]),
    ),
    'navigation/actions': { 'after a press on a card': <OpenedPage /> },
    TrackPastille: {
      'some to do': (
        <TrackPastille nbrOfNonAchievedLessons={12} bgColor={design.mainColor} textColor="white" />
      ),
      done: <TrackPastille nbrOfNonAchievedLessons={0} bgColor={design.mainColor} textColor="white" />,
    },
    AuthorLineItem: {
      ...Object.fromEntries(
        AUTHORS.map((author) => [
          author._id,
          <AuthorLineItem key={author._id} author={author} color={design.mainColor} containerStyle={ROW} />,
        ]),
      ),
      loading: <AuthorLineItemLoader containerStyle={ROW} />,
    },
    UnderlinedTab: { 'two of them': <Tabs mainColor={design.mainColor} /> },
  }),
};
