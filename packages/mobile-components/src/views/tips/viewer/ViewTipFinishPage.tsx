import { getTipsAuthor, getTipTitle } from '@meridane/core/tips/display';
import { ScrollView, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { ActionButton } from '../../../components/buttons/ActionButton';
import { ElevatedCard } from '../../../components/cards/ElevatedCard';
import { MUTED_TEXT_COLOR, TEXT_COLOR } from '../../../components/design/colors';
import { usePlayOnce } from '../../../components/drawings/progress';
import { TipsFinishAnimation } from '../../../components/drawings/tipsFinish';
import { useTranslation } from '../../../components/i18n/useTranslation';
import { Text } from '../../../components/text/Text';
import { LikeMoodButton, UsefulMoodButton } from '../../../components/tips/moodButtons';
import type { LayoutProps } from './layoutProps';
import { DARK_GROUND, WIDE_BUTTON } from './look';

type RatingProps = Pick<LayoutProps, 'tip' | 'design' | 'tipsUserMetrics' | 'onMoodPress'>;

interface ViewTipFinishPageProps extends RatingProps {
  /** The drawing plays each time that this turns true. */
  readonly isVisible: boolean;
  readonly onTerminatePress: () => void;
  readonly style?: StyleProp<ViewStyle>;
  readonly contentContainerStyle?: StyleProp<ViewStyle>;
}

const DRAWING_HEIGHT = 210;

const Finished = () => <TipsFinishAnimation progress={usePlayOnce(1500)} size={DRAWING_HEIGHT} />;

export function ViewTipFinishPage({
  isVisible,
  onTerminatePress,
  style,
  contentContainerStyle,
  ...rating
}: ViewTipFinishPageProps) {
  const t = useTranslation();
  return (
    <ScrollView style={[styles.page, style]} contentContainerStyle={[styles.content, contentContainerStyle]}>
      <View style={styles.drawing}>{isVisible && <Finished />}</View>
      <TipRatingCard {...rating} />
      <ActionButton
        text={t('global-user:terminate')}
        bgColor="green"
        textColor="white"
        onPress={() => onTerminatePress()}
        btnStyle={WIDE_BUTTON}
      />
    </ScrollView>
  );
}

function TipRatingCard({ tip, design, tipsUserMetrics, onMoodPress }: RatingProps) {
  const t = useTranslation();
  const author = getTipsAuthor(tip);
  const inMainColor = { color: design.mainColor };
  const button = { tip, tipsUserMetrics, onPress: onMoodPress, hideMoodNumber: true, style: styles.mood };
  return (
    <ElevatedCard elevation={3} style={styles.card}>
      <Text accessibilityRole="header" style={[styles.title, inMainColor]}>
        {getTipTitle(tip)}
      </Text>
      {!!author && (
        <Text style={styles.author}>
          {`${t('global-user:tips.createdBy')} `}
          <Text style={inMainColor}>{author}</Text>
        </Text>
      )}
      <Text style={styles.question}>{t('global-user:tips.rateTips')}</Text>
      <View style={styles.moods}>
        <LikeMoodButton {...button} />
        <UsefulMoodButton {...button} />
      </View>
    </ElevatedCard>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, width: '100%', backgroundColor: DARK_GROUND },
  content: { flexGrow: 1, alignItems: 'center', justifyContent: 'space-evenly', gap: 16, padding: 16 },
  drawing: { width: 290, height: DRAWING_HEIGHT, alignItems: 'center' },
  card: { maxWidth: 340, alignItems: 'center', paddingTop: 22 },
  title: { fontSize: 18, fontWeight: 'bold', textAlign: 'center' },
  author: { marginTop: 6, fontSize: 14, textAlign: 'center', color: MUTED_TEXT_COLOR },
  question: { marginTop: 24, fontSize: 15, fontWeight: 'bold', textAlign: 'center', color: TEXT_COLOR },
  moods: { marginTop: 10, flexDirection: 'row', justifyContent: 'center', gap: 12 },
  mood: { width: 100, height: 80 },
});
