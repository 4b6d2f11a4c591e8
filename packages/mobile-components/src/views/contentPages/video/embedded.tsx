import { getEdition } from '@meridane/core/config/edition';
import { DESKTOP_AGENT } from '@meridane/core/lessons/content/notion';
import { isAndroid } from '@meridane/platform/device';
import { WebPage, type WebPageProps } from '@meridane/platform/webPage';
import { type Ref, useImperativeHandle, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { useNewWindow } from '../../../components/web/useNewWindow';
import { WebPageFailure } from '../../../components/web/WebPageFailure';
import { injectedCode, messageOf } from './vimeoMessages';

// The players of the two video platforms are pages of their own.

interface Size {
  readonly width: number;
  readonly height: number;
}

interface EmbeddedProps extends Size {
  readonly id: string;
  readonly autoplay: boolean;
}

function PlayerPage({ width, height, ...page }: Size & WebPageProps) {
  const openWindow = useNewWindow();
  const appId = getEdition().appId;
  return (
    <View style={{ width, height }}>
      {/* The platforms refuse to play for a page that doesn't say who has embedded it. */}
      <WebPage
        {...page}
        playsMedia
        onNewWindow={openWindow}
        referrer={appId && `https://${appId}`}
        renderFailure={(retry) => <WebPageFailure retry={retry} />}
        style={styles.page}
      />
    </View>
  );
}

export function YoutubeVideo({ id, autoplay, ...size }: EmbeddedProps) {
  const base = getEdition().youtubeEmbedUrl;
  const switches = isAndroid() ? 'showinfo=0' : 'fs=1&playsinline=1';
  const query = `controls=1&${switches}&rel=0&autoplay=${Number(autoplay)}`;
  return (
    !!base && (
      <PlayerPage
        {...size}
        address={`${base}/embed/${encodeURIComponent(id)}?${query}`}
        userAgent={isAndroid() ? DESKTOP_AGENT : undefined}
      />
    )
  );
}

export const VimeoVideo = ({ id, ...props }: EmbeddedProps) => <VimeoPlayer videoId={id} {...props} />;

type Handler = (data: unknown) => void;

export interface VimeoHandle {
  /** Listens to the page's messages of that name. */
  api(name: string, handler: Handler): void;
}

interface VimeoPlayerProps extends Omit<EmbeddedProps, 'id'>, Pick<WebPageProps, 'scalesPageToFit'> {
  readonly videoId: string;
  readonly onReady?: Handler;
  readonly onPlay?: Handler;
  readonly onPlayProgress?: Handler;
  readonly onPause?: Handler;
  readonly onFinish?: Handler;
  readonly ref?: Ref<VimeoHandle>;
}

export function VimeoPlayer({
  videoId,
  autoplay,
  width,
  height,
  scalesPageToFit,
  ref,
  ...on
}: VimeoPlayerProps) {
  const base = getEdition().vimeoPlayerUrl;
  /** Those added through the handle; nothing until the player is ready. */
  const added = useRef<Map<string, Handler>>(undefined);
  useImperativeHandle(ref, () => ({
    api(name, handler) {
      if (!added.current) throw new Error('You cannot use the `api` method until `onReady` has been called');
      added.current.set(name, handler);
    },
  }));

  const receive = (text: string) => {
    const message = messageOf(text);
    if (!message) return;
    const { name, data } = message;
    if (name === 'ready' && !added.current) added.current = new Map();
    const given = new Map([
      ['ready', on.onReady],
      ['play', on.onPlay],
      ['playProgress', on.onPlayProgress],
      ['pause', on.onPause],
      ['finish', on.onFinish],
    ]);
    (added.current?.get(name) ?? given.get(name))?.(data);
  };
  const query = `byline=0&title=0&portrait=0&playsinline=1&autoplay=${Number(autoplay)}`;
  return (
    !!base && (
      <PlayerPage
        {...{ width, height, scalesPageToFit }}
        address={`${base}/video/${encodeURIComponent(videoId)}?${query}`}
        userAgent={DESKTOP_AGENT}
        scrollEnabled={false}
        injectedScript={injectedCode}
        onMessage={receive}
      />
    )
  );
}

const styles = StyleSheet.create({ page: { backgroundColor: 'black' } });
