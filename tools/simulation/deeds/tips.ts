/*
 * Lets the learner watch a tip and say how it feels. Watching is spread over several deeds: the
 * first starts a viewing, later ones check it against the notes and then show the question, answer
 * it or finish. The store carries the viewing from one deed to the next.
 */
import { getActiveTips } from '@meridane/core/tips/activeTips';
import { moodChange } from '@meridane/core/tips/moods';
import { MOODS } from '@meridane/core/tips/records';
import { getTipsUserMetrics } from '@meridane/core/tips/selectors';
import { addTipsMetricsAction } from '@meridane/core/tips/thunks';
import { answerTipsQuestion, displayTipsQuestion, finishTips, startTips } from '@meridane/core/tips/viewing';
import { factsOfViewing } from '../facts';
import { nameOfFeeling, nameOfViewing } from '../holdings';
import type { Deed } from '../learner';

const QUESTION = 'q';

export const watchTip: Deed = ({ store, chance, note, check, tips }) => {
  const tipId = chance.pick(tips);
  const viewing = () => getActiveTips(store.getState(), tipId);
  const known = viewing();
  if (!known || chance.happens(0.2)) store.dispatch(startTips(tipId));
  const name = nameOfViewing(tipId);
  if (!known) return note(name, 'begun');

  const facts = factsOfViewing(known);
  check(name, facts);
  // Without an answer the question is only displayed and nothing is noted. An ended viewing is
  // answered again, never finished twice.
  if (!known.answers?.length) {
    store.dispatch(displayTipsQuestion(tipId, QUESTION));
  } else if (facts.end || chance.happens(0.6)) {
    const values = [chance.below(1e9)];
    store.dispatch(answerTipsQuestion(tipId, QUESTION, values));
    note(`${name} ${QUESTION}`, values);
  } else {
    store.dispatch(finishTips(tipId));
    note(`${name} end`, 'finished');
  }
};

export const feel: Deed = ({ store, chance, note, tips: [tipId] }) => {
  const mood = chance.pick(Object.values(MOODS));
  // Read before the dispatch: choosing the mood that is already set takes it back, which is noted
  // as undefined.
  const moods = getTipsUserMetrics(store.getState(), tipId);
  store.dispatch(addTipsMetricsAction(moodChange(tipId, moods, mood)));
  note(`${nameOfFeeling(tipId)} mood`, moods?.[mood] ? undefined : mood);
};
