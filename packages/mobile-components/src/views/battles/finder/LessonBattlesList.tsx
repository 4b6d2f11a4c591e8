import { concludedBattlesForLesson, ongoingBattlesForLesson } from '@meridane/core/battles/selectors';
import type { BattleRecord } from '@meridane/core/progress/records';
import type { ById } from '@meridane/core/state/status';
import { StyleSheet, View } from 'react-native';
import { ActionButton } from '../../../components/buttons/ActionButton';
import { useDesign } from '../../../components/design/useDesign';
import { useBackButton } from '../../../components/device/useBackButton';
import { useTranslation } from '../../../components/i18n/useTranslation';
import { LongList } from '../../../components/lists/LongList';
import { useAppSelector } from '../../../components/state/hooks';
import { Text } from '../../../components/text/Text';
import { BattleListItem } from '../list/BattleListItem';
import { VEIL_COLOR } from '../parts/look';

/** A section's title, or one of its battles. */
type Line = string | BattleRecord;

function section(title: string, battles: ById<BattleRecord>): readonly Line[] {
  const rows = Object.values(battles);
  return rows.length > 0 ? [title, ...rows] : [];
}

interface LessonBattlesListProps {
  readonly lessonId: string;
  readonly onBattlePress: (battleId: string) => void;
  readonly onClose: () => void;
}

export function LessonBattlesList({ lessonId, onBattlePress, onClose }: LessonBattlesListProps) {
  const t = useTranslation();
  useBackButton(onClose);
  const { mainColor } = useDesign();
  const ongoing = useAppSelector((state) => ongoingBattlesForLesson(state, lessonId));
  const concluded = useAppSelector((state) => concludedBattlesForLesson(state, lessonId));
  const lines = [
    ...section(t('global-user:lesson.battle.inProgressBattles'), ongoing),
    ...section(t('global-user:lesson.battle.completedBattles'), concluded),
  ];
  return (
    <View style={styles.veil}>
      <LongList
        data={lines}
        bounces={false}
        keyExtractor={(line) => (typeof line === 'string' ? line : line.clientId)}
        renderItem={({ item }) =>
          typeof item === 'string' ? (
            <Text accessibilityRole="header" style={styles.title}>
              {item}
            </Text>
          ) : (
            <BattleListItem battle={item} onPress={onBattlePress} darkMode />
          )
        }
      />
      <View style={styles.foot}>
        <ActionButton
          text={t('global-user:lesson.battle.startNewBattle')}
          textColor={mainColor}
          onPress={onClose}
          btnStyle={styles.close}
        />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  veil: { flex: 1, backgroundColor: VEIL_COLOR },
  title: {
    marginTop: 30,
    marginBottom: 8,
    marginHorizontal: 16,
    fontSize: 18,
    fontWeight: 'bold',
    color: 'white',
  },
  foot: { padding: 16, alignItems: 'center' },
  close: { width: '100%', maxWidth: 300, height: 48, borderRadius: 24 },
});
