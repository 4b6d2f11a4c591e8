import { concat, concatMap, defer, map, type Observable, of, tap } from 'rxjs';
import { getFilePathWithPrefixAndroid } from '../../offline/filePaths';
import type { Thunk } from '../../state/store';
import { getCurrentEditedTip } from '../editList';
import { withVideoCover } from '../edits';
import { createOneTimelinePartPerAsset } from '../factories';
import { addTimelineAndAssetsToTips } from '../localThunks';
import type { TipAsset } from '../records';
import { createLocalAssetsFromMultipleVideoData, type RecordedClip } from './files';
import { generateMultipleAssetVideoFrames, generateTipsCoverImageFromTimelineAndAssets } from './pictures';

const addAssets =
  (tipCid: string, assets: readonly TipAsset[], pos: number): Thunk<Observable<number>> =>
  (dispatch, getState) => {
    const timeline = createOneTimelinePartPerAsset(assets);
    const add = (cover: string) => {
      const tip = getCurrentEditedTip(getState(), tipCid);
      if (!tip) return;
      const tips = withVideoCover({ ...tip, status: 'draft' }, getFilePathWithPrefixAndroid(cover));
      dispatch(addTimelineAndAssetsToTips({ tips, timeline, assets, pos }));
    };
    const framed = dispatch(generateTipsCoverImageFromTimelineAndAssets(timeline, assets)).pipe(
      concatMap((cover) => {
        if (!cover) throw new Error('No cover could be made');
        return concat(of(0), dispatch(generateMultipleAssetVideoFrames(assets))).pipe(
          tap({ complete: () => add(cover) }),
        );
      }),
      map((done) => 50 + done / 2),
    );
    return concat(of(40), framed);
  };

/**
 * Makes recorded clips parts of a tip, at a position of its timeline, and the tip a draft; emits the progress. The tip
 * changes only when all else has succeeded, so that a failure can be followed by another try with the same clips.
 */
export const addRecordedClips =
  (tipCid: string, clips: readonly RecordedClip[], pos: number): Thunk<Observable<number>> =>
  (dispatch) =>
    defer(() => createLocalAssetsFromMultipleVideoData(clips)).pipe(
      concatMap((assets) => dispatch(addAssets(tipCid, assets, pos))),
    );
