import { fetchLessonsActiveHistory } from '@meridane/core/lessons/thunks';
import { getLessonsActiveHistory } from '@meridane/core/progress/selectors';
import type { DiagnosticTheme } from '@meridane/core/quizzes/records';
import { useState } from 'react';
import { ScrollView, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { ActionButton } from '../buttons/ActionButton';
import { ElevatedCard } from '../cards/ElevatedCard';
import { MUTED_TEXT_COLOR, TEXT_COLOR } from '../design/colors';
import { useTranslation } from '../i18n/useTranslation';
import { Unreachable } from '../layout/Unreachable';
import { useAppSelector } from '../state/hooks';
import { useRequestOnMount } from '../state/useRequest';
import { Text } from '../text/Text';
import { type ChartedQuizzes, DiagnosticGraphCarousel } from './DiagnosticGraphCarousel';
import { DiagnosticThemeModal } from './DiagnosticThemeModal';

type DiagnosticResultsCardProps = ChartedQuizzes & {
  readonly lesson: { readonly _id: string };
  readonly graphLabelText: string;
  /** The card is closed. */
  readonly onPress: () => void;
  readonly style?: StyleProp<ViewStyle>;
};

const ATTEMPTS = 6;

/** The result of a self-evaluation, with those of the attempts before it. It fills its parent. */
export function DiagnosticResultsCard(props: DiagnosticResultsCardProps) {
  const { lesson, graphLabelText, onPress, style } = props;
  const t = useTranslation();
  const lessonsActive = useAppSelector((state) => getLessonsActiveHistory(state, lesson._id, ATTEMPTS));
  useRequestOnMount(() => fetchLessonsActiveHistory(lesson._id));
  const [selectedTheme, setSelectedTheme] = useState<DiagnosticTheme>();
  return (
    <View style={[styles.card, style]}>
      <Unreachable when={!!selectedTheme}>
        <ScrollView contentContainerStyle={styles.content}>
          <ElevatedCard elevation={selectedTheme ? 0 : 5} style={styles.intro}>
            <Text accessibilityRole="header" style={styles.title}>
              {t('global-user:lesson.chapter.quizz.diagnostic.diagnosticEnd')}
            </Text>
            <Text style={styles.text}>
              {t('global-user:lesson.chapter.quizz.diagnostic.diagnosticEndDetails')}
            </Text>
          </ElevatedCard>
          <DiagnosticGraphCarousel
            charted={props}
            lessonsActive={lessonsActive}
            titleText={graphLabelText}
            selectedTheme={selectedTheme}
            onTooltipPress={setSelectedTheme}
          />
          <ActionButton
            text={t('global-user:lesson.chapter.button.close')}
            textColor="white"
            bgColor="rgb(85, 168, 109)"
            onPress={() => onPress()}
            btnStyle={styles.button}
          />
        </ScrollView>
      </Unreachable>
      {selectedTheme && (
        <DiagnosticThemeModal theme={selectedTheme} onOverlayPress={() => setSelectedTheme(undefined)} />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  card: { flex: 1, backgroundColor: 'white' },
  content: {
    flexGrow: 1,
    width: '100%',
    maxWidth: 1000,
    paddingVertical: 16,
    alignSelf: 'center',
    alignItems: 'center',
    justifyContent: 'center',
  },
  intro: { width: '90%', maxWidth: 550, marginBottom: 20, padding: 25, gap: 8, borderRadius: 10 },
  title: { fontSize: 20, textAlign: 'center', color: TEXT_COLOR },
  text: { fontSize: 15, textAlign: 'center', color: MUTED_TEXT_COLOR },
  button: { width: '100%', maxWidth: 290, height: 48, marginTop: 12 },
});
