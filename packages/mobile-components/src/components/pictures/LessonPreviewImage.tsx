import type { ImageType } from '@meridane/core/lang/records';
import { getChapterIcon, getLessonImage } from '@meridane/core/lessons/pictures';
import type { LessonRecord } from '@meridane/core/lessons/records';
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import defaultLessonPicture from '../../assets/images/imagepardefault-lesson.jpg';
import { CachedImage } from './CachedImage';

interface LessonPreviewImageProps {
  readonly lesson: Pick<LessonRecord, 'images' | 'chapters'> | null | undefined;
  readonly style?: StyleProp<ViewStyle>;
}

/** A lesson's picture, else that of its first chapter, else the one for all lessons without. */
export function LessonPreviewImage({ lesson, style }: LessonPreviewImageProps) {
  const picture = (type: ImageType) => getLessonImage(lesson, type) || getChapterIcon(lesson, 0, type);
  return (
    <CachedImage
      url={picture('site')}
      thumbnailUrl={picture('mobile')}
      placeHolderImage={defaultLessonPicture}
      style={[styles.picture, style]}
    />
  );
}

const styles = StyleSheet.create({ picture: { flexGrow: 1, borderRadius: 10, backgroundColor: 'white' } });
