import { alpha } from '@meridane/core/design/colors';
import type { Design } from '@meridane/core/design/records';
import type { ForumEntry } from '@meridane/core/notifications/records';
import { entryDate } from '@meridane/core/notifications/selectors';
import dayjs from 'dayjs';
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { OpacityTouchable } from '../../../components/buttons/OpacityTouchable';
import { TEXT_COLOR } from '../../../components/design/colors';
import { ELEVATION_STYLES } from '../../../components/elevation/elevation';
import { CommentBubbleIcon } from '../../../components/icons/CommentBubbleIcon';
import { NotificationIcon, SenderIcon } from '../../../components/icons/icons';
import { RingImage } from '../../../components/icons/RingImage';
import { Text } from '../../../components/text/Text';
import { ForumEntryText, NotificationEntryText } from './entryTexts';

interface NotificationTimelineItemProps {
  readonly notif: ForumEntry;
  readonly design: Pick<Design, 'mainColor'>;
  readonly onPress: (entry: ForumEntry) => void;
}

function EntryIcon({ notif, fill }: { readonly notif: ForumEntry; readonly fill: string }) {
  if (notif.type === 'comment') return <CommentBubbleIcon fill={fill} style={styles.icon} />;
  const { data } = notif.content;
  if (data?.battleId) return <RingImage style={styles.icon} />;
  const Icon = data?.senderId ? SenderIcon : NotificationIcon;
  return <Icon fill={fill} style={styles.icon} />;
}

export const NotificationTimelineItem = memo(function NotificationTimelineItem({
  notif,
  design,
  onPress,
}: NotificationTimelineItemProps) {
  const { mainColor } = design;
  const date = dayjs(entryDate(notif) ?? null);
  return (
    <View testID="inbox.entry" style={styles.row}>
      <View style={styles.date}>
        {date.isValid() && (
          <>
            <Text style={styles.day}>{date.format('DD/MM/YYYY')}</Text>
            <Text style={styles.time}>{date.format('HH[h]mm')}</Text>
          </>
        )}
      </View>
      <View style={styles.dot}>
        <View style={[styles.core, { backgroundColor: mainColor }]} />
      </View>
      <OpacityTouchable onPress={() => onPress(notif)} style={styles.card}>
        <View style={[styles.disc, { backgroundColor: alpha(mainColor, 0.08) }]}>
          <EntryIcon notif={notif} fill={mainColor} />
        </View>
        <View style={styles.texts}>
          {notif.type === 'comment' ? (
            <ForumEntryText notif={notif.content} design={design} />
          ) : (
            <NotificationEntryText notif={notif.content} />
          )}
        </View>
      </OpacityTouchable>
    </View>
  );
});

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', paddingRight: 10 },
  date: { width: 85, alignItems: 'flex-end' },
  day: { fontSize: 13, fontWeight: '700', color: TEXT_COLOR },
  time: { fontSize: 13, color: '#383838' },
  dot: {
    width: 16,
    height: 16,
    marginHorizontal: 10,
    padding: 3,
    borderRadius: 8,
    backgroundColor: 'white',
    ...ELEVATION_STYLES.lvl3,
  },
  core: { flex: 1, borderRadius: 5 },
  card: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    marginVertical: 8,
    paddingVertical: 8,
    paddingHorizontal: 10,
    borderRadius: 4,
    backgroundColor: 'white',
    ...ELEVATION_STYLES.lvl5,
  },
  disc: { width: 42, height: 42, alignItems: 'center', justifyContent: 'center', borderRadius: 21 },
  icon: { width: 20, height: 20 },
  texts: { flex: 1 },
});
