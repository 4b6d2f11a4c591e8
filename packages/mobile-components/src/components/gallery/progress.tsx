/*
 * Shows the progress bars and spinners in the colours of the current design. Most of them are
 * drawn from fixed props, while GrowingBar and SwitchedSpinner keep a little state so that
 * movement and fading can be watched.
 */
import { type ComponentType, useEffect, useState } from 'react';
import { View } from 'react-native';
import { ActionButton } from '../buttons/ActionButton';
import { ChasingDots } from '../progress/ChasingDots';
import { CubeGrid } from '../progress/CubeGrid';
import { DoubleBounce } from '../progress/DoubleBounce';
import { IndeterminateProgressBar } from '../progress/IndeterminateProgressBar';
import { LoadingSpinner } from '../progress/LoadingSpinner';
import { ProgressBar } from '../progress/ProgressBar';
import { Pulse } from '../progress/Pulse';
import type { SpinnerProps } from '../progress/spinner';
import { ThinProgressBar } from '../progress/ThinProgressBar';
import { ThreeBounce } from '../progress/ThreeBounce';
import type { Family } from './family';

/**
 * ThinProgressBar gets whole numbers up to 100 here, whereas ProgressBar further down gets
 * fractions such as 0.4.
 */
const STEPS = [15, 40, 70, 100];

function GrowingBar({ barColor }: { readonly barColor: string }) {
  // An index into STEPS, not a progress value: the bar opens at 40 and goes on to 70, 100 and then
  // 15.
  const [step, setStep] = useState(1);
  useEffect(() => {
    // The effect runs once, so its closure would keep seeing the first step; the updater form gets
    // the current one. After index 3 the remainder is (3 + 1) % 4 = 0, which makes the bar jump
    // back.
    const timer = setInterval(() => setStep((last) => (last + 1) % STEPS.length), 1500);
    // Without this the interval would go on after the bar has left the screen.
    return () => clearInterval(timer);
  }, []);
  return (
    <View style={{ width: 260 }}>
      <ThinProgressBar progress={STEPS[step]} barColor={barColor} />
    </View>
  );
}

/**
 * The spinner stays mounted while isVisible changes. Rendering it conditionally instead would
 * remove it at once and leave it no time to fade.
 */
function SwitchedSpinner({ loaderColor }: { readonly loaderColor: string }) {
  const [isVisible, setVisible] = useState(true);
  return (
    <View style={{ width: 200, gap: 16 }}>
      <LoadingSpinner isVisible={isVisible} text="Starting up" loaderColor={loaderColor} />
      <ActionButton text={isVisible ? 'Fade out' : 'Fade in'} onPress={() => setVisible(!isVisible)} />
    </View>
  );
}

/**
 * The parameter needs its capital letter, since JSX takes a lower-case tag for a built-in element
 * and not for a variable.
 */
const sizes = (Spinner: ComponentType<SpinnerProps>, color: string) => ({
  'size 20': <Spinner size={20} color={color} />,
  'size 50': <Spinner size={50} color={color} />,
});

export const progress: Family = {
  title: 'Progress',
  // ProgressBar accepts one fraction or a list of them, and NaN serves as "no number yet" because
  // it still has the type number.
  controls: ({ mainColor, secondaryColor }) => ({
    LoadingSpinner: { 'with a text': <SwitchedSpinner loaderColor={mainColor} /> },
    ChasingDots: sizes(ChasingDots, mainColor),
    CubeGrid: sizes(CubeGrid, mainColor),
    DoubleBounce: sizes(DoubleBounce, mainColor),
    Pulse: sizes(Pulse, mainColor),
    ThreeBounce: sizes(ThreeBounce, mainColor),
    ProgressBar: {
      'one fraction': <ProgressBar progress={0.4} style={{ width: 260 }} fill={mainColor} />,
      'two fractions slide in': (
        <ProgressBar
          progress={[0.3, 0.2]}
          style={{ width: 260, height: 8, borderRadius: 4 }}
          fill={mainColor}
          fillSecondary={secondaryColor}
        />
      ),
      'no number yet': <ProgressBar progress={Number.NaN} style={{ width: 260 }} fill={mainColor} />,
    },
    ThinProgressBar: { 'grows and jumps back': <GrowingBar barColor={secondaryColor} /> },
    IndeterminateProgressBar: {
      running: (
        <View style={{ width: 260 }}>
          <IndeterminateProgressBar color={mainColor} />
        </View>
      ),
    },
  }),
};
