import { type VideoPlayer, VideoView } from 'expo-video';
import { useEffect, useImperativeHandle, useLayoutEffect, useRef, useState } from 'react';
import { StyleSheet } from 'react-native';
import { useLoadable } from '../fileAddress/useLoadable';
import { useSteadyHandler } from '../steadyHandler';
import { followPlayer, type Playback } from './playback';
import { createPlayer, releasePlayer, startPlayer } from './player';
import type { VideoEvents, VideoHandle, VideoProps } from './types';

export type { VideoEvents, VideoHandle, VideoProps };

/** Shows a film, without any controls. It fills its parent unless its style says otherwise. */
export function Video({ source: { uri }, ...props }: VideoProps) {
  const address = useLoadable<string>(uri.startsWith('/') ? `file://${uri}` : uri, () =>
    props.onError?.(new Error('The file of the video is missing')),
  );
  const loadStarts = useSteadyHandler((isNetwork: boolean) => props.onLoadStart?.({ isNetwork }));
  useEffect(() => loadStarts(uri.startsWith('http')), [uri, loadStarts]);
  return !!address && <PlayedAddress key={address} {...props} address={address} />;
}

function PlayedAddress({
  address,
  paused = false,
  muted = false,
  resizeMode = 'contain',
  progressUpdateInterval = 250,
  style,
  ref,
  ...events
}: Omit<VideoProps, 'source'> & { readonly address: string }) {
  const [opened, setOpened] = useState<{ readonly player: VideoPlayer; readonly playback: Playback }>();
  /** Kept beyond the view's end, when it has to be released. */
  const element = useRef<unknown>(null);
  const latestEvents = useSteadyHandler(() => events);

  // In layout effects, so that a browser's element has its listeners before it can tell anything.
  useLayoutEffect(() => {
    const player = createPlayer(address);
    const playback = followPlayer(
      player,
      () => startPlayer(player, element.current),
      () => latestEvents(),
    );
    setOpened({ player, playback });
    return () => {
      playback.close();
      releasePlayer(player, element.current);
    };
  }, [address, latestEvents]);
  useLayoutEffect(
    () => opened?.playback.set({ paused, muted, progressUpdateInterval }),
    [opened, paused, muted, progressUpdateInterval],
  );
  useImperativeHandle(ref, () => ({ seek: (seconds) => opened?.playback.seek(seconds) }), [opened]);

  const keepElement = (view: VideoView | null) => {
    if (view) element.current = view.nativeRef.current;
  };
  return (
    opened && (
      <VideoView
        ref={keepElement}
        player={opened.player}
        contentFit={resizeMode}
        nativeControls={false}
        playsInline
        allowsVideoFrameAnalysis={false}
        // Android's other surface can't be clipped, faded or turned.
        surfaceType="textureView"
        style={[styles.video, style]}
      />
    )
  );
}

const styles = StyleSheet.create({
  video: { position: 'absolute', top: 0, left: 0, width: '100%', height: '100%' },
});
