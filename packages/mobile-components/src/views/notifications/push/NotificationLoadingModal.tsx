import { StyleSheet, View } from 'react-native';
import { OpacityTouchable } from '../../../components/buttons/OpacityTouchable';
import { TEXT_COLOR } from '../../../components/design/colors';
import { useDesign } from '../../../components/design/useDesign';
import { useTranslation } from '../../../components/i18n/useTranslation';
import { CloseIcon } from '../../../components/icons/CloseIcon';
import { DimmedWindow } from '../../../components/modals/DimmedWindow';
import { ChasingDots } from '../../../components/progress/ChasingDots';
import { Text } from '../../../components/text/Text';

/** Covers the app while the destination of a push is looked for. */
export function NotificationLoadingModal({ onClose }: { readonly onClose: () => void }) {
  const t = useTranslation();
  const { mainColor } = useDesign();
  const text = t('global-user:notifications.loadingStart');
  return (
    <DimmedWindow opacity={0.4} aria-label={text} onRequestClose={onClose}>
      <View style={styles.box}>
        <ChasingDots size={50} color={mainColor} />
        <Text style={styles.text}>{text}</Text>
        <OpacityTouchable
          accessibilityLabel={t('global-user:close')}
          hitSlop={15}
          onPress={onClose}
          style={styles.close}
        >
          <CloseIcon fill={mainColor} style={styles.cross} />
        </OpacityTouchable>
      </View>
    </DimmedWindow>
  );
}

const styles = StyleSheet.create({
  box: {
    width: 250,
    height: 200,
    alignItems: 'center',
    justifyContent: 'center',
    gap: 20,
    borderRadius: 15,
    backgroundColor: 'white',
  },
  text: { fontSize: 15, color: TEXT_COLOR },
  close: { position: 'absolute', top: 10, right: 10 },
  cross: { width: 15, height: 15 },
});
