import { findLostPicture, type PickedPicture, type PictureOptions } from '@meridane/platform/imagePicker';
import { useSteadyHandler } from '@meridane/platform/steadyHandler';
import { useEffect } from 'react';

/** Hands a form the picture that was chosen for it when the phone ended the app. */
export function useLostPicture(options: PictureOptions, onFound: (picture: PickedPicture) => void): void {
  const look = useSteadyHandler(async () => {
    const picture = await findLostPicture(options);
    if (picture) onFound(picture);
  });
  useEffect(() => {
    look().catch((error) => console.warn('No picture could be taken over', error));
  }, [look]);
}
