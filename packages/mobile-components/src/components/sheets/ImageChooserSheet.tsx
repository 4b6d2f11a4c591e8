import type { TranslationKey } from '@meridane/core/i18n/translate';
import {
  openCamera,
  openLibrary,
  type PickedPicture,
  type PictureOptions,
} from '@meridane/platform/imagePicker';
import { useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { RippleTouchable } from '../buttons/RippleTouchable';
import { TEXT_COLOR } from '../design/colors';
import { useTranslation } from '../i18n/useTranslation';
import type { IconComponent } from '../icons/iconProps';
import { GalleryIcon, PhotoIcon } from '../icons/icons';
import { Text } from '../text/Text';
import { BottomSheet } from './BottomSheet';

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

const ROW_HEIGHT = 45;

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
  return (
    <BottomSheet height={40 + ROW_HEIGHT * sources.length} onSwipeClose={onClose} onOverlayPress={onClose}>
      {sources.map(({ labelKey, Icon, iconSize, open }) => (
        <RippleTouchable key={labelKey} onPress={() => pick(open)} style={styles.row}>
          <View style={styles.icon}>
            <Icon fill={TEXT_COLOR} style={{ width: iconSize, height: iconSize }} />
          </View>
          <Text style={styles.label}>{t(labelKey)}</Text>
        </RippleTouchable>
      ))}
    </BottomSheet>
  );
}

const styles = StyleSheet.create({
  row: { height: ROW_HEIGHT, flexDirection: 'row', alignItems: 'center', paddingHorizontal: 20 },
  icon: { width: 35, alignItems: 'center' },
  label: { marginLeft: 12, fontSize: 16, color: TEXT_COLOR },
});
