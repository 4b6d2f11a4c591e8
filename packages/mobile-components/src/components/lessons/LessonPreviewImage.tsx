import { getLessonPicture } from '@meridane/core/lessons/content/pictures';
import type { LessonRecord } from '@meridane/core/lessons/records';
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import defaultLessonPicture from '../../assets/images/imagepardefault-lesson.jpg';
import { CachedImage } from '../pictures/CachedImage';

interface LessonPreviewImageProps {
  readonly lesson: Pick<LessonRecord, 'images' | 'chapters'> | null | undefined;
  readonly style?: StyleProp<ViewStyle>;
}

/** The large picture of a lesson, over its small one until it is there; or the one for all lessons without. */
export const LessonPreviewImage = ({ lesson, style }: LessonPreviewImageProps) => (
  <CachedImage
    url={getLessonPicture(lesson, 'site')}
    thumbnailUrl={getLessonPicture(lesson, 'mobile')}
    placeHolderImage={defaultLessonPicture}
    style={[styles.picture, style]}
  />
);

const styles = StyleSheet.create({ picture: { flexGrow: 1, borderRadius: 10, backgroundColor: 'white' } });
