/*
 * Shows the animated drawings, whose look depends on a shared `progress` value. `stagesOf` builds
 * a drawing's states: one that loops and several frozen at chosen points, so that single moments
 * can be compared side by side. `Once` shows the third way to drive a drawing, a single run
 * started by a button.
 */
import { type ComponentType, useState } from 'react';
import { useSharedValue } from 'react-native-reanimated';
import { ActionButton } from '../buttons/ActionButton';
import { AnswerFailAnimation, AnswerSuccessAnimation } from '../drawings/answers';
import { PublishAnimation, VideoProcessingAnimation } from '../drawings/editor';
import { LiveAnimation } from '../drawings/live';
import { MailSentAnimation } from '../drawings/mailSent';
import { type DrawingProps, usePlayLoop, usePlayOnce } from '../drawings/progress';
import { LiveQuestionIntroAnimation, LiveWaitAnimation, WaitOtherAnswerAnimation } from '../drawings/room';
import { ShareAnimation } from '../drawings/ShareAnimation';
import { TipsFinishAnimation } from '../drawings/tipsFinish';
import { UnlockAnimation } from '../drawings/unlock';
import { EvaluationAnimation } from '../quizz/scales/EvaluationAnimation';
import { SatisfactionAnimation } from '../quizz/scales/SatisfactionAnimation';
import { SwipeAnimation } from '../quizz/swipeCards/drawings';
import type { Family, States } from './family';

interface Shown {
  readonly Picture: ComponentType<DrawingProps>;
}

const SIZE = 110;

const Looping = ({ Picture }: Shown) => <Picture progress={usePlayLoop(1500)} size={SIZE} />;

/**
 * A shared value takes its argument as the initial value and ignores later ones. That suits a
 * still, whose `at` is fixed; a changing `at` would need a new key or a write to the value.
 */
const Still = ({ Picture, at }: Shown & { readonly at: number }) => (
  <Picture progress={useSharedValue(at)} size={SIZE} />
);

/**
 * `onEnd` has to reset `isPlaying`, or the next press would set true over true and nothing would
 * start again. A press during the run changes nothing for the same reason.
 */
function Once({ Picture }: Shown) {
  const [isPlaying, setPlaying] = useState(false);
  const progress = usePlayOnce(1375, { isPlaying, onEnd: () => setPlaying(false) });
  return (
    <>
      <Picture progress={progress} size={SIZE} />
      <ActionButton text={isPlaying ? 'Playing' : 'Play'} onPress={() => setPlaying(true)} />
    </>
  );
}

/**
 * Makes elements and calls no hooks itself, since it runs inside a family's `controls`; the hooks
 * live in `Looping` and `Still`. Stages of [0, 0.5] give the states 'looping', 'at 0' and 'at
 * 0.5'. A repeated stage would collapse into one, as the captions are object keys.
 */
const stagesOf = (Picture: Shown['Picture'], stages = [0.35, 0.55, 0.75, 1]): States => ({
  looping: <Looping Picture={Picture} />,
  ...Object.fromEntries(stages.map((at) => [`at ${at}`, <Still key={at} Picture={Picture} at={at} />])),
});

export const drawings: Family = {
  title: 'Drawings that play',
  ground: '#7aa3bd',
  controls: () => ({
    usePlayOnce: { 'tells its end': <Once Picture={AnswerSuccessAnimation} /> },
    AnswerSuccessAnimation: stagesOf(AnswerSuccessAnimation),
    TipsFinishAnimation: stagesOf(TipsFinishAnimation),
    LiveAnimation: stagesOf(LiveAnimation),
    LiveWaitAnimation: stagesOf(LiveWaitAnimation, [0.04, 0.44]),
    LiveQuestionIntroAnimation: stagesOf(LiveQuestionIntroAnimation, [0.06, 0.35, 0.6, 0.87]),
    WaitOtherAnswerAnimation: stagesOf(WaitOtherAnswerAnimation, [0, 0.5]),
    UnlockAnimation: stagesOf(UnlockAnimation, [0.24, 0.5, 1]),
    MailSentAnimation: stagesOf(MailSentAnimation),
    AnswerFailAnimation: stagesOf(AnswerFailAnimation),
    SatisfactionAnimation: stagesOf(SatisfactionAnimation, [0.01, 0.21, 0.41, 0.61, 0.81]),
    EvaluationAnimation: stagesOf(EvaluationAnimation, [0.04, 0.5, 0.96]),
    PublishAnimation: stagesOf(PublishAnimation, [0.22, 0.5]),
    VideoProcessingAnimation: stagesOf(VideoProcessingAnimation, [0.08, 0.5]),
    ShareAnimation: stagesOf(ShareAnimation, [0.2, 0.42, 0.6, 1]),
    SwipeAnimation: stagesOf(SwipeAnimation, [0.1, 0.25, 0.75]),
  }),
};
