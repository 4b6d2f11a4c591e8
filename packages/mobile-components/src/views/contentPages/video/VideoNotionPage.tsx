import { getVideoAutoplaySetting } from '@meridane/core/design/switches';
import {
  getNotionContent,
  getNotionFirstVideo,
  getNotionVimeoVideoId,
  getNotionYoutubeVideoId,
} from '@meridane/core/lessons/content/notion';
import { getVideoRatio, getVideoUrl } from '@meridane/core/lessons/content/video';
import { ScrollView, StyleSheet, View } from 'react-native';
import { RatioBox } from '../../../components/cards/RatioBox';
import { useMeasuredWidth } from '../../../components/layout/useMeasuredWidth';
import { MDRender } from '../../../components/markdown/MDRender';
import { useAppSelector } from '../../../components/state/hooks';
import { DEFAULT_VIDEO_RATIO } from '../../../components/video/constants';
import { NotionTitle } from '../NotionTitle';
import type { PageProps } from '../pageProps';
import { VimeoVideo, YoutubeVideo } from './embedded';
import { NotionVideoPlayer } from './NotionVideoPlayer';

type Props = Pick<PageProps, 'notion' | 'design' | 'isActive'>;

const MAX_HEIGHT = 440;

/** A title, a video and a text. Only the page in view has a player. */
export function VideoNotionPage({ notion, design, isActive }: Props) {
  const isFullScreen = useAppSelector(({ appContextNatif }) => isActive && !!appContextNatif.fullScreenOpen);
  const isEmbedded = !!(getNotionYoutubeVideoId(notion) || getNotionVimeoVideoId(notion));
  return (
    <ScrollView
      scrollEnabled={!isFullScreen}
      style={[styles.page, isFullScreen && styles.dark]}
      contentContainerStyle={isFullScreen && styles.whole}
    >
      {!isFullScreen && <NotionTitle notion={notion} design={design} />}
      {isEmbedded ? (
        <EmbeddedBox notion={notion} isActive={isActive} />
      ) : (
        <FileBox {...{ notion, design, isActive, isFullScreen }} />
      )}
      {!isFullScreen && (
        <View style={styles.text}>
          <MDRender design={design} text={getNotionContent(notion)} isActive={isActive} />
        </View>
      )}
    </ScrollView>
  );
}

function EmbeddedBox({ notion, isActive }: Omit<Props, 'design'>) {
  const autoplay = useAppSelector(getVideoAutoplaySetting);
  const [width, measure] = useMeasuredWidth();
  const [youtubeId, vimeoId] = [getNotionYoutubeVideoId(notion), getNotionVimeoVideoId(notion)];
  const player = { width, height: (width * 9) / 16, autoplay };
  const plays = isActive && width > 0;
  return (
    <RatioBox
      ratio={getVideoRatio(getNotionFirstVideo(notion)) || DEFAULT_VIDEO_RATIO}
      onLayout={measure}
      // Room for all its players, which would else lie over the title and the text.
      style={[styles.box, { minHeight: player.height * (youtubeId && vimeoId ? 2 : 1) }]}
    >
      {plays && !!youtubeId && <YoutubeVideo id={youtubeId} {...player} />}
      {plays && !!vimeoId && <VimeoVideo id={vimeoId} {...player} />}
    </RatioBox>
  );
}

/** Has its size without a player too, so that nothing jumps when the page comes into view. */
function FileBox({ notion, design, isActive, isFullScreen }: Props & { readonly isFullScreen: boolean }) {
  const autoplay = useAppSelector(getVideoAutoplaySetting);
  const token = useAppSelector(({ userProfile }) => userProfile.token);
  const video = getNotionFirstVideo(notion);
  const isFile = !!getVideoUrl(video);
  const ratio = getVideoRatio(video) || (isFile ? DEFAULT_VIDEO_RATIO : 1);
  // Parts fill their box, and would be cut in one of another shape.
  const limits = isFile ? styles.limited : { maxWidth: MAX_HEIGHT * ratio };
  return (
    <View style={[styles.box, isFullScreen && styles.whole]}>
      {isActive ? (
        <NotionVideoPlayer {...{ video, token, design, autoplay }} style={!isFullScreen && limits} />
      ) : (
        <RatioBox ratio={ratio} style={[styles.box, styles.limited]} />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, width: '100%' },
  dark: { backgroundColor: 'black' },
  whole: { height: '100%', justifyContent: 'center' },
  box: {
    width: '100%',
    minHeight: 120,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'black',
  },
  limited: { maxHeight: MAX_HEIGHT },
  text: { padding: 15 },
});
