/*
 * Reads from one device's store what the app shows of a learner's runs, battles, viewings,
 * feelings and profile. Selectors find each record, and it leaves as a place, a ledger name and
 * facts, so that it can be held against the ledger by name and against another device by place.
 */
import { currentUserLessonActive, selectBattles } from '@meridane/core/battles/selectors';
import { selectActiveLesson } from '@meridane/core/progress/selectors';
import { getActiveTips } from '@meridane/core/tips/activeTips';
import { MOODS } from '@meridane/core/tips/records';
import { getTipsUserMetrics } from '@meridane/core/tips/selectors';
import { type Facts, factsOfProfile, factsOfRun, factsOfViewing } from './facts';
import { nameOfBattle, nameOfFeeling, nameOfViewing, PROFILE } from './holdings';
import type { Learner } from './learner';

type Asked = Pick<Learner, 'lessons' | 'tips' | 'nameOfRun' | 'contentOf' | '_id'> & {
  readonly store: Pick<Learner['store'], 'getState'>;
};

/** A record as the app shows it. */
export interface Shown {
  /** Where a learner finds it, on each device. */
  readonly place: string;
  /** As the ledger calls it. */
  readonly name: string;
  readonly facts: Facts;
}

/** What the app shows of the learner's things in an organisation. */
export function shownTo({ store, lessons, tips, nameOfRun, contentOf, _id }: Asked): readonly Shown[] {
  const state = store.getState();
  const inPlace = (name: string, facts: Facts): Shown => ({ place: name, name, facts });
  // The place is the lesson and not the run: two devices that show different runs of one lesson
  // meet at the same place, where their names differ. A lesson without a run adds nothing.
  const runs = lessons.flatMap((lesson) => {
    const run = selectActiveLesson(state, lesson);
    return run ? { place: `lesson ${lesson}`, name: nameOfRun(run), facts: factsOfRun(run) } : [];
  });
  const battles = Object.keys(selectBattles(state)).flatMap((id) => {
    const side = currentUserLessonActive(state, id, _id);
    return side ? inPlace(nameOfBattle(id), factsOfRun(side)) : [];
  });
  const viewings = tips.flatMap((tip) => {
    const viewing = getActiveTips(state, tip);
    return viewing ? inPlace(nameOfViewing(tip), factsOfViewing(viewing)) : [];
  });
  // Listed even without a mood, as undefined, so that a mood that was taken back is still
  // compared.
  const feelings = tips.map((tip) => {
    const moods = getTipsUserMetrics(state, tip);
    return inPlace(nameOfFeeling(tip), { mood: Object.values(MOODS).find((mood) => moods?.[mood]) });
  });
  const profile = inPlace(PROFILE, factsOfProfile(contentOf, state.userProfile));
  return [...runs, ...battles, ...viewings, ...feelings, profile];
}
