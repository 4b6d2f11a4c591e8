import { useRef } from 'react';
import { colors } from '../../../components/design/colors';
import { useDesign } from '../../../components/design/useDesign';
import { useTranslation } from '../../../components/i18n/useTranslation';
import { CountdownStrip } from '../../../components/progress/CountdownStrip';
import { useAppDispatch } from '../../../components/state/hooks';
import { finishChallenge } from '../../../navigation/lessonActions';
import { isLessonInView } from '../../../navigation/navigationService';
import type { ChallengeRecord } from '../../../navigation/routes';
import { recordHeldAnswer } from '../quizz/heldAnswer';

interface ChallengeTimeBarProps {
  readonly challenge: ChallengeRecord;
  readonly lessonId: string;
}

/** Shows the time that is left, and ends the lesson when there is none. */
export function ChallengeTimeBar({ challenge, lessonId }: ChallengeTimeBarProps) {
  const t = useTranslation();
  const dispatch = useAppDispatch();
  const { mainColor } = useDesign();
  const hasFired = useRef(false);
  const finish = () => {
    if (hasFired.current || !isLessonInView(lessonId)) return;
    hasFired.current = true;
    // The finish screen counts the points as it opens.
    recordHeldAnswer();
    dispatch(finishChallenge({ _id: lessonId }));
  };
  const say = (seconds: number) =>
    `${Math.floor(seconds / 60)} ${t('global-user:minuteShort')}${seconds % 60} ${t('global-user:secondShort')}`;
  return (
    <CountdownStrip
      {...challenge}
      fill={mainColor}
      trackColor={colors.positive}
      say={say}
      onTimeUp={finish}
    />
  );
}
