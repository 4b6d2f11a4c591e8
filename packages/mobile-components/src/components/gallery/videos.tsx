/*
 * Exports two gallery families, one for text overlays on a picture and one for video players. The
 * overlay samples are generated from the list of layout models, so a model added there appears
 * here without a change. The player samples wrap the players in small components whose state makes
 * a change visible: a later end time, or a count of finished runs. Media addresses come from the
 * shared sample helper.
 */
import type { Design } from '@meridane/core/design/records';
import { getAllLayoutModels } from '@meridane/core/tips/film/overlays';
import type { LayoutModel, TipRecord } from '@meridane/core/tips/records';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { ActionButton } from '../buttons/ActionButton';
import { CachedImage } from '../pictures/CachedImage';
import { Text } from '../text/Text';
import { OVERLAY_MODELS_ICONS } from '../video/overlays/modelIcons';
import { OverlayView } from '../video/overlays/OverlayView';
import { TipsTimelinePlayer } from '../video/TipsTimelinePlayer';
import { VideoPlayer } from '../video/VideoPlayer';
import type { Family } from './family';
import { media } from './samples';

interface LayoutProps {
  readonly layoutModel: LayoutModel;
  readonly design: Design;
  /**
   * Decides at mount which text the overlay starts with, and on each render whether typing is
   * listened to.
   */
  readonly isEdited?: boolean;
}

/**
 * Keeps the text that the overlay shows. The setter is passed on only when `isEdited` is set;
 * otherwise the overlay gets no change handler and the text stays as it began.
 */
function Layout({ layoutModel, design, isEdited }: LayoutProps) {
  const [value, setValue] = useState(isEdited ? '' : 'Water from below, early in the morning');
  return (
    <View style={styles.square}>
      <CachedImage url={media('pictures/watering.png')} style={StyleSheet.absoluteFill} />
      <OverlayView
        overlay={{ cid: 'text', startPos: 0, endPos: 1000, content: { layoutModel, value } }}
        design={design}
        onEditTextChange={isEdited ? setValue : undefined}
      />
    </View>
  );
}

export const overlays: Family = {
  title: 'Overlays',
  // Makes one entry for each layout model, named after the model itself.
  controls: (design) =>
    Object.fromEntries(
      getAllLayoutModels().map((model) => {
        // Capitalised because JSX takes a lowercase name for a built-in element. Each model needs
        // its entry in the icon table, or rendering its picture fails.
        const Icon = OVERLAY_MODELS_ICONS[model];
        const states = {
          shown: <Layout layoutModel={model} design={design} />,
          'as an input': <Layout layoutModel={model} design={design} isEdited />,
          'its picture': <Icon fill={design.mainColor} fillSecondary={design.secondaryColor} />,
        };
        return [model, states];
      }),
    ),
};

/**
 * Plays from 5000 to 8000 at first, in milliseconds. A press adds 12000 to the end alone, giving
 * 20000, so the sample shows how the player takes a new end while its start and source stay the
 * same.
 */
function TrimmedPlayer() {
  const [endTime, setEndTime] = useState(8000);
  return (
    <View testID="trimmed" style={styles.player}>
      <VideoPlayer
        source={{ uri: media('films/round-the-shop.mp4') }}
        startTime={5000}
        endTime={endTime}
        videoRatio={1}
        resizeMode="cover"
        showScreenControls={false}
      />
      <ActionButton text="Twelve seconds more" onPress={() => setEndTime(endTime + 12_000)} />
    </View>
  );
}

/**
 * Three timeline entries of 2000 each, 6000 in all. The break starts and ends at 5000 in its
 * asset, so its length comes from `duration` alone. Laid end to end, the break fills 2000 to 4000,
 * the same span as the overlay. Each `assetId` must match the `cid` of an asset.
 */
const cutTip = (): TipRecord => ({
  cid: 'cut',
  notion: {
    video: [
      {
        videoMetaData: {
          assets: [
            { cid: 'box', url: media('films/lift-a-box.mp4') },
            { cid: 'rose', url: media('films/prune-a-rose.mp4') },
          ],
          timeline: [
            { cid: 'lifting', assetId: 'box', startPos: 3000, endPos: 5000, duration: 2000 },
            { cid: 'break', assetId: 'box', startPos: 5000, endPos: 5000, duration: 2000 },
            { cid: 'pruning', assetId: 'rose', startPos: 6000, endPos: 8000, duration: 2000 },
          ],
          overlays: [
            {
              cid: 'a',
              startPos: 2000,
              endPos: 4000,
              content: { layoutModel: 'full-shadow', value: 'Now outdoors' },
            },
          ],
        },
      },
    ],
  },
});

function CutTip({ design }: { readonly design: Design }) {
  // The function itself is passed, so React calls it once per mount. The tip stays the same object
  // when a finished run raises `ends` and renders this again.
  const [tip] = useState(cutTip);
  const [ends, setEnds] = useState(0);
  return (
    <View testID="timeline" style={styles.player}>
      <TipsTimelinePlayer tips={tip} design={design} onEnd={() => setEnds(ends + 1)} />
      <Text>{`Ends: ${ends}`}</Text>
    </View>
  );
}

export const videos: Family = {
  title: 'Videos',
  controls: (design) => ({
    VideoPlayer: { 'from second 5 to 8': <TrimmedPlayer /> },
    TipsTimelinePlayer: { 'two clips and a break': <CutTip design={design} /> },
  }),
};

const styles = StyleSheet.create({
  square: { width: 298, height: 298, overflow: 'hidden' },
  player: { width: 298, gap: 8 },
});
