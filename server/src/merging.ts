import type { Answer, Play } from './content/runTypes';

// A learner may play on two devices that each know only a part: what one sends takes nothing from the other.

type Given = Pick<Answer, '_questionId'> & Partial<Answer>;

/** The entries of both lists under their names; `pick` says which of two with one name stays. */
function byName<T>(
  name: (entry: T) => string,
  known: readonly T[] | undefined,
  sent: readonly T[] | undefined,
  pick: (known: T, sent: T) => T,
): readonly T[] | undefined {
  if (!known || !sent) return sent ?? known;
  const entries = new Map(known.map((entry) => [name(entry), entry]));
  for (const entry of sent) {
    const other = entries.get(name(entry));
    entries.set(name(entry), other ? pick(other, entry) : entry);
  }
  return [...entries.values()];
}

const isMissed = ({ values = [] }: Given): boolean => values[0] === -1;

function pickAnswer<A extends Given>(known: A, sent: A): A {
  // Without values the question was only shown.
  if (!sent.values?.length) return known;
  if (!known.values?.length) return sent;
  // The time may run out on one device after the learner has answered on the other.
  if (isMissed(known) !== isMissed(sent)) return isMissed(known) ? sent : known;
  return (known.endTimeStamp ?? 0) > (sent.endTimeStamp ?? 0) ? known : sent;
}

export const mergeAnswers = <A extends Given>(
  known: readonly A[] | undefined,
  sent: readonly A[] | undefined,
): readonly A[] | undefined => byName((answer) => answer._questionId, known, sent, pickAnswer);

/** Each lost life counts, also when one question cost several. */
function mergeLostLives(
  known: readonly Answer[] | undefined,
  sent: readonly Answer[] | undefined,
): readonly Answer[] | undefined {
  if (!known || !sent) return sent ?? known;
  const left = sent.map((answer) => JSON.stringify(answer));
  for (const answer of known) {
    const place = left.indexOf(JSON.stringify(answer));
    if (place >= 0) left.splice(place, 1);
  }
  return [...known, ...left.map((answer): Answer => JSON.parse(answer))];
}

type Tracking = NonNullable<Play['scormTrackings']>[number];

const isThrough = ({ completion, success }: Tracking) =>
  completion === 'completed' || completion === 'passed' || success === 'passed';

const chapterOf = ({ _chapterId }: { readonly _chapterId: string }) => _chapterId;

/** What is known of a run, or of one side of a battle, with what a device sends of it. */
export const mergePlays = <P extends Play>(known: Play | undefined, sent: P): P =>
  known
    ? {
        ...known,
        ...sent,
        entryQuizzAnswers: mergeAnswers(known.entryQuizzAnswers, sent.entryQuizzAnswers),
        answers: mergeAnswers(known.answers, sent.answers),
        archivedEntryQuizzAnswers: mergeLostLives(
          known.archivedEntryQuizzAnswers,
          sent.archivedEntryQuizzAnswers,
        ),
        archivedAnswers: mergeLostLives(known.archivedAnswers, sent.archivedAnswers),
        viewedContent: byName(chapterOf, known.viewedContent, sent.viewedContent, (read) => read),
        scormTrackings: byName(chapterOf, known.scormTrackings, sent.scormTrackings, (before, now) =>
          isThrough(before) && !isThrough(now) ? before : now,
        ),
        ...(known.achieved === 100 && { achieved: 100 }),
      }
    : sent;
