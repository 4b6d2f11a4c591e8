/*
 * Shows a form for the user's alias and picture and gathers the edits in local state until the
 * form closes, by its button or by going back. A chosen picture is uploaded while the form is
 * still open; the address that comes back, or the place on the device if the network failed, joins
 * the edits. Two refs follow the upload across renders: one can drop it, the other knows the
 * picture still on its way. On closing, that picture and the edits go to saveProfile together.
 */
import { canUserChangeProfileAlias, canUserChangeProfilePicture } from '@meridane/core/design/switches';
import { whatFailed } from '@meridane/core/requests/refusals';
import { saveProfile } from '@meridane/core/sync/saveProfile';
import { withChanges } from '@meridane/core/users/ownChanges';
import type { OwnProfile } from '@meridane/core/users/profile';
import { placeOnDevice, storeChosenPicture } from '@meridane/core/users/profilePicture';
import { changeProfile } from '@meridane/core/users/thunks';
import { useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { KeyboardScrollView } from '../../components/fields/KeyboardScrollView';
import { useTranslation } from '../../components/i18n/useTranslation';
import { CardButton, CardTitle } from '../../components/modals/cardParts';
import { ModalLayer } from '../../components/modals/ModalLayer';
import { Overlay } from '../../components/modals/Overlay';
import { useAppDispatch, useAppSelector } from '../../components/state/hooks';
import { useRequest } from '../../components/state/useRequest';
import { ProfilePictureEditor } from './form/ProfilePictureEditor';
import { ProfileTextField } from './form/ProfileTextField';
import { RemovalQuestion } from './form/RemovalQuestion';

interface EditProfileModalProps {
  readonly onClose: () => void;
}

declare module '@meridane/core/portals/portals' {
  interface PortalProps {
    readonly 'edit-profile-modal': EditProfileModalProps;
  }
}

/** Alias and picture, as far as the organisation allows. Closing it saves them. */
export function EditProfileModal({ onClose }: EditProfileModalProps) {
  const t = useTranslation();
  const dispatch = useAppDispatch();
  const mayChangePicture = useAppSelector(canUserChangeProfilePicture);
  const mayChangeAlias = useAppSelector(canUserChangeProfileAlias);
  /** Only what is changed here: the profile may have been changed elsewhere, and arrive while this is open. */
  const [changes, setChanges] = useState<OwnProfile>({});
  // Only for drawing. save sends the changes, not this merged record, so untouched fields aren't
  // written back.
  const form = withChanges(
    useAppSelector(({ userProfile }) => userProfile),
    changes,
  );
  // While true, the question stands in the card instead of the fields. The edits live in this
  // component, so they survive the switch. Going back from the question saves and closes the form
  // without removing the picture.
  const [showSuppressionModal, setShowSuppressionModal] = useState(false);
  const { send, isRunning: isUploading } = useRequest();
  /** The last choice counts, not the slowest upload. */
  const dropUpload = useRef<() => void>(undefined);
  /** The picture on its way; the form may close before it has arrived. */
  const underway = useRef<string>(undefined);

  // The updater form matters: an upload may answer long after it began, and a copy of the changes
  // from that time would undo an alias typed since. fields is replaced whole, which loses nothing
  // as long as thumbnail_url is the only one set here.
  const setPicture = (thumbnail_url: string) =>
    setChanges((before) => ({ ...before, fields: { thumbnail_url } }));
  const changePicture = (path: string) => {
    // An empty path changes nothing; even a running upload goes on.
    if (!path) return;
    // With picture A uploading and B chosen, A is dropped here, so that its late answer can't
    // replace B.
    dropUpload.current?.();
    const place = placeOnDevice(path);
    // Set before send, so that the callbacks find it and can clear it even if the answer comes at
    // once.
    underway.current = place;
    dropUpload.current = send(storeChosenPicture(path), {
      next: (address) => {
        // From here on the address in the changes counts. A place left in the ref would win over
        // it in save.
        underway.current = undefined;
        setPicture(address);
      },
      error: (error) => {
        underway.current = undefined;
        // It waits for a network with the other changes.
        if (whatFailed(error) === 'way') setPicture(place);
      },
    });
  };
  // The upload is dropped and the ref cleared, so neither a late answer nor save can bring the
  // picture back.
  const removePicture = () => {
    dropUpload.current?.();
    underway.current = undefined;
    setPicture('');
    setShowSuppressionModal(false);
  };
  const save = () => {
    onClose();
    // A picture still uploading takes the place of fields in the changes. With the alias "Ann"
    // typed, { alias: 'Ann', fields: { thumbnail_url: place } } is sent. With nothing on its way
    // this is undefined, and spreading that adds nothing.
    const picture = underway.current && { fields: { thumbnail_url: underway.current } };
    dispatch(saveProfile(changeProfile({ ...changes, ...picture })));
  };

  const title = t('global-user:profile.title');
  return (
    <ModalLayer label={title} onBack={save}>
      <Overlay />
      <KeyboardScrollView contentContainerStyle={styles.place}>
        <View style={styles.card}>
          {showSuppressionModal ? (
            <RemovalQuestion onCancel={() => setShowSuppressionModal(false)} onConfirm={removePicture} />
          ) : (
            <>
              <CardTitle>{title}</CardTitle>
              <ProfilePictureEditor
                profile={form}
                disabled={!mayChangePicture}
                isUploading={isUploading}
                onChangeProfilePicture={changePicture}
                onRemoveProfilePicture={() => setShowSuppressionModal(true)}
              />
              <ProfileTextField
                label={t('global-user:profile.alias.label')}
                placeholder={t('global-user:profile.alias.placeholder')}
                value={form.alias}
                disabled={!mayChangeAlias}
                onChange={(alias) => setChanges((before) => ({ ...before, alias }))}
              />
              <ProfileTextField label={t('global-user:profile.email.label')} value={form.email} disabled />
              <CardButton text={t('global-user:close')} onPress={save} />
            </>
          )}
        </View>
      </KeyboardScrollView>
    </ModalLayer>
  );
}

const styles = StyleSheet.create({
  place: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', padding: 16 },
  card: {
    width: '100%',
    maxWidth: 600,
    minHeight: 300,
    maxHeight: 600,
    alignItems: 'center',
    justifyContent: 'center',
    gap: 14,
    padding: 24,
    borderRadius: 12,
    backgroundColor: 'white',
  },
});
