import type { PickedPicture } from '@meridane/platform/imagePicker';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { ActionButton } from '../../../components/buttons/ActionButton';
import { RoundIconButton } from '../../../components/buttons/RoundIconButton';
import { RatioBox } from '../../../components/cards/RatioBox';
import { EMPTY_COLOR } from '../../../components/design/colors';
import { useDesign } from '../../../components/design/useDesign';
import { ELEVATION_STYLES } from '../../../components/elevation/elevation';
import { useTranslation } from '../../../components/i18n/useTranslation';
import { EditIcon, TrashIcon } from '../../../components/icons/icons';
import { CachedImage } from '../../../components/pictures/CachedImage';
import { useLostPicture } from '../../../components/pictures/useLostPicture';
import { ImageChooserSheet } from '../../../components/sheets/ImageChooserSheet';

interface ImageChooserProps {
  readonly imageUrl: string | null;
  /** The size to which a picture is cut, in pixels. */
  readonly imageWidth: number;
  readonly imageHeight: number;
  /** An id of what it belongs to. */
  readonly purpose: string;
  /** With nothing when the picture is removed. */
  readonly onImageChange: (picture?: PickedPicture) => void;
}

export function ImageChooser({
  imageUrl,
  imageWidth,
  imageHeight,
  purpose,
  onImageChange,
}: ImageChooserProps) {
  const t = useTranslation();
  const { mainColor, mainColorText } = useDesign();
  const [isChoosing, setChoosing] = useState(false);
  const options = { width: imageWidth, height: imageHeight, cropping: true, purpose };
  useLostPicture(options, onImageChange);
  const open = () => setChoosing(true);
  return (
    <RatioBox ratio={imageWidth / imageHeight} style={styles.box}>
      {imageUrl ? (
        <>
          <CachedImage url={imageUrl} style={styles.picture} />
          <View style={styles.buttons}>
            <RoundIconButton
              small
              Icon={EditIcon}
              accessibilityLabel={t('global-user:imageChooser.replace')}
              btnColor="#F5A623"
              iconColor="white"
              onPress={open}
            />
            <RoundIconButton
              small
              Icon={TrashIcon}
              accessibilityLabel={t('global-user:delete')}
              btnColor="#F67280"
              iconColor="white"
              onPress={() => onImageChange()}
            />
          </View>
        </>
      ) : (
        <ActionButton
          text={t('global-user:imageChooser.add')}
          bgColor={mainColor}
          textColor={mainColorText}
          onPress={open}
        />
      )}
      {isChoosing && (
        <ImageChooserSheet
          pictureOptions={options}
          onChoose={onImageChange}
          onClose={() => setChoosing(false)}
        />
      )}
    </RatioBox>
  );
}

const styles = StyleSheet.create({
  box: {
    alignItems: 'center',
    justifyContent: 'center',
    marginBottom: 20,
    borderRadius: 8,
    backgroundColor: EMPTY_COLOR,
    ...ELEVATION_STYLES.lvl2,
  },
  picture: { ...StyleSheet.absoluteFill, borderRadius: 8 },
  buttons: { alignSelf: 'flex-end', gap: 12, marginRight: 12 },
});
