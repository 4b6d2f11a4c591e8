import type { ScormStatus } from '@meridane/core/scorm/calls';
import { StyleSheet, View } from 'react-native';
import { ActionButton } from '../../../components/buttons/ActionButton';
import { useDesign } from '../../../components/design/useDesign';
import { useTranslation } from '../../../components/i18n/useTranslation';
import { SimpleModal } from '../../../components/modals/SimpleModal';
import { Text } from '../../../components/text/Text';

interface ChapterScormCloseModalProps extends ScormStatus {
  readonly onClose?: () => void;
  readonly onNext?: () => void;
  readonly triggerLessonFinish: () => void;
}

declare module '@meridane/core/portals/portals' {
  interface PortalProps {
    'scorm-close-modal': ChapterScormCloseModalProps;
  }
}

/** Tells how the package stood when the dialog opened, and leads back into it or on. */
export function ChapterScormCloseModal(props: ChapterScormCloseModalProps) {
  const {
    scormCompleted,
    scormTerminated,
    scormSuccess,
    scormSuccessUnknown,
    onClose,
    onNext,
    triggerLessonFinish,
  } = props;
  const t = useTranslation();
  const { mainColor } = useDesign();
  const hasEnded = scormCompleted || scormTerminated;
  const verdict = scormSuccess ? 'passed' : 'notPassed';
  const title = t(`global-user:package.${hasEnded ? verdict : 'leave'}`);

  const leave = () => {
    if (scormTerminated && scormSuccessUnknown) triggerLessonFinish();
    else onNext?.();
    onClose?.();
  };
  return (
    <SimpleModal label={title} onClose={onClose}>
      {({ closeWithAnimation }) => (
        <View style={styles.content}>
          <Text role="heading" style={[styles.line, styles.title]}>
            {title}
          </Text>
          <Text style={[styles.line, styles.subtitle]}>
            {t(`global-user:package.${hasEnded ? 'ended' : 'leaveQuestion'}`)}
          </Text>
          <View style={styles.buttons}>
            <ActionButton
              text={t('global-user:cancel')}
              textColor="grey"
              onPress={closeWithAnimation}
              btnStyle={[styles.button, styles.cancel]}
            />
            <ActionButton
              text={t(hasEnded ? 'global-user:lesson.chapter.button.continue' : 'global-user:quit')}
              textColor="white"
              bgColor={hasEnded ? mainColor : 'red'}
              onPress={leave}
              btnStyle={styles.button}
            />
          </View>
        </View>
      )}
    </SimpleModal>
  );
}

const styles = StyleSheet.create({
  content: { alignSelf: 'stretch', padding: 24 },
  line: { fontSize: 16, lineHeight: 19, letterSpacing: -0.15, marginBottom: 21 },
  title: { fontWeight: 'bold' },
  subtitle: { color: 'grey' },
  buttons: { flexDirection: 'row', justifyContent: 'center', gap: 12 },
  // Wider where a language needs it.
  button: { minWidth: 100, flexShrink: 1 },
  cancel: { borderWidth: 1.25, borderColor: 'grey' },
});
