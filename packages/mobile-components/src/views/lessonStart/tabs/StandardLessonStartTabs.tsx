/*
 * Decides which tabs a standard lesson offers and requests the data behind them. The capsule tab
 * is unconditional, while ranking and recommendations depend on store state and on the lesson.
 * Both requests start here and not in the tabs, because the recommendations tab can appear only
 * once its data is in the store.
 */
import { isRankingActive } from '@meridane/core/design/switches';
import {
  getAllLessonsRecommandations,
  hasLessonRecommandations,
} from '@meridane/core/lessons/lists/recommendations';
import { fetchLessonRecommandations, fetchRankingOnCapsule } from '@meridane/core/lessons/thunks';
import { isLessonRankingActive } from '@meridane/core/lessons/traits';
import { EMPTY } from 'rxjs';
import { useTranslation } from '../../../components/i18n/useTranslation';
import { useAppSelector } from '../../../components/state/hooks';
import { useRequestOnMount } from '../../../components/state/useRequest';
import { type PageTab, PageTabs } from '../../../components/tabs/PageTabs';
import { LessonStartCapsuleTab } from '../capsule/LessonStartCapsuleTab';
import type { LessonProps } from '../card/LessonHeading';
import { LessonRankingTab } from './LessonRankingTab';
import { LessonRecommendationTab } from './LessonRecommendationTab';

export function StandardLessonStartTabs({ lesson }: LessonProps) {
  const t = useTranslation();
  // The selector hook stands on the left of && so that it runs on each render. Behind the plain
  // lesson check it could be skipped, which breaks the order of hooks.
  const hasRanking = useAppSelector(isRankingActive) && isLessonRankingActive(lesson);
  const hasRecommendations = useAppSelector((state) =>
    hasLessonRecommandations(getAllLessonsRecommandations(state), lesson),
  );
  useRequestOnMount(() => fetchLessonRecommandations(lesson._id));
  // The hook is called unconditionally and the choice is made inside it. Without a ranking it gets
  // a thunk returning EMPTY, which completes without emitting, so no ranking is fetched.
  useRequestOnMount(() => (hasRanking ? fetchRankingOnCapsule(lesson._id) : () => EMPTY));

  // A tab that does not apply leaves false in its place, which the filter below removes. The order
  // here is the order passed to PageTabs.
  const tabs: readonly (PageTab | false)[] = [
    {
      key: 'capsule',
      title: t('global-user:lessonStart.standard.tabs.capsule'),
      content: <LessonStartCapsuleTab lesson={lesson} />,
    },
    hasRanking && {
      key: 'ranking',
      title: t('global-user:lessonStart.standard.tabs.ranking'),
      content: <LessonRankingTab lesson={lesson} />,
    },
    hasRecommendations && {
      key: 'recommandation',
      title: t('global-user:lessonStart.standard.tabs.recommendation'),
      content: <LessonRecommendationTab lesson={lesson} />,
    },
  ];
  return <PageTabs tabs={tabs.filter((tab) => tab !== false)} />;
}
