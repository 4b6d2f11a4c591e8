import { parse } from 'node:path';

// What counts of a record, read alike from the app's copy and from the server's.

export type Facts = Readonly<Record<string, unknown>>;

type Answers = readonly { readonly _questionId: string; readonly values?: readonly unknown[] }[];

/** A question that was only shown has no answer. */
const byQuestion = (answers: Answers): Facts =>
  Object.fromEntries(
    answers.map(({ _questionId, values }) => [_questionId, values?.length ? values : undefined]),
  );

/** Time runs out again and again; all other answers can be told from each other. */
const TIME_IS_OVER = -1;

/** A life that one answer has cost. */
export const nameOfLife = (question: string, values: readonly unknown[]): string =>
  `life for ${question} ${values}`;

function byLife(answers: Answers): Facts {
  const lives: Record<string, number> = {};
  for (const { _questionId, values = [] } of answers) {
    const name = nameOfLife(_questionId, values);
    lives[name] = values[0] === TIME_IS_OVER ? 1 : (lives[name] ?? 0) + 1;
  }
  return lives;
}

export const PACKAGE_END = 'end of the package';

interface Run {
  readonly entryQuizzAnswers?: Answers;
  readonly answers?: Answers;
  readonly archivedAnswers?: Answers;
  readonly viewedContent?: readonly unknown[];
  readonly scormTrackings?: readonly { readonly suspend_data?: unknown; readonly completion?: unknown }[];
  readonly _lessonSessionId?: string | null;
  readonly achieved?: unknown;
}

export const factsOfRun = (run: Run): Facts => ({
  ...byQuestion([...(run.entryQuizzAnswers ?? []), ...(run.answers ?? [])]),
  ...byLife(run.archivedAnswers ?? []),
  'read pages': run.viewedContent?.length || undefined,
  bookmark: run.scormTrackings?.[0]?.suspend_data,
  [PACKAGE_END]: run.scormTrackings?.[0]?.completion === 'completed' ? 'reached' : undefined,
  session: run._lessonSessionId ?? undefined,
  end: run.achieved === 100 ? 'finished' : undefined,
});

interface Profile {
  readonly alias?: string | null;
  readonly fields?: Readonly<Record<string, unknown>> | null;
  readonly notificationsSettings?: { readonly emails?: { readonly disabled?: boolean } };
}

/** What users have changed themselves. From the start nobody is called so, and each picture is another one. */
export function factsOfProfile(
  contentOf: FileContent,
  { alias, fields, notificationsSettings }: Profile,
): Facts {
  const picture = String(fields?.thumbnail_url ?? '');
  const isStored = picture.includes('/uploads/');
  return {
    alias: alias?.startsWith('Call me ') ? alias : undefined,
    picture: isStored ? contentOf(picture) : picture.startsWith('file:') ? parse(picture).name : undefined,
    mails: notificationsSettings?.emails?.disabled ? 'off' : undefined,
  };
}

interface Viewing {
  readonly answers?: Answers;
  readonly completion?: number;
}

export const factsOfViewing = ({ answers = [], completion }: Viewing): Facts => ({
  ...byQuestion(answers),
  end: completion === 100 ? 'finished' : undefined,
});

interface File {
  readonly url?: string;
  readonly localUrl?: string;
}

interface Page {
  readonly name?: string;
  readonly icons?: readonly File[];
  readonly video?: readonly { readonly videoMetaData?: { readonly assets?: readonly File[] } }[];
}

export interface TipFacts {
  readonly name: string;
  readonly picture: string;
  readonly clips: readonly string[];
}

export type FileContent = (url: string) => string;

/** Each file holds its own name, so that an address tells which one went there. */
export function factsOfTip(contentOf: FileContent, { name = '', icons, video }: Page = {}): TipFacts {
  const nameOf = ({ url, localUrl = '' }: File = {}) => (url ? contentOf(url) : parse(localUrl).name);
  return { name, picture: nameOf(icons?.[0]), clips: (video?.[0]?.videoMetaData?.assets ?? []).map(nameOf) };
}
