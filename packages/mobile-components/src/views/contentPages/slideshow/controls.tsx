import type { Design } from '@meridane/core/design/records';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { ActionButton, type ActionButtonProps } from '../../../components/buttons/ActionButton';
import { useTranslation } from '../../../components/i18n/useTranslation';
import { BackIcon } from '../../../components/icons/BackIcon';
import { Text } from '../../../components/text/Text';

const MARGIN = 16;

interface InDesign {
  readonly design: Design;
}

const ArrowButton = ({ design, ...button }: InDesign & ActionButtonProps) => (
  <ActionButton
    {...button}
    Icon={BackIcon}
    iconColor={design.mainColor}
    bgColor={design.mainColorText}
    btnStyle={styles.round}
    disabledStyle={styles.unseen}
  />
);

interface SlideButtonsProps extends InDesign {
  readonly isPortrait: boolean;
  readonly isFirst: boolean;
  readonly onPrevious: () => void;
  readonly onNext: () => void;
}

export function SlideButtons({ design, isPortrait, isFirst, onPrevious, onNext }: SlideButtonsProps) {
  const t = useTranslation();
  const { left, right } = useSafeAreaInsets();
  // On its side the phone has its notch at one of them.
  const sides = { paddingLeft: MARGIN + left, paddingRight: MARGIN + right };
  return (
    <View style={[styles.row, isPortrait ? styles.atFoot : [styles.atSides, sides]]}>
      <ArrowButton
        design={design}
        accessibilityLabel={t('global-user:prev')}
        disabled={isFirst}
        onPress={onPrevious}
      />
      <ArrowButton
        design={design}
        accessibilityLabel={t('global-user:next')}
        iconStyle={styles.forward}
        onPress={onNext}
      />
    </View>
  );
}

interface EndScreenProps extends InDesign {
  readonly onBack: () => void;
  readonly onContinue: () => void;
}

/** Lies over the last slide and asks before the lesson moves on. */
export function EndScreen({ design, onBack, onContinue }: EndScreenProps) {
  const t = useTranslation();
  const text = t('global-user:lesson.chapter.slideshow.button.continue');
  return (
    <View style={styles.veil}>
      <ArrowButton design={design} accessibilityLabel={t('global-user:prev')} onPress={onBack} />
      <ActionButton
        accessibilityLabel={text}
        bgColor={design.mainColorText}
        btnStyle={styles.pill}
        onPress={onContinue}
      >
        <Text style={[styles.text, { color: design.mainColor }]}>{text}</Text>
        <BackIcon fill={design.mainColor} style={styles.forward} />
      </ActionButton>
    </View>
  );
}

const styles = StyleSheet.create({
  row: {
    ...StyleSheet.absoluteFill,
    flexDirection: 'row',
    gap: 24,
    padding: MARGIN,
    pointerEvents: 'box-none',
  },
  atFoot: { alignItems: 'flex-end', justifyContent: 'center' },
  atSides: { alignItems: 'center', justifyContent: 'space-between' },
  round: { width: 40, height: 40, paddingHorizontal: 0 },
  unseen: { opacity: 0 },
  forward: { width: 15, height: 15, transform: [{ scaleX: -1 }] },
  veil: {
    ...StyleSheet.absoluteFill,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 24,
    backgroundColor: 'rgba(0, 0, 0, 0.8)',
  },
  pill: { height: 60, paddingHorizontal: 30, gap: 12 },
  text: { fontSize: 18 },
});
