/*
 * Draws a member's track statistics as one long list of cards, in one of two guises that
 * isSearching picks. At rest, the member's summary and a heading stand in the list's header, so
 * they scroll away with the cards. During a search the header goes, a little room is left at the
 * top instead, and an empty result is put into words.
 */
import type { ManagedUser, TrackStats } from '@meridane/core/team/records';
import { StyleSheet, View } from 'react-native';
import { MUTED_TEXT_COLOR } from '../../../components/design/colors';
import { useTranslation } from '../../../components/i18n/useTranslation';
import { useColumn } from '../../../components/layout/column';
import { LongList } from '../../../components/lists/LongList';
import { Text } from '../../../components/text/Text';
import { ManagedUserSummary } from './ManagedUserSummary';
import { TrackStatsCard } from './TrackStatsCard';

interface TrackStatsListProps {
  /** Heads the list, unless a search narrows it. */
  readonly managedUser: ManagedUser | undefined;
  /**
   * Shown as given and in this order: nothing is filtered or sorted here, so a search has to be
   * applied before the tracks are passed in.
   */
  readonly tracksStats: readonly TrackStats[];
  /**
   * Without a search, an empty list leaves only the header, with no message below it.
   */
  readonly isSearching: boolean;
}

export function TrackStatsList({ managedUser, tracksStats, isSearching }: TrackStatsListProps) {
  const t = useTranslation();
  const column = useColumn();
  return (
    <LongList
      tabIndex={0}
      data={tracksStats}
      keyExtractor={({ _trackId }, index) => _trackId ?? `${index}`}
      renderItem={({ item }) => <TrackStatsCard trackStats={item} />}
      initialNumToRender={6}
      maxToRenderPerBatch={10}
      keyboardShouldPersistTaps="handled"
      contentContainerStyle={[column, styles.content, isSearching && styles.found]}
      header={
        isSearching ? null : (
          <View style={styles.head}>
            {managedUser && <ManagedUserSummary managedUser={managedUser} />}
            <Text accessibilityRole="header" style={styles.title}>
              {t('global-user:team.users.followedTracks')}
            </Text>
          </View>
        )
      }
      ListEmptyComponent={
        isSearching ? <Text style={styles.nothing}>{t('global-user:team.users.searchNoResults')}</Text> : null
      }
    />
  );
}

const styles = StyleSheet.create({
  content: { paddingHorizontal: 20, paddingBottom: 20 },
  found: { paddingTop: 10 },
  head: { paddingTop: 20, paddingBottom: 12, gap: 22 },
  title: { fontSize: 18, fontWeight: 'bold' },
  nothing: { paddingVertical: 48, fontSize: 15, textAlign: 'center', color: MUTED_TEXT_COLOR },
});
