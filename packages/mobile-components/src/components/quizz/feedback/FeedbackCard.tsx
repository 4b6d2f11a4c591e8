import type { QuestionRecord } from '@meridane/core/quizzes/records';
import { isAnswerValid, isQuestionNeutral } from '@meridane/core/quizzes/validation';
import { getWindowDimensions } from '@meridane/platform/window';
import { type ReactNode, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated from 'react-native-reanimated';
import { ActionButton } from '../../buttons/ActionButton';
import { STARTING_TIME } from '../../buttons/usePress';
import { colors } from '../../design/colors';
import { LAYERS } from '../../design/layers';
import { ELEVATION_STYLES } from '../../elevation/elevation';
import { useTranslation } from '../../i18n/useTranslation';
import { ReadingScroller } from '../../layout/ReadingScroller';
import { TurnedAway } from '../../layout/TurnedAway';
import { MDRender } from '../../markdown/MDRender';
import { CARD_RADIUS, GOOD_COLOR } from '../measures';
import type { FeedbackProps } from '../questionType';
import { useFeedbackMoves } from './useFeedbackMoves';
import { VerdictBar } from './VerdictBar';

interface FeedbackCardProps extends FeedbackProps {
  /** What the answer's face shows. */
  readonly children: ReactNode;
}

const VERDICTS = {
  neutral: {
    bgColor: '#D6D5D5',
    textColor: '#515871',
    key: 'global-user:lesson.chapter.quizz.neutralAnswerTitle',
  },
  good: { bgColor: GOOD_COLOR, textColor: 'white', key: 'global-user:lesson.chapter.quizz.goodAnswerTitle' },
  bad: { bgColor: colors.danger, textColor: 'white', key: 'global-user:lesson.chapter.quizz.badAnswerTitle' },
} as const;

function getBottomBarProps(question: QuestionRecord, answerValid: boolean) {
  if (isQuestionNeutral(question)) return VERDICTS.neutral;
  return answerValid ? VERDICTS.good : VERDICTS.bad;
}

/** The card that every type fills: the verdict on one face, the explanation on the other, "Next" below. */
export function FeedbackCard({
  question,
  answer,
  design,
  onNext,
  isActiveIndex = true,
  innerStyle,
  disableAnimations = false,
  hideFeedbackNextButton,
  children,
}: FeedbackCardProps) {
  const t = useTranslation();
  const [margin] = useState(() => 0.05 * getWindowDimensions().width);
  const moves = useFeedbackMoves(disableAnimations);
  const isTurned = moves.displayed === 'back';
  const explanation = question.explanation?.trim();
  const mustTurn = question.explanationIsCompulsory && !!explanation && !isTurned;

  const { key, ...verdictColors } = getBottomBarProps(question, isAnswerValid(question, answer));
  const verdict = t(key);

  const faceButton = {
    textColor: 'black',
    btnStyle: [styles.faceButton, { borderColor: design.mainColor }],
  };
  return (
    <Animated.View
      style={[styles.all, { padding: margin, backgroundColor: design.mainColor }, moves.layerStyle]}
    >
      <Animated.View style={[styles.all, moves.facesStyle]}>
        <Animated.View
          aria-hidden={isTurned}
          style={[styles.face, !isTurned && styles.onTop, innerStyle, moves.frontStyle]}
        >
          <TurnedAway when={isTurned}>
            <View style={styles.body}>{children}</View>
            {!!explanation && (
              <ActionButton
                {...faceButton}
                text={t('global-user:lesson.chapter.quizz.explanation')}
                onPress={moves.showExplanationCard}
              />
            )}
            <VerdictBar
              {...verdictColors}
              isActive={isActiveIndex}
              text={verdict}
              handlePressIn={moves.showQuestionAnswers}
              handlePressOut={moves.hideQuestionAnswers}
            />
          </TurnedAway>
        </Animated.View>
        {!!explanation && (
          <Animated.View
            aria-hidden={!isTurned}
            style={[styles.face, isTurned && styles.onTop, innerStyle, moves.backStyle]}
          >
            <TurnedAway when={!isTurned}>
              <ReadingScroller style={styles.all} contentContainerStyle={styles.explanation}>
                <MDRender design={design} text={explanation} isActive={isActiveIndex} />
              </ReadingScroller>
              <ActionButton
                {...faceButton}
                text={t('global-user:lesson.chapter.quizz.explanationBack')}
                onPress={moves.showAnswerCard}
              />
            </TurnedAway>
          </Animated.View>
        )}
      </Animated.View>
      <View style={[styles.nextArea, { marginTop: margin }]}>
        {!hideFeedbackNextButton && (
          <ActionButton
            text={t('global-user:lesson.chapter.button.next')}
            purpose={moves.displayed}
            debounceTime={STARTING_TIME}
            onPress={mustTurn ? moves.showExplanationCard : () => onNext?.()}
            bgColor={design.mainColorText}
            textColor={design.mainColor}
            btnStyle={styles.next}
            textStyle={styles.nextText}
          />
        )}
      </View>
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  all: { flex: 1 },
  face: {
    ...StyleSheet.absoluteFill,
    maxHeight: 600,
    borderRadius: CARD_RADIUS,
    backgroundColor: 'white',
    ...ELEVATION_STYLES.lvl3,
  },
  onTop: { zIndex: LAYERS.raised },
  body: { flex: 1, overflow: 'hidden' },
  explanation: { padding: 16 },
  faceButton: {
    alignSelf: 'center',
    width: 160,
    height: 30,
    marginVertical: 12,
    borderRadius: 15,
    borderWidth: 1,
  },
  nextArea: { height: 48, alignItems: 'center' },
  next: { width: '100%', maxWidth: 320, height: 48, borderRadius: 24 },
  nextText: { fontSize: 18, letterSpacing: -0.4 },
});
