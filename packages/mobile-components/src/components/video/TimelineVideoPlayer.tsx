/*
 * Adapts a page's video to the `Timeline` that `TimelinePlayer` works with, so the player needs to
 * know nothing of how lessons store their videos. The figures are read at once, and the lookups by
 * part or position stay functions for the player to call. A ratio that is missing or 0 becomes a
 * square.
 */
import {
  getTimeBeforeAssetAtPos,
  getVideoAssetFromTimelinePart,
  getVideoAssetIndexAtPos,
  getVideoAssetPositionAtPos,
  getVideoDuration,
  getVideoOverlays,
  getVideoRatio,
  getVideoTimeline,
} from '@meridane/core/lessons/content/video';
import type { PageVideo } from '@meridane/core/lessons/records';
import { StyleSheet } from 'react-native';
import { TimelinePlayer, type TimelinePlayerProps } from './timeline/TimelinePlayer';
import type { Timeline } from './timeline/timelinePlayback';

type MaybeVideo = PageVideo | null | undefined;

/**
 * Builds a new object with new functions on each call, so its identity changes with every render
 * of the player.
 */
const timelineOf = (video: MaybeVideo): Timeline => ({
  parts: getVideoTimeline(video) ?? [],
  total: getVideoDuration(video),
  overlays: getVideoOverlays(video),
  assetOf: (part) => getVideoAssetFromTimelinePart(video, part),
  indexAt: (position) => getVideoAssetIndexAtPos(video, position),
  timeBefore: (position) => getTimeBeforeAssetAtPos(video, position),
  assetPositionAt: (position) => getVideoAssetPositionAtPos(video, position),
});

/** A page's video that is made of parts. */
export const TimelineVideoPlayer = ({
  video,
  ...props
}: TimelinePlayerProps & { readonly video: MaybeVideo }) => (
  <TimelinePlayer
    {...props}
    timeline={timelineOf(video)}
    ratio={getVideoRatio(video) || 1}
    style={styles.centred}
  />
);

/**
 * Passed after the spread props, so it takes precedence over a `style` among them.
 */
const styles = StyleSheet.create({ centred: { alignItems: 'center', justifyContent: 'center' } });
