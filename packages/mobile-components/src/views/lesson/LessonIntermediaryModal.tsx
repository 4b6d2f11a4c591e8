import { largeScreen } from '@meridane/core/context/layout';
import type { Design } from '@meridane/core/design/records';
import { chapterHasEndQuizz } from '@meridane/core/lessons/content/chapterQuizzes';
import type { ChapterRecord, LessonRecord } from '@meridane/core/lessons/records';
import { hidePortal, PORTALS } from '@meridane/core/portals/portals';
import { markContentAsRead } from '@meridane/core/progress/actions';
import { afterSkippedContent, type NextStep, orResult } from '@meridane/core/progress/nextStep';
import type { ActiveLesson } from '@meridane/core/progress/records';
import { Animated, ScrollView, StyleSheet } from 'react-native';
import { ActionButton } from '../../components/buttons/ActionButton';
import { TEXT_COLOR } from '../../components/design/colors';
import { useTranslation } from '../../components/i18n/useTranslation';
import { ModalLayer } from '../../components/modals/ModalLayer';
import { Overlay } from '../../components/modals/Overlay';
import { useModalMoves } from '../../components/modals/useModalMoves';
import { useAppDispatch } from '../../components/state/hooks';
import { Text } from '../../components/text/Text';
import type { ChallengeRecord } from '../../navigation/routes';
import { moveOn } from './chapter/steps';
import { SuccessMedal } from './intermediary/SuccessMedal';

interface LessonIntermediaryModalProps {
  readonly lesson: LessonRecord;
  /** As it was when the entry quiz ended. */
  readonly lessonActive: ActiveLesson;
  readonly chapter: ChapterRecord | undefined;
  readonly idx: number;
  readonly challenge?: ChallengeRecord;
  readonly design: Pick<Design, 'mainColor' | 'mainColorText'>;
}

declare module '@meridane/core/portals/portals' {
  interface PortalProps {
    'lesson-intermediary-modal': LessonIntermediaryModalProps;
  }
}

const MOVES = { fade: { duration: 275 }, slide: { duration: 225, from: 100 } };

const TEXTS = {
  withEndQuizz: {
    message: 'global-user:lesson.intermediary.successEntryQuizz',
    skip: 'global-user:lesson.intermediary.finishEvaluation',
  },
  without: {
    message: 'global-user:lesson.intermediary.successEntryQuizzNoEndQuizz',
    skip: 'global-user:lesson.intermediary.next',
  },
} as const;

/** After a positioning quiz that was passed: read the chapter all the same, or skip it. */
export function LessonIntermediaryModal(props: LessonIntermediaryModalProps) {
  const { lesson, lessonActive, chapter, idx, challenge, design } = props;
  const t = useTranslation();
  const dispatch = useAppDispatch();
  const { opacity, translateY, close } = useModalMoves(MOVES);
  const texts = chapterHasEndQuizz(chapter) ? TEXTS.withEndQuizz : TEXTS.without;

  const leaveFor = (next: NextStep) => {
    const battleSide = lessonActive.type === 'battle' ? lessonActive : undefined;
    const play = { lessonId: lesson._id, challenge, battleSide };
    dispatch(hidePortal(PORTALS.LESSON_INTERMEDIARY_MODAL));
    const rule = orResult(() => next);
    dispatch(moveOn(play, idx, rule));
  };
  const skip = () => {
    if (chapter?._id) dispatch(markContentAsRead(lesson, lessonActive, chapter._id));
    leaveFor(afterSkippedContent({ lesson, lessonActive, chapterIdx: idx, isLargeScreen: largeScreen() }));
  };
  const button = { btnStyle: styles.button, textStyle: styles.buttonText };
  return (
    <ModalLayer label={t(texts.message)} style={styles.layer}>
      <Overlay opacity={opacity} />
      <Animated.View style={[styles.card, { opacity, transform: [{ translateY }] }]}>
        <ScrollView bounces={false} contentContainerStyle={styles.content}>
          <SuccessMedal size={120} />
          <Text style={styles.message}>{t(texts.message)}</Text>
          <ActionButton
            {...button}
            text={t('global-user:lesson.intermediary.knowMore')}
            bgColor={design.mainColor}
            textColor={design.mainColorText}
            onPress={() => close(() => leaveFor({ kind: 'content' }))}
          />
          <ActionButton
            {...button}
            text={t(texts.skip)}
            bgColor="rgb(209,211,212)"
            textColor="rgb(109,110,115)"
            onPress={() => close(skip)}
          />
        </ScrollView>
      </Animated.View>
    </ModalLayer>
  );
}

const styles = StyleSheet.create({
  layer: { alignItems: 'center', justifyContent: 'center' },
  card: {
    width: '92%',
    maxWidth: 420,
    maxHeight: 500,
    flexShrink: 1,
    borderRadius: 12,
    backgroundColor: 'white',
  },
  content: { paddingVertical: 32, paddingHorizontal: 16, alignItems: 'center', gap: 12 },
  message: {
    maxWidth: 290,
    marginTop: 12,
    marginBottom: 16,
    fontSize: 15,
    lineHeight: 21,
    textAlign: 'center',
    color: TEXT_COLOR,
  },
  button: { minWidth: 250, height: 46, borderRadius: 23 },
  buttonText: { fontWeight: 'bold', letterSpacing: -0.2 },
});
