import { getWindowDimensions, isLargeScreen, smallScreen } from '@meridane/core/context/layout';
import { canUserShareCapsules, isRankingActive } from '@meridane/core/design/switches';
import { scoreByCapsule, withPointsWon } from '@meridane/core/lessons/ranking';
import { hidePortal, PORTALS, showPortal } from '@meridane/core/portals/portals';
import { pointsWon } from '@meridane/core/progress/score';
import { userAvatar } from '@meridane/core/users/avatarSelectors';
import type { ScoreboardEntry } from '@meridane/core/users/peopleRecords';
import { ScrollView, StyleSheet, View } from 'react-native';
import { Button } from '../../../components/buttons/Button';
import { MUTED_TEXT_COLOR, TEXT_COLOR } from '../../../components/design/colors';
import { useDesign } from '../../../components/design/useDesign';
import { ELEVATION_STYLES } from '../../../components/elevation/elevation';
import { useTranslation } from '../../../components/i18n/useTranslation';
import { RankingExcerpt } from '../../../components/ranking/RankingExcerpt';
import { LessonRating } from '../../../components/results/LessonRating';
import { NOTIONS_AND_POINTS_HEIGHT, NotionsAndPoints } from '../../../components/results/NotionsAndPoints';
import { PointsWonScoreArea } from '../../../components/results/PointsWonScoreArea';
import { ResultBlock } from '../../../components/results/ResultBlock';
import type { RunProps } from '../../../components/results/runProps';
import { useAppDispatch, useAppSelector } from '../../../components/state/hooks';
import { Text } from '../../../components/text/Text';
import { BadgeWon } from './BadgeWon';

/** The blocks share the screen's height; on a screen too low for them they scroll. */
export function LessonFinishSummary(run: RunProps) {
  const { lesson } = run;
  const t = useTranslation();
  const dispatch = useAppDispatch();
  const { mainColor, secondaryColor } = useDesign();
  const avatar = useAppSelector(userAvatar);
  const rankings = useAppSelector((state) =>
    isRankingActive(state) ? scoreByCapsule(state, lesson._id) : undefined,
  );
  const isSharingEnabled = useAppSelector(canUserShareCapsules);
  const isLarge = useAppSelector(isLargeScreen);
  const isTight = useAppSelector((state) => smallScreen(getWindowDimensions(state))) && !!rankings?.length;
  const ringSize = isTight ? 60 : 90;

  const showLessonShareModal = () => {
    const onClose = () => dispatch(hidePortal(PORTALS.LESSON_SHARE_MODAL));
    dispatch(showPortal(PORTALS.LESSON_SHARE_MODAL, { lesson, onClose }));
  };
  return (
    <ScrollView bounces={false} contentContainerStyle={[styles.column, isLarge && styles.large]}>
      <ResultBlock style={[styles.progress, { minHeight: ringSize + 114 }]}>
        <View style={styles.band}>
          <Text accessibilityRole="header" numberOfLines={1} style={styles.title}>
            {t('global-user:lesson.finish.title')}
          </Text>
          <Text style={styles.subtitle}>{t('global-user:lesson.finish.progressionTitle')}</Text>
        </View>
        <View style={styles.halves}>
          <View style={styles.half}>
            <PointsWonScoreArea {...run} avatar={avatar} size={ringSize} tintColor={mainColor} />
          </View>
          <View style={styles.half}>
            <BadgeWon {...run} size={ringSize} />
          </View>
        </View>
      </ResultBlock>
      {rankings?.length ? (
        <ResultBlock style={styles.ranking}>
          <Text accessibilityRole="header" style={[styles.title, styles.rankingTitle]}>
            {t('global-user:lesson.finish.rankingTitle')}
          </Text>
          <LessonFinishRanking {...run} rankings={rankings} />
        </ResultBlock>
      ) : (
        <ResultBlock style={styles.notions}>
          <NotionsAndPoints {...run} />
        </ResultBlock>
      )}
      {isSharingEnabled && (
        <Button
          label={t('global-user:lesson.finish.shareLesson')}
          textColor="white"
          bgColor={secondaryColor}
          wrapperHeight={isTight ? 36 : 44}
          customStyle={styles.share}
          onPress={showLessonShareModal}
        />
      )}
      <ResultBlock style={[styles.rating, { minHeight: isTight ? 64 : 78 }]}>
        <LessonRating {...run} starSize={isTight ? 25 : 35} />
      </ResultBlock>
    </ScrollView>
  );
}

interface LessonFinishRankingProps extends RunProps {
  /** As fetched when the lesson opened. */
  readonly rankings: readonly ScoreboardEntry[];
}

function LessonFinishRanking({ lesson, lessonActive, rankings }: LessonFinishRankingProps) {
  const user = useAppSelector(({ userProfile }) => userProfile);
  const ranking = withPointsWon(rankings, user, pointsWon(lesson, lessonActive), !!lesson.useExternalResults);
  return <RankingExcerpt ranking={ranking} margin={5} />;
}

const styles = StyleSheet.create({
  column: {
    flexGrow: 1,
    width: '100%',
    maxWidth: 800,
    alignSelf: 'center',
    padding: 12,
    paddingBottom: 4,
    gap: 10,
  },
  large: { maxWidth: 600 },
  progress: { flex: 1.5 },
  ranking: { flex: 1.4, minHeight: 122, paddingBottom: 4 },
  notions: { flex: 1, minHeight: NOTIONS_AND_POINTS_HEIGHT },
  rating: { flex: 0.6 },
  band: { height: 50, paddingHorizontal: 8, justifyContent: 'flex-end' },
  title: { fontSize: 18, fontWeight: 'bold', textAlign: 'center', color: TEXT_COLOR },
  rankingTitle: { marginTop: 8, fontSize: 16, lineHeight: 22 },
  subtitle: { fontSize: 13, textAlign: 'center', color: MUTED_TEXT_COLOR },
  halves: { flex: 1, flexDirection: 'row', alignItems: 'center' },
  half: { flex: 1, alignItems: 'center' },
  share: { alignSelf: 'stretch', paddingHorizontal: 8, ...ELEVATION_STYLES.lvl2 },
});
