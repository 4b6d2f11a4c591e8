import type { Demands, Figures } from './scenes';

/** What is drawn by the browser doesn't count against every limit. */
type Limit = readonly [most: number, text: string, drawn?: number];

export interface Result {
  readonly name: string;
  readonly lessons: number;
  readonly demands: Demands;
  readonly figures: Figures;
  /** How often each component was drawn. */
  readonly components: Readonly<Record<string, number>>;
  /** How much of these times the browser took to style, lay out and paint, which a phone's other threads do. */
  readonly drawing?: Partial<Figures>;
}

/** `before` has the figures of an earlier state of the app. */
export type Print = (result: Result, before?: Figures) => void;

const TIMES: readonly (keyof Figures)[] = ['took', 'touch', 'task'];
const COUNTS: readonly (keyof Figures)[] = ['drawn', 'requests', 'rows'];
const SAME_TIME = 1.5;
/** Below a frame, times are not told apart. */
const FRAME = 16;

/**
 * A browser draws these again in each frame of an animation, and whenever a picture arrives. How often tells of the
 * machine, not of the content: two runs are compared without them.
 */
const BY_THE_FRAME =
  /^(View|unnamed|Circle|Path|AnimatedComponent.*|NativeScreen|NativeLinearGradient|AnimationManager|TintColorFilter|ExpoImage|Image|Picture)$/;

const steadilyDrawn = ({ components }: Pick<Result, 'components'>): number =>
  Object.entries(components).reduce((sum, [name, times]) => sum + (BY_THE_FRAME.test(name) ? 0 : times), 0);

/**
 * A scene's figures beside what is demanded of them; `fewer` is the same scene with fewer lessons, and `before` has its
 * figures in an earlier state of the app.
 */
export function lineOf(
  { name, demands, figures, components, drawing = {} }: Result,
  fewer?: Result,
  before?: Figures,
): string {
  const missed: string[] = [];
  const missedByDrawing: string[] = [];
  const told = (label: string, value: number, unit: string, limits: readonly Limit[]) => {
    if (limits.some(([limit, , drawn = 0]) => value - drawn > limit)) missed.push(label);
    else if (limits.some(([limit]) => value > limit)) missedByDrawing.push(label);
    const demanded = limits.map(([, text]) => text).join('; ');
    return `${label} ${value}${unit}${demanded && ` (${demanded})`}`;
  };
  const parts = [...TIMES, ...COUNTS].flatMap((figure) => {
    const isTime = TIMES.includes(figure);
    const limits: Limit[] = [];
    const most = demands[figure];
    if (most !== undefined) {
      const drawn = Math.round(drawing[figure] ?? 0);
      limits.push([most, drawn > 0 ? `at most ${most}, and ${drawn} for drawing` : `at most ${most}`, drawn]);
    }
    if (fewer && figure !== 'drawn' && demands.same?.includes(figure)) {
      const other = fewer.figures[figure];
      limits.push([
        isTime ? Math.max(other, FRAME) * SAME_TIME : other,
        `${other} with ${fewer.lessons} lessons`,
      ]);
    }
    const value = figures[figure];
    if (value === 0 && limits.length === 0 && !before?.[figure]) return [];
    const was = before ? ` (before: ${before[figure]})` : '';
    return told(figure, value, (isTime ? ' ms' : '') + was, limits);
  });
  if (fewer && demands.same?.includes('drawn')) {
    const other = steadilyDrawn(fewer);
    const limit = [other, `${other} with ${fewer.lessons} lessons`] as const;
    parts.push(told('drawn without frames', steadilyDrawn({ components }), '', [limit]));
  }
  for (const [component, most] of Object.entries(demands.components ?? {})) {
    parts.push(told(component, components[component] ?? 0, '', [[most, `at most ${most}`]]));
  }
  const failures = missed.length > 0 ? `  FALLS SHORT: ${missed.join(', ')}` : '';
  const excused = missedByDrawing.join(', ');
  const excuses = excused && `  Missed only by the browser's own drawing: ${excused}`;
  return `  ${name.padEnd(38)} ${parts.join(', ')}${failures}${excuses}`;
}

/** Prints the scenes of one feature, and compares each with its first run. */
export function report(namesComponents: boolean): Print {
  const first = new Map<string, Result>();
  return (result, before) => {
    const fewer = first.get(result.name);
    if (!fewer) first.set(result.name, result);
    console.log(lineOf(result, fewer?.lessons === result.lessons ? undefined : fewer, before));
    if (!namesComponents) return;
    const drawn = Object.entries(result.components).sort(([, a], [, b]) => b - a);
    console.log(`      ${drawn.map(([name, times]) => `${name} ${times}`).join(', ')}`);
  };
}
