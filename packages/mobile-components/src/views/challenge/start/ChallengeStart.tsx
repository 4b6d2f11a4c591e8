import { now } from '@meridane/core/common/clock';
import { lessonDisplayed } from '@meridane/core/lessons/actions';
import { getRemainingLessons } from '@meridane/core/lessons/challenge';
import { getLessonFromId } from '@meridane/core/lessons/selectors';
import { fetchLessonChapters } from '@meridane/core/lessons/thunks';
import type { Thunk } from '@meridane/core/state/store';
import { useEffect, useState } from 'react';
import { StyleSheet } from 'react-native';
import { useDesign } from '../../../components/design/useDesign';
import { DurationChoice } from '../../../components/durationChoice/DurationChoice';
import { useTranslation } from '../../../components/i18n/useTranslation';
import { ChallengeIcon } from '../../../components/icons/ChallengeIcon';
import { useAppDispatch, useAppSelector } from '../../../components/state/hooks';
import { useRequest } from '../../../components/state/useRequest';
import { goToHome } from '../../../navigation/actions';
import { goToObjective, playInChallenge } from '../../../navigation/practiceActions';

const MINUTES = { min: 5, max: 25, step: 5 };

const startChallenge =
  (minutes: number): Thunk =>
  (dispatch, getState) => {
    const lesson = getLessonFromId(getState(), getRemainingLessons(getState())[0]?._id);
    if (!lesson) {
      dispatch(goToHome());
      // It tells that nothing remains.
      dispatch(goToObjective());
      return;
    }
    dispatch(playInChallenge(lesson, { start: now(), duration: minutes * 60_000 }));
  };

export function ChallengeStart() {
  const t = useTranslation();
  const dispatch = useAppDispatch();
  const { send } = useRequest();
  const { mainColor, mainColorText } = useDesign();
  const [minutes, setMinutes] = useState(MINUTES.min);

  // The first lesson is at hand by the time the clock starts.
  const firstId = useAppSelector((state) => getRemainingLessons(state)[0]?._id);
  useEffect(() => {
    if (!firstId) return;
    dispatch(lessonDisplayed(firstId));
    send(fetchLessonChapters(firstId));
  }, [dispatch, send, firstId]);

  return (
    <DurationChoice
      icon={<ChallengeIcon fill={mainColorText} style={styles.icon} />}
      title={t('global-user:challenge.title')}
      text={t('global-user:challenge.subtitle')}
      duration={minutes}
      range={MINUTES}
      say={(length) => `${length} ${t('global-user:minuteShort')}`}
      color={mainColor}
      textColor={mainColorText}
      onDurationSelected={setMinutes}
      onStart={() => dispatch(startChallenge(minutes))}
    />
  );
}

const styles = StyleSheet.create({ icon: { width: 180, height: 120 } });
