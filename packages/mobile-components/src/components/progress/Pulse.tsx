import { LoopingView, useLoop } from '../animation/loop';
import { TEXT_COLOR } from '../design/colors';
import type { SpinnerProps } from './spinner';

const GROWING = { scale: { at: [0, 1], values: [0, 1] }, opacity: { at: [0, 1], values: [1, 0] } };

/** A disc that fades as it grows. */
export function Pulse({ size = 20, color = TEXT_COLOR, isPaused = false }: SpinnerProps) {
  const loop = useLoop(1000, !isPaused);
  const disc = { width: size, height: size, borderRadius: size / 2, backgroundColor: color };
  return <LoopingView loop={loop} motion={GROWING} style={disc} />;
}
