/*
 * Gives the presenter the buttons for the previous step, the next step, and start, play or pause.
 * Each one wraps StepControl with its own label, icon, step and way to defer. A press first shows
 * a spinner, then hands the step to takeStep. If nothing was sent the button returns at once;
 * otherwise it spins until the parent mounts it anew under another key.
 */
import {
  type LiveStep,
  nextStep,
  pauseLive,
  playLive,
  prevStep,
  startLive,
} from '@meridane/core/liveSessions/steps';
import { afterInteractions, onNextFrame } from '@meridane/platform/interactions';
import { type ReactNode, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { OpacityTouchable } from '../../../components/buttons/OpacityTouchable';
import { useDesign } from '../../../components/design/useDesign';
import { useTranslation } from '../../../components/i18n/useTranslation';
import { NextStepIcon, PreviousStepIcon } from '../../../components/icons/icons';
import { CubeGrid } from '../../../components/progress/CubeGrid';
import { PauseIcon, RoundPlayIcon } from '../icons';
import type { TakeStep } from './useRemote';

interface ControlProps {
  readonly takeStep: TakeStep;
}

interface StepControlProps extends ControlProps {
  readonly label: string;
  readonly step: LiveStep;
  /** Lets the spinner show before the step is taken. */
  readonly defer: (task: () => void) => unknown;
  readonly children: ReactNode;
}

/** Spins from a press until the server's echo makes its owner create it anew. */
function StepControl({ label, step, defer, takeStep, children }: StepControlProps) {
  const { mainColor } = useDesign();
  const [isLoading, setLoading] = useState(false);
  // The spinner is set before the step is deferred, so React can draw it before the work of the
  // step begins. A false from takeStep brings the button back, and true leaves it spinning.
  const press = () => {
    setLoading(true);
    defer(() => takeStep(step) || setLoading(false));
  };
  // The spinner takes the place of the touchable, so a second press cannot send the step twice. It
  // uses the same box of 60 by 40, which keeps the row still.
  if (isLoading) {
    return (
      <View role="progressbar" aria-label={label} style={styles.control}>
        <CubeGrid size={20} color={mainColor} />
      </View>
    );
  }
  return (
    <OpacityTouchable accessibilityLabel={label} onPress={press} hitSlop={10} style={styles.control}>
      {children}
    </OpacityTouchable>
  );
}

export function LivePrevStepButton(props: ControlProps) {
  const t = useTranslation();
  return (
    <StepControl {...props} label={t('global-user:prev')} step={prevStep} defer={afterInteractions}>
      <PreviousStepIcon fill="grey" style={styles.step} />
    </StepControl>
  );
}

/**
 * Waits for a short timer only, not for running interactions as the previous button does.
 */
const shortly = (task: () => void) => setTimeout(task, 10);

export function LiveNextStepButton(props: ControlProps) {
  const t = useTranslation();
  const { mainColor } = useDesign();
  return (
    <StepControl {...props} label={t('global-user:next')} step={nextStep} defer={shortly}>
      <NextStepIcon fill={mainColor} style={styles.step} />
    </StepControl>
  );
}

interface LivePlayPauseButtonProps extends ControlProps {
  readonly isWaiting: boolean;
  readonly isPaused: boolean;
}

export function LivePlayPauseButton({ isWaiting, isPaused, takeStep }: LivePlayPauseButtonProps) {
  const t = useTranslation();
  const { mainColor } = useDesign();
  // Waiting is tested before paused: a session that waits gets startLive even if it also counts as
  // paused, one that is only paused gets playLive, and a running one gets pauseLive.
  if (!isWaiting && !isPaused) {
    return (
      <StepControl
        label={t('global-user:live.statuses.pause')}
        step={pauseLive}
        defer={afterInteractions}
        takeStep={takeStep}
      >
        <PauseIcon fill2="grey" style={styles.play} />
      </StepControl>
    );
  }
  // Both returns put a StepControl in the same place, so React would carry the spinner over from
  // pause to play. The new key in the parent is what prevents that.
  return (
    <StepControl
      label={t(isWaiting ? 'global-user:live.start' : 'global-user:player.play')}
      step={isWaiting ? startLive : playLive}
      defer={onNextFrame}
      takeStep={takeStep}
    >
      <RoundPlayIcon fill={mainColor} style={styles.play} />
    </StepControl>
  );
}

const styles = StyleSheet.create({
  control: { width: 60, height: 40, alignItems: 'center', justifyContent: 'center' },
  step: { width: 35, height: 35 },
  play: { width: 40, height: 40 },
});
