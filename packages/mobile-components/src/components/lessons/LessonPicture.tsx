import { getLessonPicture } from '@meridane/core/lessons/content/pictures';
import type { LessonRecord } from '@meridane/core/lessons/records';
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import defaultLessonPicture from '../../assets/images/imagepardefault-lesson.jpg';
import { EMPTY_COLOR } from '../design/colors';
import { CachedImage } from '../pictures/CachedImage';

interface LessonPictureProps {
  readonly lesson: Pick<LessonRecord, 'images' | 'chapters'>;
  readonly style?: StyleProp<ViewStyle>;
}

/** The small picture of a lesson for cards and rows, or the one for all lessons without. */
export const LessonPicture = ({ lesson, style }: LessonPictureProps) => (
  <CachedImage
    url={getLessonPicture(lesson, 'mobile')}
    placeHolderImage={defaultLessonPicture}
    style={[styles.picture, style]}
  />
);

const styles = StyleSheet.create({ picture: { backgroundColor: EMPTY_COLOR } });
