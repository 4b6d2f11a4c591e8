import { hidePortal, PORTALS, showPortal } from '@meridane/core/portals/portals';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useAppDispatch } from '../../../components/state/hooks';
import { Text } from '../../../components/text/Text';
import { TipsEditDeleteButton } from './buttons';

interface EditorFootProps {
  readonly helpText: string;
  readonly helpWidth: number;
  readonly deleteText: string;
  readonly deleteWarning: string;
  /** Once the author has confirmed. Without it there is no button. */
  readonly onDelete?: () => void;
  /** What else can be done, under the help. */
  readonly children?: ReactNode;
}

/** Under the timeline of a text, a break or a part: how to use it, and the way to delete the thing. */
export function EditorFoot({
  helpText,
  helpWidth,
  deleteText,
  deleteWarning,
  onDelete,
  children,
}: EditorFootProps) {
  const dispatch = useAppDispatch();
  const ask = () => {
    const onClose = () => dispatch(hidePortal(PORTALS.DELETION_MODAL));
    const onConfirm = () => {
      onClose();
      onDelete?.();
    };
    dispatch(showPortal(PORTALS.DELETION_MODAL, { text: deleteWarning, onClose, onConfirm }));
  };
  return (
    <View style={styles.foot}>
      <Text style={[styles.help, { maxWidth: helpWidth }]}>{helpText}</Text>
      {children}
      {onDelete && <TipsEditDeleteButton text={deleteText} onPress={ask} />}
    </View>
  );
}

const styles = StyleSheet.create({
  foot: { flexGrow: 1, alignItems: 'center', justifyContent: 'space-between', gap: 16, padding: 16 },
  help: { fontSize: 15, color: 'white', textAlign: 'center' },
});
