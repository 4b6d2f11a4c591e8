/*
 * Shows the profile picture and, where it may be changed, makes it the button that opens the image
 * chooser. A new picture reaches the parent through one function, whether it comes from the
 * chooser sheet or from useLostPicture. Uploading and removing are the parent's work: here a
 * spinner lies over the picture while isUploading is true, and a press on the bin is only passed
 * on.
 */
import { alpha } from '@meridane/core/design/colors';
import { getUserProfilePicture } from '@meridane/core/users/pictures';
import type { UserProfileRecord } from '@meridane/core/users/profile';
import type { PickedPicture } from '@meridane/platform/imagePicker';
import { useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { UserProfilePicture } from '../../../components/avatars/UserProfilePicture';
import { OpacityTouchable } from '../../../components/buttons/OpacityTouchable';
import { RoundIconButton } from '../../../components/buttons/RoundIconButton';
import { colors, MUTED_TEXT_COLOR } from '../../../components/design/colors';
import { useTranslation } from '../../../components/i18n/useTranslation';
import { TrashIcon } from '../../../components/icons/icons';
import { useLostPicture } from '../../../components/pictures/useLostPicture';
import { LoadingSpinner } from '../../../components/progress/LoadingSpinner';
import { ImageChooserSheet } from '../../../components/sheets/ImageChooserSheet';
import { Text } from '../../../components/text/Text';

interface ProfilePictureEditorProps {
  /**
   * The parent passes the record with its unsaved edits laid over it, so picture and bin follow
   * what the user has just done.
   */
  readonly profile: UserProfileRecord;
  readonly disabled: boolean;
  readonly isUploading: boolean;
  /** Gets where the chosen picture lies on the device. */
  readonly onChangeProfilePicture: (path: string) => void;
  /**
   * Only asks for the removal; the parent puts a question first.
   */
  readonly onRemoveProfilePicture: () => void;
}

export function ProfilePictureEditor({
  profile,
  disabled,
  isUploading,
  onChangeProfilePicture,
  onRemoveProfilePicture,
}: ProfilePictureEditorProps) {
  const t = useTranslation();
  // The window's width divided by 2.2, but at most 200: a width of 390 gives about 177, and from
  // 440 on it stays at 200.
  const size = Math.min(useWindowDimensions().width / 2.2, 200);
  const [showImagePickerModal, setShowImagePickerModal] = useState(false);
  // Shared by the chooser and useLostPicture, so that both work with the same square size,
  // cropping and purpose.
  const options = { width: 800, height: 800, cropping: true, purpose: profile._id };
  const change = ({ path }: PickedPicture) => onChangeProfilePicture(path);
  // Stands before the early return, because hooks must run in the same order on each render,
  // whether disabled or not.
  useLostPicture(options, change);
  const picture = <UserProfilePicture profile={profile} size={size} />;
  // Without the right to change it, the bare picture is left: no button, spinner, bin or help
  // text.
  if (disabled) return picture;
  return (
    <>
      <View>
        <OpacityTouchable
          accessibilityLabel={t('global-user:profile.picture.change')}
          onPress={() => setShowImagePickerModal(true)}
        >
          {picture}
          {isUploading && (
            <LoadingSpinner
              loaderSize={40}
              loaderColor="white"
              containerStyle={[StyleSheet.absoluteFill, styles.veil, { borderRadius: size / 2 }]}
            />
          )}
        </OpacityTouchable>
        {!!getUserProfilePicture(profile) && (
          <RoundIconButton
            small
            Icon={TrashIcon}
            iconColor="white"
            btnColor={colors.danger}
            accessibilityLabel={t('global-user:profile.picture.remove')}
            onPress={onRemoveProfilePicture}
            style={styles.remove}
          />
        )}
      </View>
      <Text style={styles.help}>{t('global-user:profile.picture.helpText')}</Text>
      {showImagePickerModal && (
        <ImageChooserSheet
          pictureOptions={options}
          onChoose={change}
          onClose={() => setShowImagePickerModal(false)}
        />
      )}
    </>
  );
}

/**
 * The veil fills the touchable, and its radius is set inline because it depends on size: at 200 it
 * is 100, a full circle. The bin is placed against the View around the touchable, so a press on it
 * doesn't open the chooser.
 */
const styles = StyleSheet.create({
  veil: { backgroundColor: alpha('#000000', 0.45) },
  remove: { position: 'absolute', top: 0, right: 0 },
  help: { maxWidth: 260, fontSize: 13, lineHeight: 18, color: MUTED_TEXT_COLOR, textAlign: 'center' },
});
