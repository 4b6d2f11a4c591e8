import { concat, concatMap, defer, EMPTY, map, type Observable, of } from 'rxjs';
import type { RootState } from '../../state/rootState';
import type { Thunk } from '../../state/store';
import { getCurrentEditedTip } from '../editList';
import { isDraftTips } from '../edits';
import { getTipsType } from '../factories';
import { allTipsAssetsHaveFrames, getTipAssets } from '../film/assets';
import {
  allTimelinePartsOfTipsHaveColors,
  getTipsWithAssociatedColorInTimeline,
} from '../film/timelineEdits';
import { updateLocalTip } from '../localThunks';
import type { TipRecord } from '../records';
import { downloadTipsAssetsToLocal } from './downloads';
import { checkIfAllTipsAssetsAreLocal } from './files';
import { generateTipsAssetsVideoFrames } from './pictures';

// A video tip that comes from the server can be cut once its clips and their pictures are on this device.

const isVideoWithoutDraft = (tip: TipRecord): boolean => getTipsType(tip) === 'tips' && !isDraftTips(tip);

/** Its files have to be looked at before it is shown. */
export const needsPreparation = (tip: TipRecord): boolean =>
  isVideoWithoutDraft(tip) && getTipAssets(tip).length > 0;

const isFramed = ({ memberTips }: RootState, tip: TipRecord) =>
  allTipsAssetsHaveFrames(tip, memberTips.frames);

/** Emits the progress: up to 50 for the downloads, the rest for the pictures. Nothing when all is there. */
export const prepareTipForEdition =
  (tip: TipRecord): Thunk<Observable<number>> =>
  (dispatch, getState) => {
    if (isVideoWithoutDraft(tip) && !allTimelinePartsOfTipsHaveColors(tip)) {
      dispatch(updateLocalTip(getTipsWithAssociatedColorInTimeline(tip)));
    }
    if (!needsPreparation(tip)) return EMPTY;

    const downloads = dispatch(downloadTipsAssetsToLocal(tip)).pipe(map((done) => done / 2));
    // By then the tip holds the paths of its clips.
    const pictures = defer(() =>
      dispatch(generateTipsAssetsVideoFrames(getCurrentEditedTip(getState(), tip.cid))),
    ).pipe(map((done) => 50 + done / 2));
    return checkIfAllTipsAssetsAreLocal(tip).pipe(
      concatMap((areLocal) => {
        if (!areLocal) return concat(of(0), downloads, pictures);
        return isFramed(getState(), tip) ? EMPTY : concat(of(50), pictures);
      }),
    );
  };
