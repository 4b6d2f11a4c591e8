import { StyleSheet, View } from 'react-native';
import { RippleTouchable } from '../buttons/RippleTouchable';
import { TEXT_COLOR } from '../design/colors';
import { useTranslation } from '../i18n/useTranslation';
import type { IconComponent } from '../icons/iconProps';
import { Text } from '../text/Text';
import { BottomSheet } from './BottomSheet';

interface MenuRow {
  readonly label: string;
  readonly Icon: IconComponent;
  readonly iconSize?: number;
  /** For rows of which one is in force. */
  readonly isChosen?: boolean;
  readonly onPress: () => void;
}

interface MenuSheetProps {
  readonly rows: readonly MenuRow[];
  /** As much as the rows take unless given. */
  readonly height?: number;
  /** Of icons and labels. */
  readonly color?: string;
  /** A swipe or a touch beside the sheet has closed it. A row's press leaves that to its owner. */
  readonly onClose: () => void;
}

const ROW_HEIGHT = 45;

/** A sheet of a few things to do, each an icon and a label. */
export function MenuSheet({ rows, height, color, onClose }: MenuSheetProps) {
  const t = useTranslation();
  return (
    <BottomSheet
      label={t('global-user:chooseItemPlaceholder')}
      height={height ?? 40 + ROW_HEIGHT * rows.length}
      onSwipeClose={onClose}
      onOverlayPress={onClose}
    >
      {rows.map(({ label, Icon, iconSize = 24, isChosen, onPress }) => (
        <RippleTouchable
          key={label}
          {...(isChosen !== undefined && { accessibilityRole: 'radio', 'aria-checked': isChosen })}
          onPress={onPress}
          style={[styles.row, isChosen && styles.chosen]}
        >
          <View style={styles.icon}>
            <Icon fill={color ?? TEXT_COLOR} style={{ width: iconSize, height: iconSize }} />
          </View>
          <Text style={[styles.label, { color: color ?? TEXT_COLOR }]}>{label}</Text>
        </RippleTouchable>
      ))}
    </BottomSheet>
  );
}

const styles = StyleSheet.create({
  row: { height: ROW_HEIGHT, flexDirection: 'row', alignItems: 'center', paddingHorizontal: 20 },
  chosen: { backgroundColor: '#E8E8E8' },
  icon: { width: 35, alignItems: 'center' },
  label: { marginLeft: 12, fontSize: 16 },
});
