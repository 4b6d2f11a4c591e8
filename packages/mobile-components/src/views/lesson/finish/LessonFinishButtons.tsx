import { finishLmsSession } from '@meridane/core/activity/lmsReport';
import { now } from '@meridane/core/common/clock';
import { lessonDisplayed } from '@meridane/core/lessons/actions';
import { getRemainingLessons } from '@meridane/core/lessons/challenge';
import { getNextAvailableLesson } from '@meridane/core/lessons/lists/nextLesson';
import type { LessonRecord } from '@meridane/core/lessons/records';
import { useNavigation } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import { StyleSheet } from 'react-native';
import { ActionButton } from '../../../components/buttons/ActionButton';
import { STARTING_TIME } from '../../../components/buttons/usePress';
import { useDesign } from '../../../components/design/useDesign';
import { useTranslation } from '../../../components/i18n/useTranslation';
import { useAppDispatch, useAppSelector } from '../../../components/state/hooks';
import { Text } from '../../../components/text/Text';
import { backToHome } from '../../../navigation/actions';
import { closeLesson } from '../../../navigation/lessonActions';
import { playInChallenge } from '../../../navigation/practiceActions';
import type { ChallengeRecord } from '../../../navigation/routes';

export function FinishButton({ text, onPress }: { readonly text: string; readonly onPress: () => void }) {
  const { mainColor, mainColorText } = useDesign();
  return (
    <ActionButton
      text={text}
      textColor={mainColor}
      bgColor={mainColorText}
      textNbOfLines={2}
      debounceTime={STARTING_TIME}
      onPress={() => onPress()}
      btnStyle={styles.button}
      textStyle={styles.text}
    />
  );
}

interface LessonFinishButtonsProps {
  readonly lesson: LessonRecord;
  readonly challenge: ChallengeRecord | undefined;
}

/** The ways out of a finished lesson. */
export function LessonFinishButtons({ lesson, challenge }: LessonFinishButtonsProps) {
  const t = useTranslation();
  const dispatch = useAppDispatch();
  const navigation = useNavigation();
  const { mainColorText } = useDesign();
  const integrationType = useAppSelector(({ appContext }) => appContext.integrationType);
  const [closeState, setCloseState] = useState(false);
  if (closeState) return <Text style={[styles.ended, { color: mainColorText }]}>Ce module est terminé</Text>;

  const stop = t('global-user:lesson.finish.stop');
  const canLeave = integrationType !== 'sco-lesson' && integrationType !== 'preview';
  const finishLessonSCORM = () => {
    setCloseState(true);
    dispatch(finishLmsSession());
  };
  return (
    <>
      {canLeave && challenge && <ChallengeButtons lesson={lesson} challenge={challenge} />}
      {canLeave && !challenge && (
        <FinishButton text={stop} onPress={() => dispatch(closeLesson(navigation))} />
      )}
      {(integrationType === 'sco-lesson' || integrationType === 'sco-track') && (
        <FinishButton text={stop} onPress={finishLessonSCORM} />
      )}
    </>
  );
}

function ChallengeButtons({
  lesson,
  challenge,
}: LessonFinishButtonsProps & { readonly challenge: ChallengeRecord }) {
  const t = useTranslation();
  const dispatch = useAppDispatch();
  const next = useAppSelector((state) => getNextAvailableLesson(getRemainingLessons(state), lesson));
  const nextId = next?._id;
  // Starting a lesson draws its random questions, from chapters that must be at hand by then.
  useEffect(() => {
    if (nextId) dispatch(lessonDisplayed(nextId));
  }, [dispatch, nextId]);

  const hasTimeLeft = Math.round(challenge.duration - (now() - challenge.start)) > 0;
  return (
    <>
      {hasTimeLeft && next && (
        <FinishButton
          text={t('global-user:lesson.finish.newChallengeLesson')}
          onPress={() => dispatch(playInChallenge(next, challenge))}
        />
      )}
      <FinishButton
        text={t('global-user:lesson.finish.stopChallenge')}
        onPress={() => dispatch(backToHome())}
      />
    </>
  );
}

const styles = StyleSheet.create({
  button: { flex: 1, height: 42, marginHorizontal: 6, paddingHorizontal: 8 },
  text: { fontWeight: '600', lineHeight: 17 },
  ended: { flex: 1, fontSize: 16, textAlign: 'center' },
});
