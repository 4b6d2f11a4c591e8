import type { Thunk } from '@meridane/core/state/store';
import { getCurrentEditedTip } from '@meridane/core/tips/editList';
import { createNewTip, getTipsType } from '@meridane/core/tips/factories';
import { createLocalTip } from '@meridane/core/tips/localThunks';
import { getTipsTimeline } from '@meridane/core/tips/timeline';
import * as navigationService from './navigationService';
import type { TipsEditParams } from './routes';

/** What the editor says of a tip that does not exist yet. */
const NEW = 'new';

interface EditedTip {
  readonly tipsCid?: string;
}

interface Source extends EditedTip, Pick<TipsEditParams, 'sourcePage' | 'sourceUserGroupId'> {}

interface Marked extends EditedTip {
  /** Milliseconds of the tip's own time. */
  readonly markerPosition?: number;
}

const inEditor =
  (params: TipsEditParams, page: navigationService.Step): Thunk =>
  () =>
    navigationService.navigateDeep([{ routeName: 'TipsEdit', params }, page]);

/** Opens the recorder, which adds a clip at the marker. */
export const goToEditTipsAddTimeline = ({
  tipsCid = NEW,
  markerPosition,
  sourcePage,
  sourceUserGroupId,
}: Source & Marked = {}): Thunk =>
  inEditor(
    { tipsCid, tipsType: 'tips', sourcePage, sourceUserGroupId },
    { routeName: 'TipsEditAddTimeline', params: { markerPosition } },
  );

export const goToEditTipsEditTimeline = ({
  tipsCid = NEW,
  timelinePartId,
  sourcePage,
  sourceUserGroupId,
}: Source & { readonly timelinePartId: string }): Thunk =>
  inEditor(
    { tipsCid, tipsType: 'tips', sourcePage, sourceUserGroupId },
    { routeName: 'TipsEditTimeline', params: { timelinePartId } },
  );

export const goToEditTipsHome = ({ tipsCid = NEW, markerPosition }: Marked = {}): Thunk =>
  inEditor({ tipsCid, tipsType: 'tips' }, { routeName: 'TipsEditHome', params: { markerPosition } });

export const goToEditTipsQuizz = (tipsCid: string = NEW): Thunk =>
  inEditor({ tipsCid }, { routeName: 'TipsEditQuizz' });

export const goToEditTipsNotion = (tipsCid: string = NEW): Thunk =>
  inEditor({ tipsCid }, { routeName: 'TipsEditContent' });

export const goToEditTipsOverlay = ({
  tipsCid = NEW,
  overlayId = NEW,
  markerPosition,
}: Marked & { readonly overlayId?: string } = {}): Thunk =>
  inEditor({ tipsCid }, { routeName: 'TipsEditOverlay', params: { overlayId, markerPosition } });

export const goToEditTipsInsert = ({
  tipsCid = NEW,
  insertId = NEW,
  markerPosition,
}: Marked & { readonly insertId?: string } = {}): Thunk =>
  inEditor({ tipsCid }, { routeName: 'TipsEditInsert', params: { insertId, markerPosition } });

/** Opens the editor on a tip of the user, or on a new one of the type. A video tip without a clip opens the recorder. */
export const goToEditTips =
  ({
    tipsCid = NEW,
    tipsType,
    sourcePage,
    sourceUserGroupId,
  }: Source & Pick<TipsEditParams, 'tipsType'> = {}): Thunk =>
  (dispatch, getState) => {
    let tip = getCurrentEditedTip(getState(), tipsCid);
    if (!tip) {
      tip = createNewTip(tipsType, sourceUserGroupId ? [sourceUserGroupId] : []);
      dispatch(createLocalTip(tip));
    }
    const type = getTipsType(tip);
    const params = { tipsCid: tip.cid, tipsType: type, sourcePage, sourceUserGroupId };
    if (type === 'tips' && !getTipsTimeline(tip)?.length) dispatch(goToEditTipsAddTimeline(params));
    else if (type === 'information') dispatch(inEditor(params, { routeName: 'TipsEditInformation', params }));
    else dispatch(inEditor(params, { routeName: 'TipsEditHome', params }));
  };
