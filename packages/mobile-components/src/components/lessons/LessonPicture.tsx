import { getLessonImage, getLessonPicture } from '@meridane/core/lessons/content/pictures';
import type { JoinedLesson } from '@meridane/core/lessons/joinedLesson';
import { useState } from 'react';
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import defaultLessonPicture from '../../assets/images/imagepardefault-lesson.jpg';
import { EMPTY_COLOR } from '../design/colors';
import { CachedImage } from '../pictures/CachedImage';
import { useLessonChapters } from './useLessonChapters';

interface LessonPictureProps {
  readonly lesson: Pick<JoinedLesson, '_id' | 'images' | 'chapters' | 'lessonActive'>;
  /** A picture that can't be loaded gives way to the default one, not to the sign of a missing network. */
  readonly fallsBack?: boolean;
  readonly style?: StyleProp<ViewStyle>;
}

/** The small picture of a lesson for cards and rows, or the one for all lessons without. */
export function LessonPicture({ lesson, fallsBack = false, style }: LessonPictureProps) {
  // The lists have chapters only of lessons that were begun.
  useLessonChapters(lesson, !!lesson.lessonActive && !getLessonImage(lesson, 'mobile'));
  const url = getLessonPicture(lesson, 'mobile');
  const [failedUrl, setFailedUrl] = useState<typeof url>();
  return (
    <CachedImage
      url={url === failedUrl ? undefined : url}
      placeHolderImage={defaultLessonPicture}
      onError={fallsBack ? () => setFailedUrl(url) : undefined}
      style={[styles.picture, style]}
    />
  );
}

const styles = StyleSheet.create({ picture: { backgroundColor: EMPTY_COLOR } });
