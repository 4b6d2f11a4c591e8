/*
 * Keeps the moods of each tip in `metrics` and the changes still to be sent, as one queue per tip,
 * in `actions`. A new change is only appended to its queue; `metrics` follows when the send is
 * confirmed, and `confirmMood` then takes that change out of the queue. `confirmedMeanwhile` is
 * updated by list requests and confirmations, and `keepConfirmed` reads it when a list arrives.
 */
import {
  ADD_MOOD_TO_TIPS,
  ADD_USER_TIPS_METRIC_ACTION,
  FETCH_USER_TIPS_METRICS,
  REMOVE_MOOD_TO_TIPS,
} from '@meridane/core/state/actionTypes';
import { reject, resolve } from '@meridane/core/state/lifecycle';
import { initialTipsMetrics, type TipsMetricsState } from '@meridane/core/state/slices/tipsMetrics';
import { MOODS, type TipMoods, type TipsMetricAction } from '@meridane/core/tips/records';
import { resetWithOrganisation, restoreSlice } from '../conventions';
import { keepConfirmed, noteArrival, noteConfirmed, noteList } from '../queue';
import { sliceReducer } from '../sliceReducer';

/** A learner has one mood on a tip at most: setting one takes the others away. */
function moodsAfter({ type, moodType }: TipsMetricAction, before: TipMoods | undefined): TipMoods {
  // Moods known from either side are all written out, so none keeps an old value. Adding `a` over
  // `{ b: 1 }` gives `a` 1 and `b` 0; a removal gives 0 for each mood, whichever one it names.
  const moods = new Set([...Object.values(MOODS), ...Object.keys(before ?? {}), moodType]);
  return Object.fromEntries(
    [...moods].map((mood) => [mood, type === 'ADD_MOOD' && mood === moodType ? 1 : 0]),
  );
}

/**
 * Changes are sent oldest first, so the oldest of several alike is the one that was sent. The last one stands for
 * what the learner wants and must not leave before its turn.
 */
function withoutSent(
  queue: readonly TipsMetricAction[],
  sent: TipsMetricAction,
): readonly TipsMetricAction[] {
  const position = queue.findIndex(({ type, moodType }) => type === sent.type && moodType === sent.moodType);
  // Removal goes by position, since alike entries may follow. From add `a`, remove `a`, add `a`, a
  // confirmed add leaves remove `a`, add `a`.
  return position < 0 ? queue : queue.filter((_, i) => i !== position);
}

function confirmMood(state: TipsMetricsState, sent: TipsMetricAction): TipsMetricsState {
  // The mood is written even if the tip has no queue. A queue that runs empty stays as an empty
  // list under its tip.
  const queue = state.actions[sent.tipsId];
  return {
    ...state,
    metrics: { ...state.metrics, [sent.tipsId]: moodsAfter(sent, state.metrics[sent.tipsId]) },
    actions: queue ? { ...state.actions, [sent.tipsId]: withoutSent(queue, sent) } : state.actions,
    confirmedMeanwhile: noteConfirmed(state.confirmedMeanwhile, sent.tipsId),
  };
}

export const tipsMetrics = sliceReducer(initialTipsMetrics, (on) => {
  on(FETCH_USER_TIPS_METRICS, (state, { opId }) => ({
    ...state,
    loading: true,
    confirmedMeanwhile: noteList(state.confirmedMeanwhile, opId),
  }));
  // Both calls read the notes as they stood before this answer, so noting the arrival cannot
  // affect what is kept from `state.metrics`.
  on(resolve(FETCH_USER_TIPS_METRICS), (state, { payload, opId }) => ({
    ...state,
    metrics: keepConfirmed(payload, state.metrics, state.confirmedMeanwhile, opId),
    loading: false,
    confirmedMeanwhile: noteArrival(state.confirmedMeanwhile, opId),
  }));
  on(reject(FETCH_USER_TIPS_METRICS), (state) => ({ ...state, loading: false }));
  on(ADD_USER_TIPS_METRIC_ACTION, (state, { action }) => ({
    ...state,
    actions: { ...state.actions, [action.tipsId]: [...(state.actions[action.tipsId] ?? []), action] },
  }));
  // `type` comes after the spread: the request that was confirmed decides it, whatever the sent
  // data says.
  on(resolve(ADD_MOOD_TO_TIPS), (state, { originalData }) =>
    confirmMood(state, { ...originalData, type: 'ADD_MOOD' }),
  );
  on(resolve(REMOVE_MOOD_TO_TIPS), (state, { originalData }) =>
    confirmMood(state, { ...originalData, type: 'REMOVE_MOOD' }),
  );
  // The notes speak of requests under way, and those do not outlive a restart.
  restoreSlice(on, 'tipsMetrics', initialTipsMetrics, { confirmedMeanwhile: undefined });
  resetWithOrganisation(on, initialTipsMetrics);
});
