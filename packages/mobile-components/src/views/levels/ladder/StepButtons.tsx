/*
 * Draws a previous and a next button for stepping through a list by index. It keeps no position of
 * its own: a press reports the wanted index through onStep, and the buttons change once the parent
 * passes it back.
 */
import ChevronLeft from 'lucide-react-native/icons/chevron-left';
import ChevronRight from 'lucide-react-native/icons/chevron-right';
import { StyleSheet, View } from 'react-native';
import { ActionButton } from '../../../components/buttons/ActionButton';
import { useDesign } from '../../../components/design/useDesign';
import { useTranslation } from '../../../components/i18n/useTranslation';
import { lineIcon } from '../../../components/icons/lineIcon';

interface StepButtonsProps {
  readonly index: number;
  /**
   * The number of items, not the last index. With 5 items, next is disabled at index 4; with 0
   * items both buttons are disabled at index 0.
   */
  readonly count: number;
  /**
   * Receives the new index, not a direction. The disabled ends keep it between 0 and count - 1.
   */
  readonly onStep: (index: number) => void;
  readonly width: number;
}

const PreviousIcon = lineIcon(ChevronLeft, 3);
const NextIcon = lineIcon(ChevronRight, 3);

export function StepButtons({ index, count, onStep, width }: StepButtonsProps) {
  const t = useTranslation();
  const { mainColor } = useDesign();
  const look = {
    bgColor: mainColor,
    textColor: 'white',
    disabledStyle: styles.disabled,
    iconStyle: styles.icon,
  };
  return (
    <View style={[styles.row, { width }]}>
      <ActionButton
        {...look}
        text={t('global-user:prev')}
        Icon={PreviousIcon}
        disabled={index <= 0}
        onPress={() => onStep(index - 1)}
        btnStyle={styles.button}
      />
      <ActionButton
        {...look}
        text={t('global-user:next')}
        Icon={NextIcon}
        disabled={index >= count - 1}
        onPress={() => onStep(index + 1)}
        btnStyle={[styles.button, styles.iconLast]}
      />
    </View>
  );
}

/**
 * Reversing the row puts the arrow of the next button after its text. The icon's margin is set to
 * zero so that the gap of 6 alone spaces both buttons evenly.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: 12, marginTop: 16 },
  button: { flex: 1, height: 44, gap: 6 },
  iconLast: { flexDirection: 'row-reverse' },
  icon: { marginRight: 0 },
  disabled: { backgroundColor: 'grey', opacity: 0.8 },
});
