import { StyleSheet, View } from 'react-native';
import { OpacityTouchable } from '../../../components/buttons/OpacityTouchable';
import { colors, TEXT_COLOR } from '../../../components/design/colors';
import { useDesign } from '../../../components/design/useDesign';
import { useTranslation } from '../../../components/i18n/useTranslation';
import type { IconComponent } from '../../../components/icons/iconProps';
import { BattleIcon } from '../../../components/icons/icons';
import { Text } from '../../../components/text/Text';

interface OpponentChoiceButtonProps {
  readonly label: string;
  readonly Icon: IconComponent;
  readonly onPress: () => void;
}

export function OpponentChoiceButton({ label, Icon, onPress }: OpponentChoiceButtonProps) {
  const { mainColor } = useDesign();
  return (
    <OpacityTouchable onPress={onPress} style={[styles.pill, styles.choice]}>
      <Text numberOfLines={2} style={[styles.label, { color: mainColor }]}>
        {label}
      </Text>
      <Icon fill={mainColor} style={styles.icon} />
    </OpacityTouchable>
  );
}

interface BattleInProgressButtonProps {
  readonly nbrOfBattlesInProgress: number;
  readonly onPress: () => void;
}

export function BattleInProgressButton({ nbrOfBattlesInProgress, onPress }: BattleInProgressButtonProps) {
  const t = useTranslation();
  return (
    <OpacityTouchable onPress={onPress} style={[styles.pill, styles.ongoing]}>
      <View style={styles.disc}>
        <Text style={styles.number}>{nbrOfBattlesInProgress}</Text>
      </View>
      <Text numberOfLines={1} style={styles.text}>
        {t('global-user:lesson.battle.battleInProgress')}
      </Text>
      <BattleIcon fill={colors.danger} style={styles.smallIcon} />
    </OpacityTouchable>
  );
}

/** With the room above it. */
export const CHOICE_HEIGHT = 70;

const styles = StyleSheet.create({
  pill: { maxWidth: 320, flexDirection: 'row', alignItems: 'center', gap: 12, backgroundColor: 'white' },
  choice: {
    width: '100%',
    height: CHOICE_HEIGHT - 14,
    marginTop: 14,
    paddingLeft: 24,
    paddingRight: 6,
    borderRadius: 30,
  },
  label: { flex: 1, fontSize: 20 },
  icon: { width: 44, height: 44 },
  ongoing: { height: 48, paddingLeft: 12, paddingRight: 18, borderRadius: 24 },
  disc: {
    minWidth: 24,
    height: 24,
    paddingHorizontal: 4,
    borderRadius: 12,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.danger,
  },
  number: { fontSize: 13, fontWeight: 'bold', color: 'white' },
  text: { flexShrink: 1, fontSize: 15, color: TEXT_COLOR },
  smallIcon: { width: 15, height: 15 },
});
