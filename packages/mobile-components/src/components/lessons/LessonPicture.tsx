import { getLessonImage, getLessonPicture } from '@meridane/core/lessons/content/pictures';
import type { JoinedLesson } from '@meridane/core/lessons/joinedLesson';
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import defaultLessonPicture from '../../assets/images/imagepardefault-lesson.jpg';
import { EMPTY_COLOR } from '../design/colors';
import { CachedImage, type CachedImageProps } from '../pictures/CachedImage';
import { useLessonChapters } from './useLessonChapters';

interface LessonPictureProps extends Pick<CachedImageProps, 'fallsBack'> {
  readonly lesson: Pick<JoinedLesson, '_id' | 'images' | 'chapters' | 'lessonActive'>;
  readonly style?: StyleProp<ViewStyle>;
}

/** The small picture of a lesson for cards and rows, or the one for all lessons without. */
export function LessonPicture({ lesson, fallsBack, style }: LessonPictureProps) {
  // The lists have chapters only of lessons that were begun.
  useLessonChapters(lesson, !!lesson.lessonActive && !getLessonImage(lesson, 'mobile'));
  return (
    <CachedImage
      url={getLessonPicture(lesson, 'mobile')}
      placeHolderImage={defaultLessonPicture}
      fallsBack={fallsBack}
      style={[styles.picture, style]}
    />
  );
}

const styles = StyleSheet.create({ picture: { backgroundColor: EMPTY_COLOR } });
