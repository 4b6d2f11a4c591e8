/*
 * Picks the best picture at hand for a lesson: its own in either size, then whatever ChapterImage
 * finds for the first chapter, then the default picture.
 */
import { getLessonImage } from '@meridane/core/lessons/content/pictures';
import type { ChapterRecord, LessonRecord } from '@meridane/core/lessons/records';
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import defaultPicture from '../../../assets/images/imagepardefault-lesson.jpg';
import { EMPTY_COLOR } from '../../../components/design/colors';
import { CachedImage } from '../../../components/pictures/CachedImage';
import { ChapterImage } from '../chapterParts/ChapterImage';

interface LessonImageProps extends Pick<LessonRecord, 'images'> {
  readonly firstChapter: ChapterRecord | undefined;
  readonly style?: StyleProp<ViewStyle>;
}

/** A lesson's picture, else that of its first chapter. It fills its parent. */
export function LessonImage({ images, firstChapter, style }: LessonImageProps) {
  const site = getLessonImage({ images }, 'site');
  const mobile = getLessonImage({ images }, 'mobile');
  // Either size of the lesson's own picture is enough to keep the chapter's out. Without a first
  // chapter the code goes on with no url at all, and the default picture is what remains.
  if (!site && !mobile && firstChapter) return <ChapterImage chapter={firstChapter} style={style} />;
  // The site version is preferred, with the mobile one as its thumbnail; if only the mobile one
  // exists, it fills both places.
  return (
    <CachedImage
      url={site ?? mobile}
      thumbnailUrl={mobile}
      placeHolderImage={defaultPicture}
      style={[styles.picture, style]}
    />
  );
}

const styles = StyleSheet.create({ picture: { flex: 1, borderRadius: 10, backgroundColor: EMPTY_COLOR } });
