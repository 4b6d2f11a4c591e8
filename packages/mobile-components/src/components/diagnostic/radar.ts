import { DIAG_GRAPH, type DiagnosticSeries } from '@meridane/core/quizzes/diagnosticGraph';
import type { DiagnosticTheme } from '@meridane/core/quizzes/records';

const { TOOLTIP_WIDTH, TOOLTIP_HEIGHT, END_ANGLE } = DIAG_GRAPH;

export interface Point {
  readonly x: number;
  readonly y: number;
}

export const calculateGraphHeightFromWidth = (width: number): number =>
  width + 10 - 2 * (TOOLTIP_WIDTH - TOOLTIP_HEIGHT);

/** Of the outermost ring: the labels need the rest. */
export const radiusOf = (width: number, height: number): number =>
  Math.max(0, Math.min(width / 2 - TOOLTIP_WIDTH - 15, height / 2 - TOOLTIP_HEIGHT - 10));

/** Degrees from the top, clockwise. */
export const angleOf = (spoke: number, count: number): number => (spoke * 360) / count;

export function pointAt(centre: Point, angle: number, distance: number): Point {
  const radians = ((END_ANGLE - angle) * Math.PI) / 180;
  return { x: centre.x + distance * Math.cos(radians), y: centre.y - distance * Math.sin(radians) };
}

export type Side = 'top' | 'right' | 'bottom' | 'left';

/** Where a label stands, seen from the end of its spoke. */
export function sideOf(angle: number): Side {
  if (angle % 180 === 0) return angle === 180 ? 'bottom' : 'top';
  return angle < 180 ? 'right' : 'left';
}

/**
 * The values of a series with the spokes of their themes; one whose theme has no spoke is left out. Two quizzes of a
 * lesson may name the same theme, which then has a spoke for each.
 */
export function onSpokes(
  { axeData }: DiagnosticSeries,
  themes: readonly DiagnosticTheme[],
): readonly { readonly spoke: number; readonly value: number }[] {
  const left = [...axeData];
  return themes.flatMap(({ _id }, spoke) => {
    const at = left.findIndex(({ x }) => x === _id);
    return at < 0 ? [] : [{ spoke, value: Math.min(1, Math.max(0, left.splice(at, 1)[0].y)) }];
  });
}

const LINE_LENGTH = 15;

/** A theme's name on two short lines at most; what does not fit is dropped. */
export function wrapName(name: string | readonly string[] | null | undefined): readonly string[] {
  if (typeof name !== 'string') return name?.flatMap(wrapName) ?? [];
  const lines: string[] = [];
  for (const word of name.split(/[\s,]+/).filter(Boolean)) {
    const line = lines.at(-1);
    if (line !== undefined && line.length + word.length < LINE_LENGTH)
      lines[lines.length - 1] = `${line} ${word}`;
    else if (lines.length < 2) lines.push(word);
    else break;
  }
  return lines;
}
