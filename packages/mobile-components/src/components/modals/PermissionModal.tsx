import { hidePermissionModal } from '@meridane/core/context/actionsPermissions';
import { askPermissions, checkPermissions } from '@meridane/core/context/permissions';
import type { TranslationKey } from '@meridane/core/i18n/translate';
import { onAppStateChange } from '@meridane/platform/appState';
import { afterInteractions } from '@meridane/platform/interactions';
import { openSettings, type PermissionName, type PermissionStatus } from '@meridane/platform/permissions';
import { useSteadyHandler } from '@meridane/platform/steadyHandler';
import { useEffect, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { finalize } from 'rxjs';
import { ActionButton } from '../buttons/ActionButton';
import { TEXT_COLOR } from '../design/colors';
import { useDesign } from '../design/useDesign';
import { useTranslation } from '../i18n/useTranslation';
import { CubeGrid } from '../progress/CubeGrid';
import { useAppDispatch, useAppSelector } from '../state/hooks';
import { Text } from '../text/Text';
import { ModalLayer } from './ModalLayer';
import { Overlay } from './Overlay';

const NAMES: Readonly<Record<PermissionName, TranslationKey>> = {
  camera: 'global-user:permissions.types.camera',
  microphone: 'global-user:permissions.types.recordAudio',
  mediaLibrary: 'global-user:permissions.types.mediaLibrary',
};

/** Says what a feature needs before the phone asks for it, or where to allow it when the phone no longer asks. */
export function PermissionModal() {
  const t = useTranslation();
  const { mainColor } = useDesign();
  const dispatch = useAppDispatch();
  const asked = useAppSelector(({ appContextNatif }) => appContextNatif.permissionModalProps);
  const [status, setStatus] = useState(asked?.permissionsStatus);
  const [isAsking, setAsking] = useState(false);
  const permissions = asked?.permissions ?? [];

  const answered = {
    next: (answer: PermissionStatus) => {
      setStatus(answer);
      if (answer !== 'granted') return;
      dispatch(hidePermissionModal());
      afterInteractions(() => asked?.onValidate());
    },
    // The buttons come back: the user may try again or leave.
    error: (error: unknown) => console.warn('The phone could not be asked for permissions', error),
  };
  const ask = () => {
    setAsking(true);
    askPermissions(permissions)
      .pipe(finalize(() => setAsking(false)))
      .subscribe(answered);
  };
  const lookAgain = useSteadyHandler(() => checkPermissions(permissions).subscribe(answered));
  useEffect(() => {
    if (status !== 'blocked') return;
    // Android keeps the app open while the user is in the settings.
    return onAppStateChange((state) => state === 'active' && lookAgain());
  }, [status, lookAgain]);
  const showSettings = () => {
    openSettings().catch((error) => console.warn('The settings could not be opened', error));
  };
  const quit = () => {
    dispatch(hidePermissionModal());
    afterInteractions(() => asked?.onCancel?.(asked));
  };

  const explanation = t('global-user:permissions.explanation');
  return (
    <ModalLayer label={explanation} onBack={isAsking ? undefined : quit} style={styles.layer}>
      <Overlay />
      <View style={styles.box}>
        {isAsking ? (
          <CubeGrid size={60} color={mainColor} />
        ) : (
          // A phone that lies on its side has less height than this takes.
          <ScrollView style={styles.scroll} contentContainerStyle={styles.content}>
            <Text style={styles.text}>{explanation}</Text>
            <View>
              {permissions.map((name) => (
                <Text key={name} style={styles.permission}>
                  - {t(NAMES[name])}
                </Text>
              ))}
            </View>
            {status === 'blocked' ? (
              <>
                <Text style={styles.text}>{t('global-user:permissions.explanationDenied')}</Text>
                <PermissionButton
                  text={t('global-user:permissions.openSettings')}
                  bgColor="#DADADA"
                  onPress={showSettings}
                />
              </>
            ) : (
              <PermissionButton
                text={t('global-user:permissions.validate')}
                bgColor="#2AAB67"
                onPress={ask}
              />
            )}
            <PermissionButton text={t('global-user:quit')} bgColor="#4A4A4A" onPress={quit} />
          </ScrollView>
        )}
      </View>
    </ModalLayer>
  );
}

interface PermissionButtonProps {
  readonly text: string;
  readonly bgColor: string;
  readonly onPress: () => void;
}

const PermissionButton = (props: PermissionButtonProps) => (
  <ActionButton {...props} textColor="white" textStyle={styles.buttonText} btnStyle={styles.button} />
);

const styles = StyleSheet.create({
  layer: { alignItems: 'center', justifyContent: 'center' },
  box: {
    minWidth: 300,
    maxWidth: 420,
    minHeight: 200,
    maxHeight: 500,
    flexShrink: 1,
    alignItems: 'center',
    justifyContent: 'center',
    margin: 16,
    borderRadius: 12,
    backgroundColor: 'white',
  },
  scroll: { flexGrow: 0 },
  content: { alignItems: 'center', gap: 16, padding: 24 },
  text: { fontSize: 16, lineHeight: 23, color: TEXT_COLOR, textAlign: 'center' },
  permission: { fontSize: 16, lineHeight: 26, fontWeight: '700', color: TEXT_COLOR },
  button: { width: 250, height: 48 },
  buttonText: { fontWeight: '700' },
});
