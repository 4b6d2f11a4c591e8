import { findLocalFile, getFilePathWithPrefix, moveFileToFileDir } from '@meridane/core/offline/filePaths';
import { getTipCoverImageUrl } from '@meridane/core/tips/display';
import { withNotion } from '@meridane/core/tips/edits';
import { createTipIconList } from '@meridane/core/tips/factories';
import type { PickedPicture } from '@meridane/platform/imagePicker';
import { useEffect, useState } from 'react';
import { catchError, of } from 'rxjs';
import { useChangeTip, useEditedTip } from '../editedTip';
import { ImageChooser } from './ImageChooser';

/** The file on this device for as long as there is one, else its address on the server. */
function useShownAddress(own: string | null, remote: string | null): string | null {
  const [found, setFound] = useState<{ readonly own: string; readonly path?: string }>();
  useEffect(() => {
    if (own && own !== remote) void findLocalFile(own).then((path) => setFound({ own, path }));
  }, [own, remote]);
  if (!own || own === remote) return remote;
  const path = found?.own === own ? found.path : own;
  return path ? getFilePathWithPrefix(path) : (remote ?? getFilePathWithPrefix(own));
}

/** The picture of an information tip. Storing it is what sets its upload going. */
export function CoverChooser() {
  const tip = useEditedTip();
  const changeTip = useChangeTip();
  const address = useShownAddress(
    getTipCoverImageUrl(tip, 'original'),
    getTipCoverImageUrl(tip, 'original', true),
  );

  const store = (localUrl?: string) =>
    changeTip((stored) =>
      withNotion(stored, { icons: localUrl ? createTipIconList({ localUrl }) : undefined }),
    );
  const change = (picture?: PickedPicture) => {
    if (!picture) return store();
    // A draft may wait for weeks, and the system clears away the place where pictures are picked to.
    moveFileToFileDir(picture.path)
      .pipe(catchError(() => of(picture.path)))
      .subscribe(store);
  };
  return (
    <ImageChooser
      imageUrl={address}
      imageWidth={1600}
      imageHeight={800}
      purpose={tip.cid}
      onImageChange={change}
    />
  );
}
