import type { TranslationKey } from '@meridane/core/i18n/translate';
import {
  openCamera,
  openLibrary,
  type PickedPicture,
  type PictureOptions,
} from '@meridane/platform/imagePicker';
import { useRef } from 'react';
import { useTranslation } from '../i18n/useTranslation';
import type { IconComponent } from '../icons/iconProps';
import { GalleryIcon, PhotoIcon } from '../icons/icons';
import { MenuSheet } from './MenuSheet';

interface ImageChooserSheetProps {
  readonly pictureOptions?: PictureOptions;
  readonly disableCamera?: boolean;
  readonly disableLibrary?: boolean;
  readonly onChoose: (picture: PickedPicture) => void;
  readonly onClose: () => void;
}

interface Source {
  readonly labelKey: TranslationKey;
  readonly Icon: IconComponent;
  readonly iconSize: number;
  readonly open: typeof openLibrary;
}

const LIBRARY: Source = {
  labelKey: 'global-user:imageChooser.library',
  Icon: GalleryIcon,
  iconSize: 22,
  open: openLibrary,
};
const CAMERA: Source = {
  labelKey: 'global-user:imageChooser.camera',
  Icon: PhotoIcon,
  iconSize: 32,
  open: openCamera,
};

/** Offers the picture library and the camera. It stays open until a picture is chosen or the user leaves it. */
export function ImageChooserSheet({
  pictureOptions,
  disableCamera = false,
  disableLibrary = false,
  onChoose,
  onClose,
}: ImageChooserSheetProps) {
  const t = useTranslation();
  const isPicking = useRef(false);
  const sources = [...(disableLibrary ? [] : [LIBRARY]), ...(disableCamera ? [] : [CAMERA])];
  if (!pictureOptions || sources.length === 0) return null;

  const pick = async (open: Source['open']) => {
    if (isPicking.current) return;
    isPicking.current = true;
    const picture = await open(pictureOptions);
    isPicking.current = false;
    if (!picture) return;
    onChoose(picture);
    onClose();
  };
  const rows = sources.map(({ labelKey, open, ...icon }) => ({
    ...icon,
    label: t(labelKey),
    onPress: () => pick(open),
  }));
  return <MenuSheet rows={rows} onClose={onClose} />;
}
