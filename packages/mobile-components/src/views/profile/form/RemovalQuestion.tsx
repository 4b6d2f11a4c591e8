/*
 * Shows a warning with a button to cancel and one to delete, and leaves the outcome to its parent:
 * it holds no state and removes nothing itself.
 */
import { StyleSheet, View } from 'react-native';
import { BORDER_COLOR, colors, MUTED_TEXT_COLOR } from '../../../components/design/colors';
import { useTranslation } from '../../../components/i18n/useTranslation';
import { CardButton, CardText } from '../../../components/modals/cardParts';
import { Announcement } from '../../../components/notices/Announcement';

interface RemovalQuestionProps {
  /**
   * The parent only hides the question, so the form comes back with its edits.
   */
  readonly onCancel: () => void;
  /**
   * The parent clears the picture in its unsaved edits; the removal is saved when the form closes.
   */
  readonly onConfirm: () => void;
}

/** Takes the form's place before the picture goes. */
export function RemovalQuestion({ onCancel, onConfirm }: RemovalQuestionProps) {
  const t = useTranslation();
  // One text for both uses, so that what is announced and what is read can't differ.
  const warning = t('global-user:profile.suppressionWarning');
  return (
    <>
      <Announcement text={warning}>
        <CardText>{warning}</CardText>
      </Announcement>
      <View style={styles.buttons}>
        <CardButton
          text={t('global-user:cancel')}
          bgColor="white"
          textColor={MUTED_TEXT_COLOR}
          btnStyle={[styles.button, styles.framed]}
          onPress={onCancel}
        />
        <CardButton
          text={t('global-user:delete')}
          bgColor={colors.danger}
          textColor="white"
          btnStyle={styles.button}
          onPress={onConfirm}
        />
      </View>
    </>
  );
}

const styles = StyleSheet.create({
  buttons: { flexDirection: 'row', gap: 14, marginTop: 8 },
  button: { minWidth: 110 },
  framed: { borderWidth: 1, borderColor: BORDER_COLOR },
});
