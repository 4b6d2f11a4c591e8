/** Keys and positions that lead to a field, from the record that the report is about. */
export type QualityPath = readonly (string | number)[];

/** The part of the editor that a message belongs to. */
export type QualityEditType = 'LESSON' | 'CHAPTER' | 'QUESTION' | 'DIAGNOSTIC';

/** Editors translate it. */
export type QualityCode =
  | 'error.undefined'
  | 'error.notEnough'
  | 'error.tooMuch'
  | 'error.isNotURL'
  | 'error.question.notEnoughGoodChoice'
  | 'error.question.noThemeForDiagnostic'
  | `error.notEnoughThemesForDiagnostic${string}`
  | 'warning.tooLong'
  | 'warning.tooShort'
  | 'warning.lesson.notion.webContent.notSecured'
  | 'warning.lesson.notion.webContent.willOpenInPopup';

/** A field can be published as it is, deserves a second look, or must be mended first. */
export type Verdict =
  { readonly status: 'VALID' } | { readonly status: 'WARNING' | 'ERROR'; readonly code: QualityCode };

/** What one check found in one field. */
export type QualityItem = Verdict & {
  readonly path: QualityPath;
  readonly editType: QualityEditType;
};
export type QualityReport = readonly QualityItem[];

/** Looks at one field of a record that stands at the path. */
export type Check<R, Found = QualityItem> = (record: R, path: QualityPath) => Found;

export const VALID: Verdict = { status: 'VALID' };
export const error = (code: QualityCode): Verdict => ({ status: 'ERROR', code });
export const warning = (code: QualityCode): Verdict => ({ status: 'WARNING', code });

/** Where a record stands in a list; a record looked at by itself stands nowhere. */
export const at = (parent: QualityPath, index: number | null | undefined): QualityPath =>
  typeof index === 'number' ? [...parent, index] : parent;

/** Makes the builders of checks on one field: a builder takes the limits, the check the record. */
export const checkOn =
  (editType: QualityEditType) =>
  <R, Limits = void>(keys: QualityPath, judge: (record: R, limits: Limits) => Verdict) =>
  (limits: Limits): Check<R> =>
  (record, path) => ({ path: [...path, ...keys], editType, ...judge(record, limits) });

export interface TextLimits {
  readonly minLength?: number;
  readonly maxLength?: number;
}

/** In characters. */
export function judgeText(
  text: string | null | undefined,
  { minLength = 0, maxLength = Number.POSITIVE_INFINITY }: TextLimits,
): Verdict {
  if (!text) return error('error.undefined');
  if (text.length > maxLength) return warning('warning.tooLong');
  return text.length < minLength ? warning('warning.tooShort') : VALID;
}

export interface ListLimits {
  readonly minItemCount: number;
}

type MaybeList = readonly unknown[] | null | undefined;

export const judgeList = (list: MaybeList, { minItemCount }: ListLimits, code: QualityCode): Verdict =>
  (list?.length ?? 0) < minItemCount ? error(code) : VALID;

/** The items on fields of this name, wherever they stand. */
export const itemsOn = (report: QualityReport, field: string): QualityReport =>
  report.filter(({ path }) => path.at(-1) === field);

/** Whether the first field of this name keeps its record from being published. */
export const hasErrorOn = (report: QualityReport, field: string): boolean =>
  itemsOn(report, field)[0]?.status === 'ERROR';
