import { useState } from 'react';
import { FlatList, type StyleProp, StyleSheet, type TextStyle, type ViewStyle } from 'react-native';
import { OpacityTouchable } from '../buttons/OpacityTouchable';
import { RippleTouchable } from '../buttons/RippleTouchable';
import { TEXT_COLOR } from '../design/colors';
import { useTranslation } from '../i18n/useTranslation';
import type { IconComponent } from '../icons/iconProps';
import { BottomSheet } from '../sheets/BottomSheet';
import { Text } from '../text/Text';
import { Triangle } from './Triangle';

export interface SelectItem<T> {
  readonly label: string;
  readonly value: T;
  readonly icon?: IconComponent;
}

interface BottomSheetSelectProps<T> {
  /** In the order of display. */
  readonly data: readonly SelectItem<T>[];
  readonly value?: T | null;
  readonly onChange: (value: T) => void;
  readonly bottomSheetHeight?: number;
  readonly btnStyle?: StyleProp<ViewStyle>;
  readonly btnTextStyle?: StyleProp<TextStyle>;
}

/** A button that shows what is chosen and opens the choice. */
export function BottomSheetSelect<T>({
  data,
  value,
  onChange,
  bottomSheetHeight = 300,
  btnStyle,
  btnTextStyle,
}: BottomSheetSelectProps<T>) {
  const t = useTranslation();
  const [isOpen, setOpen] = useState(false);
  const label = data.find((item) => item.value === value)?.label;
  const close = () => setOpen(false);
  return (
    <>
      <OpacityTouchable
        aria-expanded={isOpen}
        onPress={() => setOpen(true)}
        hitSlop={TOUCH_MARGIN}
        style={[styles.button, btnStyle]}
      >
        <Text numberOfLines={1} style={[styles.buttonText, btnTextStyle]}>
          {label ?? t('global-user:chooseItemPlaceholder')}
        </Text>
        <Triangle direction="down" width={8} height={8} color="#757575" style={styles.triangle} />
      </OpacityTouchable>
      {isOpen && (
        <BottomSheet
          label={t('global-user:chooseItemPlaceholder')}
          height={bottomSheetHeight}
          onSwipeClose={close}
          onOverlayPress={close}
        >
          <FlatList
            data={data}
            keyExtractor={(_, index) => String(index)}
            style={styles.list}
            renderItem={({ item }) => (
              <RippleTouchable
                accessibilityRole="radio"
                aria-checked={item.value === value}
                onPress={() => {
                  close();
                  onChange(item.value);
                }}
                style={[styles.row, item.value === value && styles.chosen]}
              >
                {item.icon && <item.icon fill={TEXT_COLOR} style={styles.icon} />}
                <Text numberOfLines={1} style={styles.rowText}>
                  {item.label}
                </Text>
              </RippleTouchable>
            )}
          />
        </BottomSheet>
      )}
    </>
  );
}

/** The button is lower than a finger is wide. */
const TOUCH_MARGIN = { top: 4, bottom: 4 };

const styles = StyleSheet.create({
  button: {
    height: 36,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingHorizontal: 20,
    borderRadius: 18,
    backgroundColor: 'rgb(244, 244, 244)',
  },
  buttonText: { flexShrink: 1, marginRight: 12, fontSize: 15, color: TEXT_COLOR },
  triangle: { marginTop: 2 },
  list: { flex: 1, backgroundColor: 'white' },
  row: { height: 45, flexDirection: 'row', alignItems: 'center', gap: 12, paddingHorizontal: 16 },
  chosen: { backgroundColor: '#E8E8E8' },
  icon: { width: 24, height: 24, flexShrink: 0 },
  rowText: { flexShrink: 1, fontSize: 15, color: TEXT_COLOR },
});
