/*
 * Shows what a learner leaves a live lesson with: points won, notions, a rating to give, and a
 * button that dispatches the navigation to the home screen. The blocks depend on `lessonActive`;
 * without it the page shrinks to one centred block with the heading. Translations, design colours
 * and the avatar come from hooks, while the figures are left to the result components, which get
 * the lesson and its active part as props.
 */
import { userAvatar } from '@meridane/core/users/avatarSelectors';
import { ScrollView, StyleSheet, View } from 'react-native';
import { Button } from '../../../components/buttons/Button';
import { TEXT_COLOR } from '../../../components/design/colors';
import { useDesign } from '../../../components/design/useDesign';
import { useTranslation } from '../../../components/i18n/useTranslation';
import { LessonRating } from '../../../components/results/LessonRating';
import { NOTIONS_AND_POINTS_HEIGHT, NotionsAndPoints } from '../../../components/results/NotionsAndPoints';
import { PointsWonScoreArea } from '../../../components/results/PointsWonScoreArea';
import { ResultBlock } from '../../../components/results/ResultBlock';
import { useAppDispatch, useAppSelector } from '../../../components/state/hooks';
import { Text } from '../../../components/text/Text';
import { goToHome } from '../../../navigation/actions';
import type { LiveScreenProps } from '../room/liveSession';

/** What the learner's answers have brought. The lesson itself is not finished by it. */
export function LiveFinishScreen({ lesson }: LiveScreenProps) {
  const t = useTranslation();
  const dispatch = useAppDispatch();
  const { mainColor, mainColorText, secondaryColor } = useDesign();
  const avatar = useAppSelector(userAvatar);
  const { lessonActive } = lesson;
  // Pairs the two props that the result components need, once `lessonActive` is known to be there.
  // If it is missing, `run` takes that falsy value, so the same test leaves out the points and
  // both lower blocks and switches the first one to `alone`.
  const run = lessonActive && { lesson, lessonActive };
  // The footer stands outside the scroll view, so the close button stays in reach however long the
  // blocks get.
  return (
    <View style={[styles.screen, { backgroundColor: mainColor }]}>
      <ScrollView contentContainerStyle={[styles.column, styles.blocks]}>
        <ResultBlock style={[styles.first, !run && styles.alone]}>
          <Text role="heading" style={styles.title}>
            {t('global-user:lesson.finish.title')}
          </Text>
          {run && <PointsWonScoreArea {...run} avatar={avatar} size={90} tintColor={secondaryColor} />}
        </ResultBlock>
        {run && (
          <>
            <ResultBlock style={[styles.block, styles.notions]}>
              <NotionsAndPoints {...run} />
            </ResultBlock>
            <ResultBlock style={styles.block}>
              <LessonRating {...run} starSize={40} />
            </ResultBlock>
          </>
        )}
      </ScrollView>
      <View style={[styles.column, styles.footer]}>
        <Button
          label={t('global-user:close')}
          onPress={() => dispatch(goToHome())}
          bgColor={mainColorText}
          textColor={mainColor}
          customStyle={styles.close}
        />
      </View>
    </View>
  );
}

/**
 * `blocks` grows to at least the visible height, and the blocks share what is left over in the
 * ratio 1.5 : 1 : 1, so 350 spare points become 150, 100 and 100. `alone` must come after `first`
 * to cancel that growth, and its automatic margins then centre the block. `notions` likewise has
 * to follow `block`, as its minimum height replaces the 96.
 */
const styles = StyleSheet.create({
  screen: { flex: 1 },
  column: { width: '100%', maxWidth: 800, alignSelf: 'center', paddingHorizontal: 16 },
  blocks: { flexGrow: 1, paddingTop: 30, paddingBottom: 8, gap: 14 },
  first: { flexGrow: 1.5, padding: 12, gap: 8, justifyContent: 'space-evenly' },
  /** A presenter has no results to fill the screen with. */
  alone: { flexGrow: 0, marginVertical: 'auto', paddingVertical: 40 },
  block: { flexGrow: 1, minHeight: 96 },
  notions: { minHeight: NOTIONS_AND_POINTS_HEIGHT },
  title: { fontSize: 18, fontWeight: '900', textAlign: 'center', color: TEXT_COLOR },
  footer: { height: 70, justifyContent: 'center' },
  close: { alignSelf: 'stretch' },
});
