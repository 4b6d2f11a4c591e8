/*
 * Boils the choices down to the distinct lists of theme and axis that they count for, and yields a
 * common theme or axis only when exactly one such list remains, read from its first entry.
 */
import { selectChoices } from './question';
import type { DiagnosticInfo, QuestionRecord } from './records';

/** What choices of one kind count for: themes and axes, whatever the points. */
export type DiagnosticPattern = readonly Omit<DiagnosticInfo, '_id' | 'points'>[];

/** The distinct patterns among the choices of a question. */
export function diagnosticPatternList(
  question: QuestionRecord | null | undefined,
): readonly DiagnosticPattern[] {
  const patterns = new Map<string, DiagnosticPattern>();
  for (const { diagnosticInfos } of selectChoices(question)) {
    if (!diagnosticInfos) continue;
    const pattern = diagnosticInfos.map(({ _themeId, _axisId }) => ({ _themeId, _axisId }));
    // Arrays are equal only by identity, so the text serves as the key; the same entries in
    // another order make a second pattern.
    patterns.set(JSON.stringify(pattern), pattern);
  }
  return [...patterns.values()];
}

function commonPattern(question: QuestionRecord | null | undefined): DiagnosticPattern | undefined {
  const patterns = diagnosticPatternList(question);
  return patterns.length === 1 ? patterns[0] : undefined;
}

export const selectCommonDiagnosticTheme = (
  question: QuestionRecord | null | undefined,
): string | undefined => commonPattern(question)?.[0]?._themeId;

export const selectCommonDiagnosticAxis = (question: QuestionRecord | null | undefined): string | undefined =>
  commonPattern(question)?.[0]?._axisId;
