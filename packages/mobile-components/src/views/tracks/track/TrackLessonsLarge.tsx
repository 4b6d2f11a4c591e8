import { getWidthInsideLargeContainer } from '@meridane/core/context/layout';
import { getLessonActivity, getLessonsActivities } from '@meridane/core/lessons/activity';
import type { ListRenderItem } from 'react-native';
import { StyleSheet, View } from 'react-native';
import { useTranslation } from '../../../components/i18n/useTranslation';
import { LessonSquareItem } from '../../../components/lessons/LessonSquareItem';
import { MissingLessons } from '../../../components/lessons/lessonList';
import { getMaxNbrOfItems, ITEM_WIDTH } from '../../../components/lessons/square';
import { LongList } from '../../../components/lists/LongList';
import { useAppSelector } from '../../../components/state/hooks';
import { Text } from '../../../components/text/Text';
import { SubtrackHeaderLarge } from './SubtrackHeader';
import type { TrackLine } from './trackLines';
import { trackLines } from './trackLines';
import type { TrackLessonsProps } from './trackPage';
import { TRACK_PAGE_COLOR } from './trackPage';

const MIN_GAP = 16;

/** A track's lessons as square cards, each part under its heading. */
export function TrackLessonsLarge({ track, availableLessons, design: { mainColor } }: TrackLessonsProps) {
  const t = useTranslation();
  const width = useAppSelector(getWidthInsideLargeContainer);
  const activities = useAppSelector(getLessonsActivities);
  const nbPerLine = Math.max(2, getMaxNbrOfItems({ width, marginBetween: MIN_GAP }));
  const gap = Math.floor((width - nbPerLine * ITEM_WIDTH) / (nbPerLine - 1));

  const renderItem: ListRenderItem<TrackLine> = ({ item }) => {
    switch (item.kind) {
      case 'subTrack':
        return (
          <SubtrackHeaderLarge
            name={item.name}
            nbAchieved={item.nbAchieved}
            nbTotal={item.nbTotal}
            mainColor={mainColor}
          />
        );
      case 'noTrack':
        return (
          <Text accessibilityRole="header" style={[styles.noTrack, { color: mainColor }]}>
            {t('global-user:themes.noTrack')}
          </Text>
        );
      case 'cards':
        return (
          <View style={[styles.cards, { gap, paddingBottom: gap }]}>
            {item.lessons.map((lesson) => (
              <LessonSquareItem
                key={lesson._id}
                lesson={lesson}
                lessonActivity={getLessonActivity(activities, lesson._id)}
                mainColor={mainColor}
              />
            ))}
          </View>
        );
    }
  };
  return (
    <LongList
      testID="track.lessons"
      data={trackLines(availableLessons, track, nbPerLine)}
      renderItem={renderItem}
      ListFooterComponent={MissingLessons}
      initialNumToRender={4}
      maxToRenderPerBatch={1}
      style={styles.page}
      contentContainerStyle={[styles.column, { width }]}
    />
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: TRACK_PAGE_COLOR },
  column: { alignSelf: 'center', paddingTop: 20 },
  noTrack: { marginVertical: 16, fontSize: 18, fontWeight: 'bold' },
  cards: { flexDirection: 'row' },
});
