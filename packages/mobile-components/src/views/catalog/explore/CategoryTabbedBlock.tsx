import type { CategoryRecord } from '@meridane/core/categories/records';
import { haveSameEntries } from '@meridane/core/common/collection';
import { getLessonActivity, getLessonsActivities } from '@meridane/core/lessons/activity';
import type { JoinedLesson } from '@meridane/core/lessons/joinedLesson';
import { getLessonsFromCategory } from '@meridane/core/lessons/lists/filters';
import { getVisibleLessons } from '@meridane/core/lessons/selectors';
import { getTipsFromCategory } from '@meridane/core/tips/lists';
import { getTips } from '@meridane/core/tips/selectors';
import { getTracksFromCategory } from '@meridane/core/tracks/lists';
import { getAllAvailableTracks } from '@meridane/core/tracks/selectors';
import { memo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { ActionButton } from '../../../components/buttons/ActionButton';
import { ElevatedCard } from '../../../components/cards/ElevatedCard';
import { DIVIDER_COLOR } from '../../../components/design/colors';
import { useTranslation } from '../../../components/i18n/useTranslation';
import { useAppDispatch, useAppSelector } from '../../../components/state/hooks';
import { SectionTitle } from '../../../components/text/SectionTitle';
import { TipsHorizontalList } from '../../../components/tips/TipsHorizontalList';
import { TrackCardWithLessons } from '../../../components/tracks/TrackCardWithLessons';
import { UnderlinedTab } from '../../../components/tracks/UnderlinedTab';
import { LessonDetailedCard } from '../cards/LessonDetailedCard';
import { LessonSmallSquaresLine } from '../cards/LessonSmallSquaresLine';
import type { CategoryBlockProps } from './exploreView';
import { chooseCategory } from './exploreView';

const TABS = [
  { kind: 'lessons', labelKey: 'global-user:lessons_plural' },
  { kind: 'tracks', labelKey: 'global-user:tracks_plural' },
  { kind: 'tips', labelKey: 'global-user:tips.title' },
] as const;
type Kind = (typeof TABS)[number]['kind'];

/** How many of each kind a block shows. */
const SHOWN = { lessons: 2, tracks: 4, tips: 5 } as const;

/** A category with some of its lessons, tracks or tips; nothing while it has none of them. */
export const CategoryTabbedBlock = memo(function CategoryTabbedBlock({
  category,
  design,
}: CategoryBlockProps) {
  const t = useTranslation();
  const dispatch = useAppDispatch();
  const [chosen, setChosen] = useState<Kind>();
  const lessons = useAppSelector(
    (state) => getLessonsFromCategory(getVisibleLessons(state), category, true),
    haveSameEntries,
  );
  const tracks = useAppSelector((state) =>
    getTracksFromCategory(getAllAvailableTracks(state), category, true),
  );
  const tips = useAppSelector((state) => getTipsFromCategory(getTips(state), category, true));
  const counts = { lessons: lessons.length, tracks: tracks.length, tips: tips.length };
  const tabs = TABS.filter(({ kind }) => counts[kind] > 0);
  if (tabs.length === 0) return null;
  const activeTab = (tabs.find(({ kind }) => kind === chosen) ?? tabs[0]).kind;

  const seeMore = t('global-user:seeMoreContent');
  return (
    <ElevatedCard elevation={3} style={styles.card}>
      <View style={styles.top}>
        <View style={styles.heading}>
          <SectionTitle title={category.name} barColor={design.mainColor} />
          <View accessibilityRole="tablist" style={styles.tabs}>
            {tabs.map(({ kind, labelKey }) => (
              <UnderlinedTab
                key={kind}
                value={kind}
                label={`${t(labelKey)} (${counts[kind]})`}
                isActive={kind === activeTab}
                mainColor={design.mainColor}
                onPress={setChosen}
              />
            ))}
          </View>
        </View>
        <ActionButton
          text={seeMore}
          accessibilityLabel={`${seeMore}, ${category.name ?? ''}`}
          bgColor={design.mainColor}
          textColor={design.mainColorText}
          onPress={() => dispatch(chooseCategory(category))}
        />
      </View>
      <View style={lessons.length > SHOWN.lessons ? styles.highBody : styles.body}>
        {activeTab === 'lessons' && <BlockLessons category={category} design={design} lessons={lessons} />}
        {activeTab === 'tracks' && (
          <View style={styles.tracks}>
            {tracks.slice(0, SHOWN.tracks).map((track) => (
              <TrackCardWithLessons key={track._id} track={track} style={styles.track} />
            ))}
          </View>
        )}
        {activeTab === 'tips' && <TipsHorizontalList tips={tips.slice(0, SHOWN.tips)} design={design} />}
      </View>
    </ElevatedCard>
  );
});

function BlockLessons({
  category,
  design,
  lessons,
}: CategoryBlockProps & { readonly lessons: readonly JoinedLesson[] }) {
  const t = useTranslation();
  const dispatch = useAppDispatch();
  const activities = useAppSelector(getLessonsActivities);
  const chooseSubCategory = (subCategory: CategoryRecord) =>
    dispatch(chooseCategory(subCategory, 'subCategoryId'));
  const additional = lessons.slice(SHOWN.lessons);
  return (
    <View style={styles.lessons}>
      {lessons.slice(0, SHOWN.lessons).map((lesson) => (
        <LessonDetailedCard
          key={lesson._id}
          lesson={lesson}
          lessonActivity={getLessonActivity(activities, lesson._id)}
          mainColor={design.mainColor}
          showSubCategoryOfCategory={category._id}
          onCategoryPress={chooseSubCategory}
        />
      ))}
      {additional.length > 0 && (
        <LessonSmallSquaresLine
          title={t('global-user:lesson.additional', { count: additional.length })}
          lessons={additional}
          design={design}
          onAdditionalItemPress={() => dispatch(chooseCategory(category))}
          style={styles.additional}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  card: { marginTop: 4, marginBottom: 12 },
  top: { flexDirection: 'row', alignItems: 'flex-start', gap: 16, marginBottom: 14 },
  heading: { flex: 1 },
  tabs: { flexDirection: 'row', marginTop: 8, marginLeft: 13 },
  body: { height: 270 },
  highBody: { height: 345 },
  tracks: { flexDirection: 'row', flexWrap: 'wrap' },
  track: { width: '50%', paddingRight: 12 },
  lessons: { gap: 10 },
  additional: { paddingTop: 10, borderTopWidth: 1, borderTopColor: DIVIDER_COLOR },
});
