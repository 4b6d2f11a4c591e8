import { now } from '@meridane/core/common/clock';
import { useEffect, useRef, useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { colors } from '../../../components/design/colors';
import { useDesign } from '../../../components/design/useDesign';
import { useTranslation } from '../../../components/i18n/useTranslation';
import { ProgressBar } from '../../../components/progress/ProgressBar';
import { useAppDispatch } from '../../../components/state/hooks';
import { Text } from '../../../components/text/Text';
import { finishChallenge } from '../../../navigation/lessonActions';
import { isLessonInView } from '../../../navigation/navigationService';
import type { ChallengeRecord } from '../../../navigation/routes';
import { recordHeldAnswer } from '../quizz/heldAnswer';

interface ChallengeTimeBarProps {
  readonly challenge: ChallengeRecord;
  readonly lessonId: string;
}

/** Shows the time that is left, and ends the lesson when there is none. */
export function ChallengeTimeBar({ challenge: { start, duration }, lessonId }: ChallengeTimeBarProps) {
  const t = useTranslation();
  const dispatch = useAppDispatch();
  const { mainColor } = useDesign();
  const { width } = useWindowDimensions();
  const [time, setTime] = useState(now);
  useEffect(() => {
    const ticking = setInterval(() => setTime(now()), 1000);
    return () => clearInterval(ticking);
  }, []);
  const elapsed = time - start;
  const remaining = Math.round((duration - elapsed) / 1000);

  const hasFired = useRef(false);
  useEffect(() => {
    if (remaining >= 0 || hasFired.current || !isLessonInView(lessonId)) return;
    hasFired.current = true;
    // The finish screen counts the points as it opens.
    recordHeldAnswer();
    dispatch(finishChallenge({ _id: lessonId }));
  }, [dispatch, remaining, lessonId]);

  const seconds = Math.max(0, remaining);
  const left = `${Math.floor(seconds / 60)} ${t('global-user:minuteShort')}${seconds % 60} ${t('global-user:secondShort')}`;
  return (
    <View role="timer" style={styles.strip}>
      <View aria-hidden style={StyleSheet.absoluteFill}>
        <ProgressBar progress={elapsed / duration} fill={mainColor} style={[styles.bar, { width }]} />
      </View>
      <Text
        allowFontScaling={false}
        style={styles.text}
      >{`${left} ${t('global-user:memorize.remaining')}`}</Text>
    </View>
  );
}

const HEIGHT = 15;

const styles = StyleSheet.create({
  strip: { height: HEIGHT, overflow: 'hidden' },
  bar: { height: HEIGHT, backgroundColor: colors.positive },
  text: { color: 'white', fontSize: 12, lineHeight: HEIGHT, textAlign: 'center' },
});
