import { entryOf } from '@meridane/core/common/unknown';
import type { Thunk } from '@meridane/core/state/store';
import { getCurrentEditedTip } from '@meridane/core/tips/editList';
import { createNewTip, getTipsType } from '@meridane/core/tips/factories';
import { getTipsTimeline } from '@meridane/core/tips/film/timeline';
import { createLocalTip } from '@meridane/core/tips/localThunks';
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

/** The list of the user's own tips, as the side menu opens it. */
const OWN_TIPS = 'TipsEditListMenu';

export const goToOwnTips = (): Thunk => () => navigationService.drawerNavigate(OWN_TIPS, { fromMenu: true });

/** Where an open editor came from lasts until it closes. */
const inEditor =
  (
    { sourcePage, sourceUserGroupId, ...tip }: TipsEditParams,
    ...pages: readonly navigationService.Step[]
  ): Thunk =>
  () => {
    const params = {
      ...tip,
      ...(sourcePage && { sourcePage }),
      ...(sourceUserGroupId && { sourceUserGroupId }),
      ...(navigationService.getDrawerCurrentPage()?.name === OWN_TIPS && { isFromMenu: true }),
    };
    navigationService.navigateDeep([{ routeName: 'TipsEdit', params }, ...pages]);
  };

/** Left under the steps, the recorder would come back in their place at the next clip. */
const STEPS = { routeName: 'TipsEditMain', insteadOf: 'TipsEditAddTimeline' } as const;

/** Back to where the recorder was opened: the editor's home, or the page from which a new tip was begun. */
export const leaveRecorder = (): Thunk => (dispatch) => {
  const editor = navigationService.getDrawerCurrentPage()?.state?.routes.at(-1);
  const isFirstPage = editor?.state?.routes.length === 1;
  if (isFirstPage && entryOf(editor?.params, 'isFromMenu')) dispatch(goToOwnTips());
  else navigationService.goBack();
};

/** Opens the recorder, which adds a clip at the marker. */
export const goToEditTipsAddTimeline = ({
  tipsCid = NEW,
  markerPosition,
  insteadOf,
  sourcePage,
  sourceUserGroupId,
}: Source & Marked & { readonly insteadOf?: string } = {}): Thunk =>
  inEditor(
    { tipsCid, tipsType: 'tips', sourcePage, sourceUserGroupId },
    { routeName: 'TipsEditAddTimeline', params: { markerPosition, insteadOf } },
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
  inEditor({ tipsCid, tipsType: 'tips' }, STEPS, { routeName: 'TipsEditHome', params: { markerPosition } });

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
    else dispatch(inEditor(params, STEPS, { routeName: 'TipsEditHome', params }));
  };
