import { hidePortal, PORTALS, showPortal } from '@meridane/core/portals/portals';
import type { LessonStats, TrackStats } from '@meridane/core/team/records';
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { round } from '../../../components/avatars/round';
import { OpacityTouchable } from '../../../components/buttons/OpacityTouchable';
import { ElevatedCard } from '../../../components/cards/ElevatedCard';
import { useDesign } from '../../../components/design/useDesign';
import { useTranslation } from '../../../components/i18n/useTranslation';
import { AddIcon, CheckIcon, LessonsIcon } from '../../../components/icons/icons';
import { useAppDispatch } from '../../../components/state/hooks';
import { Text } from '../../../components/text/Text';
import { formatRate, SuccessRateIcon } from '../shared/figures';
import { FIGURE_ICON, Figure } from './Figure';

export const TrackStatsCard = memo(function TrackStatsCard({
  trackStats,
}: {
  readonly trackStats: TrackStats;
}) {
  const t = useTranslation();
  const dispatch = useAppDispatch();
  const { mainColor, mainColorText } = useDesign();
  const { trackTitle, nbCompletedLessons, nbValidatedLessons, maxSuccessRate, lessonStats } = trackStats;
  const closeLessonModal = () => dispatch(hidePortal(PORTALS.MANAGER_USER_LESSONS_MODAL));
  const openLessonModal = (data: readonly LessonStats[]) =>
    dispatch(showPortal(PORTALS.MANAGER_USER_LESSONS_MODAL, { data, onClose: closeLessonModal }));
  const details = t('global-user:team.users.details');
  return (
    <ElevatedCard testID="team.track" elevation={3} style={styles.card}>
      <Text style={styles.title}>{trackTitle}</Text>
      <View style={styles.figures}>
        <Figure
          icon={<LessonsIcon fill={mainColor} style={FIGURE_ICON} />}
          value={nbCompletedLessons ?? 0}
          label="completedLessons"
        />
        <Figure
          icon={
            <View style={[styles.disc, { backgroundColor: mainColor }]}>
              <CheckIcon fill={mainColorText} style={styles.check} />
            </View>
          }
          value={nbValidatedLessons ?? 0}
          label="validatedLessons"
        />
        <Figure
          icon={<SuccessRateIcon fill={mainColor} style={FIGURE_ICON} />}
          value={formatRate(maxSuccessRate)}
          label="successRate"
        />
      </View>
      {!!lessonStats?.length && (
        <OpacityTouchable
          accessibilityLabel={`${details}, ${trackTitle ?? ''}`}
          onPress={() => openLessonModal(lessonStats)}
          style={styles.link}
        >
          <Text style={[styles.linkText, { color: mainColor }]}>{details}</Text>
          <AddIcon fill={mainColor} style={styles.plus} />
        </OpacityTouchable>
      )}
    </ElevatedCard>
  );
});

const styles = StyleSheet.create({
  card: { marginBottom: 14 },
  title: { marginBottom: 14, fontSize: 16, fontWeight: 'bold' },
  // On a narrow phone long words need some of the card's edge.
  figures: { flexDirection: 'row', marginHorizontal: -8 },
  disc: { ...round(30), alignItems: 'center', justifyContent: 'center' },
  check: { width: 20, height: 20 },
  link: {
    height: 44,
    marginHorizontal: -16,
    marginBottom: -16,
    paddingHorizontal: 16,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'flex-end',
    gap: 4,
  },
  linkText: { fontSize: 12, fontWeight: 'bold' },
  plus: { width: 10, height: 10 },
});
