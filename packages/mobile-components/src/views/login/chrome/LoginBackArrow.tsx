import { alpha } from '@meridane/core/design/colors';
import { StyleSheet } from 'react-native';
import { OpacityTouchable } from '../../../components/buttons/OpacityTouchable';
import { LAYERS } from '../../../components/design/layers';
import { useTranslation } from '../../../components/i18n/useTranslation';
import { BackIcon } from '../../../components/icons/BackIcon';

interface LoginBackArrowProps {
  readonly onPress: () => void;
}

export function LoginBackArrow({ onPress }: LoginBackArrowProps) {
  const t = useTranslation();
  return (
    <OpacityTouchable
      accessibilityLabel={t('global-user:lesson.chapter.quizz.explanationBack')}
      testID="login.arrowback"
      onPress={onPress}
      hitSlop={9}
      style={styles.button}
    >
      <BackIcon fill="#757575" style={styles.icon} />
    </OpacityTouchable>
  );
}

const styles = StyleSheet.create({
  button: {
    position: 'absolute',
    left: 12,
    top: 16,
    zIndex: LAYERS.floatingButton,
    width: 30,
    height: 30,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 15,
    backgroundColor: alpha('#ffffff', 0.7),
  },
  icon: { width: 15, height: 15 },
});
