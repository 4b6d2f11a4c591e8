import { valuesOf } from '@meridane/core/common/collection';
import { alpha } from '@meridane/core/design/colors';
import { getNumberOfAchievedLessons } from '@meridane/core/lessons/selectors';
import { userAvatar } from '@meridane/core/users/avatarSelectors';
import { getBadgeRules, getCertificationBadgeRules } from '@meridane/core/users/badgeRules';
import { behavioralBadgesNotAknowledged, getCategoryBadgesDataList } from '@meridane/core/users/badges';
import {
  markBadgeAsRead,
  refreshBadgesRules,
  refreshCustomBadges,
  refreshUserBadges,
} from '@meridane/core/users/badgeThunks';
import { useIsFocused } from '@react-navigation/native';
import { useEffect } from 'react';
import { useDesign } from '../../../components/design/useDesign';
import { useGround } from '../../../components/device/ground';
import { FailApart } from '../../../components/errors/ErrorBoundary';
import { useTranslation } from '../../../components/i18n/useTranslation';
import { ReadingScroller } from '../../../components/layout/ReadingScroller';
import { useAppDispatch, useAppSelector } from '../../../components/state/hooks';
import { BadgeList } from '../badges/BadgeList';
import { CategoryBadgeList } from '../badges/CategoryBadgeList';
import { Summary } from './Summary';

/** Each opening of the page asks for the badges again, and whatever is new counts as seen while it shows. */
function useFreshBadges(): void {
  const dispatch = useAppDispatch();
  const isFocused = useIsFocused();
  const unseen = useAppSelector(behavioralBadgesNotAknowledged);
  useEffect(() => {
    if (!isFocused) return;
    // Each by itself: merged, one that fails would cut off the others.
    const quietly = { error: console.log };
    dispatch(refreshBadgesRules()).subscribe(quietly);
    dispatch(refreshCustomBadges()).subscribe(quietly);
    dispatch(refreshUserBadges()).subscribe(quietly);
  }, [dispatch, isFocused]);
  useEffect(() => {
    if (isFocused) for (const { _id } of unseen) dispatch(markBadgeAsRead(_id));
  }, [dispatch, isFocused, unseen]);
}

export function ProgressionContent() {
  const t = useTranslation();
  const design = useDesign();
  const points = useAppSelector(({ userProfile }) => userProfile.points ?? 0);
  const avatar = useAppSelector(userAvatar);
  const achieved = useAppSelector(getNumberOfAchievedLessons);
  const categories = useAppSelector(getCategoryBadgesDataList);
  const rules = valuesOf(useAppSelector(getBadgeRules));
  const certifications = valuesOf(useAppSelector(getCertificationBadgeRules));
  const ground = alpha(design.mainColor, 0.06);
  useGround({ bottom: ground });
  useFreshBadges();
  return (
    <ReadingScroller
      testID="progression.content"
      bounces={false}
      overScrollMode="never"
      style={{ backgroundColor: ground }}
      contentContainerStyle={{ paddingVertical: 24, gap: 20 }}
    >
      <FailApart>
        <Summary design={design} userPoints={points} avatar={avatar} lessonAchievedNumber={achieved} />
        <CategoryBadgeList
          title={t('global-user:progress.myProgressionSectionTitle')}
          badges={categories}
          design={design}
        />
        {rules.length > 0 && (
          <BadgeList title={t('global-user:progress.badgesSectionsTitle')} badges={rules} design={design} />
        )}
        {certifications.length > 0 && (
          <BadgeList
            title={t('global-user:progress.badgesCertifSectionsTitle')}
            badges={certifications}
            design={design}
          />
        )}
      </FailApart>
    </ReadingScroller>
  );
}
