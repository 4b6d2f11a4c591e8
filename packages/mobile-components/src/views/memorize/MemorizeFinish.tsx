/*
 * Shows the result of a revision session and ends that session in the state. The score is copied
 * into local state during the first render, and only afterwards is the session finished, so the
 * page keeps its figures whatever the state does next. The success ratio picks the messages at the
 * top and goes on to ScoreCard together with the points and the number of answers. Of the two
 * buttons, one resets the session and goes back to memorising, the other goes home.
 */
import { MAX_CONTAINER_WIDTH } from '@meridane/core/context/layout';
import { standsOut } from '@meridane/core/design/mixing';
import { availableQuizzes } from '@meridane/core/revisions/pool';
import { finishRevisionSession, resetRevisionSession, successBandOf } from '@meridane/core/revisions/session';
import { useLayoutEffect, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { ActionButton } from '../../components/buttons/ActionButton';
import { PAGE_COLOR } from '../../components/design/colors';
import { useDesign } from '../../components/design/useDesign';
import { useGround } from '../../components/device/ground';
import { useTranslation } from '../../components/i18n/useTranslation';
import { useAppDispatch } from '../../components/state/hooks';
import { Text } from '../../components/text/Text';
import { backToHome } from '../../navigation/actions';
import { backToMemorize } from '../../navigation/practiceActions';
import { ScoreCard } from './finish/ScoreCard';
import { TrophyDrawing } from './finish/TrophyDrawing';

/** Closes the session and shows how it went. */
export function MemorizeFinish() {
  const t = useTranslation();
  const dispatch = useAppDispatch();
  const { mainColor, secondaryColor, secondaryColorText } = useDesign();
  useGround({ top: secondaryColor, bottom: PAGE_COLOR });
  // Read once: the state forgets the session before this page is gone.
  const [score] = useState(() => dispatch((_, getState) => availableQuizzes(getState())));
  // Effects run after the render, so the score above is already held by the time the session is
  // finished.
  useLayoutEffect(() => dispatch(finishRevisionSession()), [dispatch]);

  // The ratio is a percentage, as ScoreCard takes it. The band becomes part of the translation
  // keys below, so a new band needs both a top and a bottom message.
  const band = successBandOf(score.successRatio);
  // The reset is explicit because MemorizeStart resets only when it mounts: a start page still
  // lying in the stack would not do it again on return.
  const again = () => {
    dispatch(resetRevisionSession());
    dispatch(backToMemorize());
  };
  // Shared by both buttons. The text takes the main colour only where that stands out from the
  // button's background, and otherwise falls back to the text colour meant for the secondary one.
  const button = {
    textColor: standsOut(mainColor, secondaryColor) ? mainColor : secondaryColorText,
    bgColor: secondaryColor,
    btnStyle: styles.button,
    textStyle: styles.bold,
  };
  return (
    <ScrollView contentContainerStyle={styles.page}>
      <View style={[styles.band, { backgroundColor: secondaryColor }]}>
        <Text accessibilityRole="header" style={[styles.message, styles.top, styles.bold]}>
          {t(`global-user:memorize.messages.${band}.top`)}
        </Text>
        <Text style={styles.message}>{t(`global-user:memorize.messages.${band}.bottom`)}</Text>
      </View>
      <View style={styles.middle}>
        <TrophyDrawing size={100} />
        <ScoreCard
          pointsWon={score.pointsWon}
          answered={Object.keys(score.answers).length}
          successRatio={score.successRatio}
        />
      </View>
      <View style={styles.buttons}>
        <ActionButton {...button} text={t('global-user:memorize.reviewLesson')} onPress={again} />
        <ActionButton
          {...button}
          text={t('global-user:memorize.newLesson')}
          onPress={() => dispatch(backToHome())}
        />
      </View>
    </ScrollView>
  );
}

/**
 * flexGrow on the page and on its middle part lets a short result fill the screen with the buttons
 * at the bottom, while a long one scrolls.
 */
const styles = StyleSheet.create({
  page: { flexGrow: 1, width: '100%', maxWidth: MAX_CONTAINER_WIDTH, alignSelf: 'center' },
  band: { paddingVertical: 24, paddingHorizontal: 20, gap: 8 },
  message: { fontSize: 14, textAlign: 'center', color: 'white' },
  top: { fontSize: 18 },
  bold: { fontWeight: 'bold' },
  middle: { flexGrow: 1, padding: 16, alignItems: 'center', justifyContent: 'center', gap: 20 },
  buttons: {
    padding: 12,
    paddingBottom: 24,
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'center',
    gap: 12,
  },
  button: { minWidth: 140, height: 42 },
});
