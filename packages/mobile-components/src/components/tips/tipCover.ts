import type { ShippedImage } from '@meridane/core/config/records';
import defaultLessonPicture from '../../assets/images/imagepardefault-lesson.jpg';

interface Cover {
  readonly url?: string;
  readonly placeHolderImage: ShippedImage;
}

/** What a card shows of a tip's cover: a file of the device it was made on is of no use elsewhere. */
export const tipCover = (url: string | null): Cover => ({
  ...(url?.startsWith('http') && { url }),
  placeHolderImage: defaultLessonPicture,
});
