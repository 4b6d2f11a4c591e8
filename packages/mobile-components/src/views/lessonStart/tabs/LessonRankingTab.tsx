/*
 * Shows the ranking of a lesson from the store, or a centred message when there is none. It does
 * not start the first request itself: StandardLessonStartTabs does so on mount, and this tab reads
 * the result and the loading status. UnlessFailed receives that status with a function that builds
 * the same request again.
 */
import { scoreByCapsule } from '@meridane/core/lessons/ranking';
import { fetchRankingOnCapsule } from '@meridane/core/lessons/thunks';
import { StyleSheet, View } from 'react-native';
import { MUTED_TEXT_COLOR } from '../../../components/design/colors';
import { UnlessFailed } from '../../../components/errors/UnlessFailed';
import { useTranslation } from '../../../components/i18n/useTranslation';
import { RankingExcerpt } from '../../../components/ranking/RankingExcerpt';
import { useAppSelector } from '../../../components/state/hooks';
import { Text } from '../../../components/text/Text';
import type { LessonProps } from '../card/LessonHeading';

export function LessonRankingTab({ lesson }: LessonProps) {
  const t = useTranslation();
  const ranking = useAppSelector((state) => scoreByCapsule(state, lesson._id));
  const status = useAppSelector(({ score }) => score.loadingStatusByCapsule[lesson._id]);
  // A missing and an empty ranking both fall through to the message. Entries already in the store
  // are shown whatever the status says, so a failed reload does not hide them.
  if (ranking?.length) return <RankingExcerpt ranking={ranking} margin={12} />;
  return (
    <View style={styles.empty}>
      <UnlessFailed status={status} request={() => fetchRankingOnCapsule(lesson._id)}>
        <Text style={styles.text}>{t('global-user:noRankingYet')}</Text>
      </UnlessFailed>
    </View>
  );
}

const styles = StyleSheet.create({
  empty: { flex: 1, padding: 24, justifyContent: 'center' },
  text: { fontSize: 15, lineHeight: 21, textAlign: 'center', color: MUTED_TEXT_COLOR },
});
