import { isCompletion } from '../lessons/content/scorm';

type Stored = string | number | null;

/** What a package is told when it opens: what it has reported before, and who the learner is. */
export interface ScormInput {
  readonly completion_status?: Stored;
  readonly success_status?: Stored;
  readonly suspend_data?: Stored;
  readonly lesson_location?: Stored;
  readonly alias?: string;
  readonly student_id?: string;
  readonly locale?: string;
}

function isJsonCollection(text: string): boolean {
  try {
    return /^\s*[[{]/.test(text) && !!JSON.parse(text);
  } catch {
    return false;
  }
}

const TEXT_OR_BLANKS = /("[^"\\]*(?:\\.[^"\\]*)*")|\s+/g;

/** JSON comes back compact. It isn't written anew for that, which would round long numbers. */
function offered(suspendData: Stored | undefined): string | number {
  const isJson = typeof suspendData === 'string' && isJsonCollection(suspendData);
  return isJson ? suspendData.replace(TEXT_OR_BLANKS, '$1') : suspendData || '';
}

/** By the keys of SCORM 1.2 and 2004 alike. What is absent here reads as the empty text. */
export function prefilledData(input: ScormInput): Readonly<Record<string, string | number | undefined>> {
  const completion = input.completion_status || undefined;
  const success = input.success_status || undefined;
  const bookmark = input.lesson_location ?? '';
  const suspendData = offered(input.suspend_data);
  return {
    'cmi.core.entry': 'ab-initio',
    'cmi.entry': 'ab-initio',
    'cmi.core.student_name': input.alias,
    'cmi.learner_name': input.alias,
    'cmi.core.student_id': input.student_id,
    'cmi.learner_id': input.student_id,
    'cmi.learner_preference._children': 'language',
    'cmi.learner_preference.language': input.locale,
    'cmi.interactions._children': '',
    'cmi.core.lesson_location': bookmark,
    'cmi.lesson_location': '',
    'cmi.location': bookmark,
    'cmi.completion_status': completion ?? 'unknown',
    'cmi.core.completion_status': completion,
    // A package that finds no status writes "incomplete" over the stored one.
    'cmi.core.lesson_status': isCompletion(completion) ? completion : '',
    'cmi.success_status': success,
    'cmi.core.success_status': success,
    'cmi.suspend_data': suspendData,
    'cmi.core.suspend_data': suspendData,
  };
}
