/*
 * Describes the requests about tips, their ratings and the active tips; each function only builds
 * a description through `endpoint`. `{user}` has no dollar sign, so it reaches `path` as literal
 * text, unlike the ids that are filled in.
 */
import { endpoint, path } from '../requests/endpoint';
import type { ById } from '../state/status';
import type { ActiveTipsRecord, TipMoods, TipRecord, TipsMetricAction } from './records';

export const fetchTipsUrl = () => endpoint<readonly TipRecord[]>('GET', path`{user}/tips`);

export const fetchSingleTipUrl = (tipId: string) => endpoint<TipRecord>('GET', path`{user}/tips/${tipId}`);

export const fetchUserTipsMetricsUrl = () => endpoint<ById<TipMoods>>('GET', path`{user}/tips/metrics`);

export const rateTipsUrl = ({ tipsId, moodType }: TipsMetricAction) =>
  endpoint('POST', path`{user}/tips/${tipsId}/rate`, { json: { moodType } });

/**
 * Same path as for rating; the mood travels in the query here, not in a JSON body.
 */
export const removeTipsUrl = ({ tipsId, moodType }: TipsMetricAction) =>
  endpoint('DELETE', path`{user}/tips/${tipsId}/rate`, { query: { moodType } });

export const fetchTipsActiveUrl = () =>
  endpoint<readonly ActiveTipsRecord[]>('GET', path`{user}/active-tips`);

/** Creates the record or updates it: the device names it. */
export const createActiveTipsUrl = (record: ActiveTipsRecord) =>
  endpoint<ActiveTipsRecord>('POST', path`{user}/active-tips/${record.clientId}`, { json: record });
