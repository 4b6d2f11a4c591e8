import { isLargeScreen } from '@meridane/core/context/layout';
import type { JoinedLesson } from '@meridane/core/lessons/joinedLesson';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useDesign } from '../../../components/design/useDesign';
import { useTranslation } from '../../../components/i18n/useTranslation';
import { LessonCardList } from '../../../components/lessons/LessonCardList';
import { CubeGrid } from '../../../components/progress/CubeGrid';
import { useAppSelector } from '../../../components/state/hooks';
import { Text } from '../../../components/text/Text';

interface LessonFinishRecommendationsProps {
  readonly lessonId: string;
  readonly relatedLessons: readonly JoinedLesson[];
}

export function LessonFinishRecommendations({ lessonId, relatedLessons }: LessonFinishRecommendationsProps) {
  const t = useTranslation();
  const { mainColorText } = useDesign();
  const isLarge = useAppSelector(isLargeScreen);
  const isLoading = useAppSelector(
    ({ lessonRecommandations }) => lessonRecommandations.status[lessonId] === 'loading',
  );
  if (isLoading) {
    return (
      <View style={styles.waiting}>
        <CubeGrid size={60} color={mainColorText} />
      </View>
    );
  }
  return (
    <ScrollView contentContainerStyle={[styles.content, isLarge && styles.large]}>
      <Text accessibilityRole="header" style={[styles.title, { color: mainColorText }]}>
        {t('global-user:lesson.finish.recommandationTitle')}
      </Text>
      <LessonCardList lessons={relatedLessons} elevation={5} />
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  waiting: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  content: { flexGrow: 1, padding: 12, justifyContent: 'center' },
  large: { width: 500, alignSelf: 'center' },
  title: { marginBottom: 20, fontSize: 20, fontWeight: 'bold', textAlign: 'center' },
});
