/*
 * Lets the user choose how long a session lasts and starts it. The chosen length lives in the
 * store, so the picker shows what it has just dispatched and the countdown later reads the same
 * value. Mounting clears an earlier session; gaining focus sets the usual length and loads the
 * finished lessons.
 */
import {
  getRevisionSeconds,
  resetRevisionSession,
  startRevisionSession,
  updateRevisionSessionDuration,
} from '@meridane/core/revisions/session';
import { loadCompletedLessons } from '@meridane/core/revisions/thunks';
import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useLayoutEffect } from 'react';
import { useDesign } from '../../components/design/useDesign';
import { DurationChoice } from '../../components/durationChoice/DurationChoice';
import { BackTitleHeader } from '../../components/headers/BackTitleHeader';
import { useTranslation } from '../../components/i18n/useTranslation';
import { useAppDispatch, useAppSelector } from '../../components/state/hooks';
import { goToHome } from '../../navigation/actions';
import { startMemorisation } from '../../navigation/practiceActions';
import { MemorizeDrawing } from './start/MemorizeDrawing';

/**
 * With these limits the choices are 30, 60, 90, 120 and 150 seconds.
 */
const SECONDS = { min: 30, max: 150, step: 30, usual: 90 };

export function MemorizeStart() {
  const t = useTranslation();
  const dispatch = useAppDispatch();
  const { secondaryColor, secondaryColorText } = useDesign();
  const seconds = useAppSelector(getRevisionSeconds);

  // void keeps the result of dispatch from being handed to React as a cleanup function.
  useLayoutEffect(() => void dispatch(resetRevisionSession()), [dispatch]);
  useFocusEffect(
    useCallback(() => {
      // Runs at each focus, not just on mount, so a length chosen earlier goes back to 90 when the
      // user returns.
      dispatch(updateRevisionSessionDuration(SECONDS.usual));
      // A session keeps the questions that it began with: more chapters would only hold up its answers.
      const reading = dispatch(loadCompletedLessons()).subscribe();
      // Losing focus ends the subscription, which is also what happens when a session opens over
      // this page.
      return () => reading.unsubscribe();
    }, [dispatch]),
  );

  // 30 gives only the seconds, 90 gives 1 minute and 30 seconds, and 120 gives 2 minutes and 0
  // seconds.
  const say = (length: number) => {
    const rest = `${length % 60} ${t('global-user:secondShort')}`;
    return length < 60 ? rest : `${Math.floor(length / 60)} ${t('global-user:minuteShort')} ${rest}`;
  };
  return (
    <>
      <BackTitleHeader
        title={t('global-user:header.memorization')}
        onBackPress={() => dispatch(goToHome())}
      />
      <DurationChoice
        icon={<MemorizeDrawing fill={secondaryColorText} />}
        title={t('global-user:memorize.title')}
        text={t('global-user:memorize.subtitle')}
        color={secondaryColor}
        textColor={secondaryColorText}
        duration={seconds}
        range={SECONDS}
        say={say}
        onDurationSelected={(length) => dispatch(updateRevisionSessionDuration(length))}
        onStart={() => {
          // The session has to start before its page opens: that page reads its first question and
          // the start time while it first renders, and the start time is not read again.
          dispatch(startRevisionSession());
          dispatch(startMemorisation());
        }}
      />
    </>
  );
}
