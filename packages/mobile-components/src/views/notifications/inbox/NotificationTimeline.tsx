import { alpha } from '@meridane/core/design/colors';
import type { Design } from '@meridane/core/design/records';
import type { ForumEntry } from '@meridane/core/notifications/records';
import { StyleSheet, View } from 'react-native';
import { useColumn } from '../../../components/layout/column';
import { LongList } from '../../../components/lists/LongList';
import { NotificationTimelineItem } from './NotificationTimelineItem';

interface NotificationTimelineProps {
  readonly notifs: readonly ForumEntry[];
  readonly design: Pick<Design, 'mainColor'>;
  readonly onItemPress: (entry: ForumEntry) => void;
}

const keyOf = ({ content }: ForumEntry): string => content._id;

export function NotificationTimeline({ notifs, design, onItemPress }: NotificationTimelineProps) {
  const column = useColumn();
  return (
    <>
      <View style={[styles.behind, column]}>
        <View style={[styles.line, { backgroundColor: alpha(design.mainColor, 0.3) }]} />
      </View>
      <LongList
        data={notifs}
        keyExtractor={keyOf}
        bounces={false}
        overScrollMode="never"
        contentContainerStyle={column}
        renderItem={({ item }) => (
          <NotificationTimelineItem notif={item} design={design} onPress={onItemPress} />
        )}
      />
    </>
  );
}

const styles = StyleSheet.create({
  behind: { position: 'absolute', height: '100%' },
  line: { flex: 1, width: 2, marginLeft: 102 },
});
