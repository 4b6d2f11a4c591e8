import { isBattleOngoing } from '@meridane/core/battles/outcome';
import { lookUp } from '@meridane/core/common/collection';
import { memo } from '@meridane/core/common/memo';
import { getMissingOwnLessonsStatus } from '@meridane/core/lessons/missing';
import { getCatalogLessons, getExternalLessons, getPrivateLessons } from '@meridane/core/lessons/selectors';
import type { BattleRecord } from '@meridane/core/progress/records';
import type { RootState } from '@meridane/core/state/rootState';
import type { ById } from '@meridane/core/state/status';
import { fetchAll } from '@meridane/core/sync/fetchAll';
import { type ListRenderItem, StyleSheet, useWindowDimensions, View } from 'react-native';
import { UnlessFailed } from '../../../components/errors/UnlessFailed';
import { BattleIcon } from '../../../components/icons/icons';
import { LongList, type LongListProps } from '../../../components/lists/LongList';
import { useAppSelector } from '../../../components/state/hooks';
import { Text } from '../../../components/text/Text';
import { BATTLE_ROW_HEIGHT, BattleListItem } from './BattleListItem';

export const RESTING_COLOR = '#a7a7a7';

interface Placeholder {
  readonly upperText: string;
  readonly lowerText: string;
}

function BattlePlaceholder({ upperText, lowerText }: Placeholder) {
  const radius = Math.min(useWindowDimensions().width, 700) / 2;
  const corners = { borderBottomLeftRadius: radius, borderBottomRightRadius: radius };
  return (
    <View style={styles.placeholder}>
      <View style={[styles.halfDisc, { width: 2 * radius, height: radius }, corners]}>
        <BattleIcon fill={RESTING_COLOR} style={styles.icon} />
      </View>
      <Text style={styles.text}>{upperText}</Text>
      <Text style={styles.text}>{lowerText}</Text>
    </View>
  );
}

const keyOf = ({ clientId }: BattleRecord, index: number) => clientId ?? String(index);
const drawBattle: ListRenderItem<BattleRecord> = ({ item }) => <BattleListItem battle={item} />;

/**
 * Those that have a row: one in progress says that its lesson is gone, once that is certain. A concluded one shows nothing
 * then, and must take no place either.
 */
const withRows = memo(
  (
    battles: ById<BattleRecord>,
    own: ById<unknown>,
    external: ById<unknown>,
    catalog: ById<unknown>,
    isCertain: boolean,
  ) =>
    Object.values(battles).filter(
      (battle) =>
        (isCertain && isBattleOngoing(battle)) ||
        [own, external, catalog].some((lessons) => lookUp(lessons, battle._lessonId)),
    ),
);

interface BattleListTabProps extends Placeholder, Pick<LongListProps<unknown>, 'isRefreshing' | 'onRefresh'> {
  readonly select: (state: RootState, userId: string) => ById<BattleRecord>;
}

export function BattleListTab({ select, isRefreshing, onRefresh, ...placeholder }: BattleListTabProps) {
  const battles = useAppSelector((state) =>
    withRows(
      select(state, state.userProfile._id ?? ''),
      getPrivateLessons(state),
      getExternalLessons(state),
      getCatalogLessons(state),
      !getMissingOwnLessonsStatus(state),
    ),
  );
  // A battle shows with its lesson.
  const missing = useAppSelector((state) =>
    Object.keys(state.battles.battles).length === 0
      ? state.battles.status
      : getMissingOwnLessonsStatus(state),
  );
  return (
    <LongList
      data={battles}
      isRefreshing={isRefreshing}
      onRefresh={onRefresh}
      ListEmptyComponent={
        <UnlessFailed status={missing} request={fetchAll}>
          <BattlePlaceholder {...placeholder} />
        </UnlessFailed>
      }
      keyExtractor={keyOf}
      renderItem={drawBattle}
      rowHeight={BATTLE_ROW_HEIGHT}
      initialNumToRender={14}
      contentContainerStyle={battles.length > 0 ? styles.rows : styles.empty}
    />
  );
}

const styles = StyleSheet.create({
  empty: { flexGrow: 1 },
  rows: { width: '100%', maxWidth: 800, alignSelf: 'center', paddingVertical: 8 },
  placeholder: { alignItems: 'center' },
  halfDisc: {
    marginBottom: 20,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'rgba(188, 188, 191, 0.3)',
  },
  icon: { width: 74, height: 74 },
  text: { paddingHorizontal: 20, fontSize: 18, lineHeight: 25, textAlign: 'center', color: '#BFBFBF' },
});
