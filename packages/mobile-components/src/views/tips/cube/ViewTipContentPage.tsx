/*
 * Shows the content page of a tip in the cube. An information tip becomes a scrolling article with
 * cover, title and rendered markdown; any other type becomes a film with its title and text. The
 * two are separate components, each with its own hooks, and the film alone reacts to being turned
 * out of view.
 */
import { alpha } from '@meridane/core/design/colors';
import { getTipContent, getTipCoverImageUrl, getTipTitle, getTipType } from '@meridane/core/tips/display';
import { TIPS_TYPE } from '@meridane/core/tips/records';
import { memo, useEffect, useRef, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { RatioBox } from '../../../components/cards/RatioBox';
import { ReadingScroller } from '../../../components/layout/ReadingScroller';
import { useLowScreen } from '../../../components/layout/useLowScreen';
import { MDRender } from '../../../components/markdown/MDRender';
import { Text } from '../../../components/text/Text';
import { NewsCoverImage } from '../../../components/tips/NewsCoverImage';
import { TitleBand } from '../../contentPages/NotionTitle';
import { DARK_GROUND } from '../viewer/look';
import { TipVideo, type TipVideoProps } from '../viewer/TipVideo';
import type { TipVideoHandle } from '../viewer/TipVideoPlayer';

interface ViewTipContentPageProps extends TipVideoProps {
  /**
   * Read by the film only; the article gets just `tip` and `design`.
   */
  readonly isVisible: boolean;
}

/**
 * `memo` compares props shallowly, so a render of the parent is skipped only while every prop,
 * objects and handlers included, keeps its reference.
 */
export const ViewTipContentPage = memo(function ViewTipContentPage(props: ViewTipContentPageProps) {
  return getTipType(props.tip) === TIPS_TYPE.INFORMATION ? (
    <ViewTipInformationContent tip={props.tip} design={props.design} />
  ) : (
    <ViewTipVideoContent {...props} />
  );
});

function ViewTipInformationContent({ tip, design }: Pick<TipVideoProps, 'tip' | 'design'>) {
  const title = getTipTitle(tip);
  const isLow = useLowScreen();
  return (
    <ReadingScroller style={styles.article}>
      <RatioBox ratio={isLow ? 5 : 2} style={{ backgroundColor: alpha(design.mainColor, 0.15) }}>
        <NewsCoverImage imageUrl={getTipCoverImageUrl(tip)} style={StyleSheet.absoluteFill} />
      </RatioBox>
      {!!title && <TitleBand title={title} color={design.mainColor} />}
      <View style={styles.articleText}>
        <MDRender design={design} text={getTipContent(tip)} isActive />
      </View>
    </ReadingScroller>
  );
}

/**
 * `isVisible` is split off here so that the rest can be spread onto `TipVideo` as its own props.
 */
function ViewTipVideoContent({ isVisible, ...video }: ViewTipContentPageProps) {
  const player = useRef<TipVideoHandle>(null);
  // The cube keeps its pages mounted, so turning away does not unmount the player and it has to be
  // stopped by hand. The effect also runs on mount, where the optional call covers a ref that is
  // not set. Coming back into view starts nothing.
  useEffect(() => {
    if (!isVisible) player.current?.stopVideo();
  }, [isVisible]);
  // Title and text are tested with `!!` below, which turns an empty string into false: React
  // Native does not accept a bare string outside a `Text`.
  const title = getTipTitle(video.tip);
  const content = getTipContent(video.tip);
  const isLow = useLowScreen();
  // Stays 0 until the first layout reports the real height, and matters only on a low screen. On a
  // page of 800 by 360 the film becomes 360 wide, and the texts beside it share out the remaining
  // 440.
  const [height, setHeight] = useState(0);
  return (
    <ScrollView
      bounces={false}
      onLayout={({ nativeEvent: { layout } }) => setHeight(layout.height)}
      style={styles.film}
      contentContainerStyle={[styles.centred, isLow && styles.lying]}
    >
      {/* The film is square: on a phone on its side it is as high as the page, with its texts beside it. */}
      <View style={isLow && { width: height }}>
        <TipVideo {...video} ref={player} />
      </View>
      <View style={[styles.texts, isLow && styles.beside]}>
        {!!title && (
          <Text accessibilityRole="header" style={styles.title}>
            {title}
          </Text>
        )}
        {!!content && <Text style={styles.content}>{content}</Text>}
      </View>
    </ScrollView>
  );
}

/**
 * `centred` grows to at least the height of the scroll view, which centres short content yet lets
 * longer content scroll.
 */
const styles = StyleSheet.create({
  article: { flex: 1, backgroundColor: 'white' },
  articleText: { padding: 15 },
  film: { flex: 1, backgroundColor: DARK_GROUND },
  centred: { flexGrow: 1, justifyContent: 'center' },
  lying: { flexDirection: 'row', alignItems: 'center' },
  beside: { flex: 1 },
  texts: { gap: 8, padding: 20 },
  title: { fontSize: 20, fontWeight: 'bold', color: 'white' },
  content: { fontSize: 15, lineHeight: 21, color: 'white' },
});
