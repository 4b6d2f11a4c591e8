import { headerHeight, isDesktop, isTabletteMode } from '@meridane/core/context/layout';
import type { Design } from '@meridane/core/design/records';
import { hasLxpOption } from '@meridane/core/design/switches';
import { getFilters } from '@meridane/core/filters/selectors';
import type { JoinedLesson } from '@meridane/core/lessons/joinedLesson';
import { getAllFilteredLessons } from '@meridane/core/lessons/lists/filteredLists';
import { FILTER_KEYS, getLessonFilterLabel } from '@meridane/core/lessons/lists/filterVocabulary';
import { StyleSheet, View } from 'react-native';
import { useAnimationValue } from '../../components/animation/instanceValues';
import { CloseButton } from '../../components/buttons/CloseButton';
import { useDesign } from '../../components/design/useDesign';
import { SidebarLayout } from '../../components/frames/SidebarLayout';
import { PageHeader } from '../../components/headers/PageHeader';
import { useTranslation } from '../../components/i18n/useTranslation';
import { LessonRowList } from '../../components/lessons/LessonRowList';
import { useAppSelector } from '../../components/state/hooks';
import { resting } from '../../components/state/RestWhenCovered';
import { LessonsSidebar } from './CatalogFiltersSidebar';
import { FILTER_BAR_HEIGHT, FilterChooserBarWithFilterKey } from './filters/FilterChooserBar';
import { LessonDetailedCardListWithFilters } from './LessonDetailedCardListWithFilters';

const filterKey = FILTER_KEYS.LESSON_LIST;

interface LessonListHeaderProps {
  readonly design: Design;
  readonly title: string;
}

const LessonListHeader = ({ title, design }: LessonListHeaderProps) => (
  <PageHeader title={title} button={<CloseButton design={design} style={styles.close} />} />
);

interface LayoutProps extends LessonListHeaderProps {
  readonly lessons: readonly JoinedLesson[];
}

function LessonListMobile({ design, title, lessons }: LayoutProps) {
  const isTablet = useAppSelector(isTabletteMode);
  const hasTypes = useAppSelector(hasLxpOption);
  const scroll = useAnimationValue(0);
  const translateY = scroll.interpolate({
    inputRange: [0, FILTER_BAR_HEIGHT],
    outputRange: [0, -FILTER_BAR_HEIGHT],
    extrapolate: 'clamp',
  });
  const list = { testID: 'lessons.list', lessons, scrollValue: scroll, topInset: 66 };
  return (
    <View style={styles.page}>
      <LessonListHeader design={design} title={title} />
      <FilterChooserBarWithFilterKey
        filterKey={filterKey}
        design={design}
        hideTypeFilter={!hasTypes}
        style={{ top: headerHeight, transform: [{ translateY }] }}
      />
      {isTablet ? (
        <LessonDetailedCardListWithFilters
          {...list}
          filterKey={filterKey}
          title={title}
          design={design}
          contentContainerStyle={styles.cards}
        />
      ) : (
        <LessonRowList
          {...list}
          mainColor={design.mainColor}
          showLessonType={hasTypes}
          contentContainerStyle={styles.rows}
        />
      )}
    </View>
  );
}

const LessonListLarge = ({ design, title, lessons }: LayoutProps) => (
  <View style={styles.page}>
    <LessonListHeader design={design} title={title} />
    <SidebarLayout
      design={design}
      renderSidebar={() => <LessonsSidebar filterKey={filterKey} design={design} />}
    >
      <LessonDetailedCardListWithFilters
        testID="lessons.list"
        filterKey={filterKey}
        title={title}
        lessons={lessons}
        design={design}
        topInset={20}
        style={styles.page}
        contentContainerStyle={styles.cards}
      />
    </SidebarLayout>
  </View>
);

function LessonListPage() {
  const t = useTranslation();
  const design = useDesign();
  const Layout = useAppSelector(isDesktop) ? LessonListLarge : LessonListMobile;
  const social = useAppSelector((state) => getFilters(state, filterKey).social);
  const lessons = useAppSelector((state) => getAllFilteredLessons(state, filterKey));
  return <Layout design={design} title={getLessonFilterLabel(social, t)} lessons={lessons} />;
}

/** Behind "View all" on the home: all lessons of one sort, with filters of their own. */
export const LessonList = resting(LessonListPage);

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: 'white' },
  close: { alignSelf: 'center' },
  rows: { paddingHorizontal: 16, paddingBottom: 10 },
  cards: { paddingHorizontal: 30, paddingBottom: 16 },
});
