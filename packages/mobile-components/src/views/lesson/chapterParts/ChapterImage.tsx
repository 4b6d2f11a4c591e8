/*
 * Chooses what stands for a chapter: a preview in the size that suits the screen, a drawn film
 * sign if there is no preview but there is a video, or else the default picture.
 */
import { getChapterPreview } from '@meridane/core/lessons/content/pictures';
import type { ChapterRecord } from '@meridane/core/lessons/records';
import { type StyleProp, StyleSheet, useWindowDimensions, View, type ViewStyle } from 'react-native';
import { Path, Rect, Svg } from 'react-native-svg';
import defaultPicture from '../../../assets/images/imagepardefault-lesson.jpg';
import { EMPTY_COLOR } from '../../../components/design/colors';
import { useDesign } from '../../../components/design/useDesign';
import { CachedImage } from '../../../components/pictures/CachedImage';

/**
 * Drawn on a grid of 250 and shown at 90, so a stroke of 12 comes out a little over 4 wide. The
 * frame is not filled, which lets the background show through.
 */
const VideoPlaceholderIcon = ({ fill }: { readonly fill: string }) => (
  <Svg viewBox="0 0 250 250" width={90} height={90}>
    <Rect x={20} y={48} width={210} height={154} rx={22} fill="none" stroke={fill} strokeWidth={12} />
    <Path d="M104 94l54 31-54 31z" fill={fill} stroke={fill} strokeWidth={10} strokeLinejoin="round" />
  </Svg>
);

interface ChapterImageProps {
  readonly chapter: ChapterRecord;
  readonly style?: StyleProp<ViewStyle>;
}

/** A chapter's picture; without one a sign for its film, or the picture for all. It fills its parent. */
export function ChapterImage({ chapter, style }: ChapterImageProps) {
  const { mainColor, mainColorText } = useDesign();
  const { width, scale } = useWindowDimensions();
  // Width times scale gives physical pixels: 360 at a scale of 1.5 is 540 and counts as small, 390
  // at 3 is 1170 and does not.
  const isSmall = width * scale < 600;
  const small = getChapterPreview(chapter, 'mobile');
  const url = isSmall ? small : getChapterPreview(chapter, 'site');
  // An empty video list counts as no video, and such a chapter gets the default picture.
  if (!url && chapter.video?.length) {
    return (
      <View style={[styles.picture, styles.film, { backgroundColor: mainColor }, style]}>
        <VideoPlaceholderIcon fill={mainColorText} />
      </View>
    );
  }
  // The mobile version serves as thumbnail only where the larger one is the main picture; on a
  // small screen it is already the url.
  return (
    <CachedImage
      url={url}
      thumbnailUrl={isSmall ? undefined : small}
      placeHolderImage={defaultPicture}
      style={[styles.picture, style]}
    />
  );
}

const styles = StyleSheet.create({
  picture: { flex: 1, borderRadius: 10, backgroundColor: EMPTY_COLOR },
  film: { alignItems: 'center', justifyContent: 'center' },
});
