import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useDesign } from '../../../components/design/useDesign';
import { coveredHeight, useKeyboardHeight } from '../../../components/device/useKeyboardHeight';
import { useTranslation } from '../../../components/i18n/useTranslation';
import { PlatformModal } from '../../../components/modals/PlatformModal';

interface WindowProps {
  readonly onEscape: () => void;
  readonly children: ReactNode;
}

function Column({ children }: Pick<WindowProps, 'children'>) {
  const { mainColor } = useDesign();
  const { top, right, bottom, left } = useSafeAreaInsets();
  const covered = coveredHeight(useKeyboardHeight(), bottom);
  return (
    <View style={[styles.page, { paddingLeft: left, paddingRight: right }]}>
      <View style={[styles.column, { paddingBottom: covered }]}>
        <View style={{ height: top, backgroundColor: mainColor }} />
        <View style={styles.page}>{children}</View>
      </View>
    </View>
  );
}

/** Drawn from edge to edge on both phones, so that neither makes room for notches or keyboard by itself. */
export function DiscussionsWindow({ onEscape, children }: WindowProps) {
  const t = useTranslation();
  return (
    <PlatformModal animationType="slide" aria-label={t('global-user:comment.title')} onEscape={onEscape}>
      <Column>{children}</Column>
    </PlatformModal>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: 'white' },
  column: { flex: 1, width: '100%', maxWidth: 600, alignSelf: 'center' },
});
