/*
 * Combines the avatar's progress circle, a button bearing the user's name and a short list of
 * category badges in one card. Name and badges come from app state, the colours from the design
 * passed in. The name and the button below the badges share one handler that opens the progress
 * page. Without badges, the avatar and the name remain.
 */
import { alpha } from '@meridane/core/design/colors';
import type { Design } from '@meridane/core/design/records';
import { getDisplayName } from '@meridane/core/users/account';
import { getCategoryBadgesDataList } from '@meridane/core/users/badges';
import { StyleSheet } from 'react-native';
import { AvatarProgressCircle } from '../../../components/avatars/AvatarProgressCircle';
import { ActionButton } from '../../../components/buttons/ActionButton';
import { ELEVATION_STYLES } from '../../../components/elevation/elevation';
import { SidebarCard } from '../../../components/frames/SidebarCard';
import { useTranslation } from '../../../components/i18n/useTranslation';
import { useAppDispatch, useAppSelector } from '../../../components/state/hooks';
import { goToDrawerPage } from '../../../navigation/actions';
import { CategoryProgressList } from './CategoryProgressList';

/**
 * The cut takes the first four in the order that the selector gives and sorts nothing itself: of 6
 * categories, the last 2 appear only behind the button.
 */
const CATEGORIES = 4;

/** The learner's level, name and badges by category; it leads to the page of the progress. */
export function SidebarProfileCard({ design }: { readonly design: Design }) {
  const t = useTranslation();
  const dispatch = useAppDispatch();
  const name = useAppSelector(getDisplayName);
  // The full list is selected and cut while rendering, so its length still tells whether there are
  // any badges. The list draws nothing when empty, and the button below tests the same length, so
  // both vanish together. That button shows even for 4 categories or fewer, as it leads to a page
  // and doesn't expand the list.
  const categoryBadges = useAppSelector(getCategoryBadgesDataList);
  const openProgress = () => dispatch(goToDrawerPage('Progression'));
  return (
    <SidebarCard style={styles.card}>
      <AvatarProgressCircle size={180} circleSize={3} isAvatarImage scoreInsideCircle withAvatarsModal />
      <ActionButton text={name} textStyle={styles.bold} btnStyle={styles.name} onPress={openProgress} />
      <CategoryProgressList
        title={t('global-user:progress.myProgressionSectionTitle')}
        categoryBadges={categoryBadges.slice(0, CATEGORIES)}
        design={design}
        containerStyle={styles.progress}
      />
      {categoryBadges.length > 0 && (
        <ActionButton
          text={t('global-user:seeMore')}
          accessibilityLabel={`${t('global-user:seeMore')}, ${t('global-user:progress.myProgressionSectionTitle')}`}
          bgColor={alpha(design.mainColor, 0.1)}
          textStyle={styles.bold}
          btnStyle={styles.more}
          onPress={openProgress}
        />
      )}
    </SidebarCard>
  );
}

/**
 * The name's button grows with the name from 225 up to the card's width, where maxWidth stops it.
 */
const styles = StyleSheet.create({
  card: { alignItems: 'center' },
  bold: { fontWeight: 'bold' },
  name: { height: 50, minWidth: 225, maxWidth: '100%', marginTop: 10, ...ELEVATION_STYLES.lvl2 },
  progress: { width: '100%', marginTop: 24 },
  more: { width: '100%', height: 50, marginTop: 10 },
});
