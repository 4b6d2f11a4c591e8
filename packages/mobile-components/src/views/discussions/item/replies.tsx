import type { CommentRecord } from '@meridane/core/discussions/records';
import { isMyComment, writerName } from '@meridane/core/discussions/selectors';
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { OpacityTouchable } from '../../../components/buttons/OpacityTouchable';
import { colors } from '../../../components/design/colors';
import { personName } from '../../../components/i18n/personName';
import { useTranslation } from '../../../components/i18n/useTranslation';
import { useAppSelector } from '../../../components/state/hooks';
import { Text } from '../../../components/text/Text';
import { RepliesIcon } from '../icons';
import { MessageBubble } from './MessageBubble';
import { INSET, underBubble } from './underBubble';

interface RepliesSummaryProps {
  readonly commentsNumber: number;
  readonly lastReplyUserName?: string;
  readonly isMyTopLevelMessage: boolean;
  readonly mainColor: string;
  readonly expand: () => void;
}

/** The replies folded into one line. */
export function RepliesSummary(props: RepliesSummaryProps) {
  const { commentsNumber, lastReplyUserName, isMyTopLevelMessage, mainColor, expand } = props;
  const t = useTranslation();
  return (
    <OpacityTouchable onPress={expand} style={[underBubble(isMyTopLevelMessage), styles.summary]}>
      <Text style={styles.small}>
        <Text style={styles.name}>{personName(t, lastReplyUserName)}</Text> {t(
          'global-user:chat.hasReplied',
        )}{' '}
      </Text>
      <View style={styles.count}>
        <RepliesIcon fill={mainColor} style={styles.icon} />
        <Text style={[styles.small, { color: mainColor }]}>
          {commentsNumber} {t('global-user:chat.answers')}
        </Text>
      </View>
    </OpacityTouchable>
  );
}

interface ReplyItemProps {
  readonly comment: CommentRecord;
  readonly isMyTopLevelMessage: boolean;
}

export const ReplyItem = memo(function ReplyItem({ comment, isMyTopLevelMessage }: ReplyItemProps) {
  const own = useAppSelector((state) => isMyComment(state, comment));
  const userName = useAppSelector((state) => writerName(state, comment));
  const place = isMyTopLevelMessage
    ? [own ? styles.shifted : styles.shortened]
    : own && [styles.shifted, styles.lengthened];
  return (
    <View style={place}>
      <MessageBubble message={comment} isMyMessage={own} userName={userName} body={comment.body} />
    </View>
  );
});

const styles = StyleSheet.create({
  summary: { minHeight: 24, paddingHorizontal: 8 },
  small: { fontSize: 11, color: colors.darkText },
  name: { fontWeight: 'bold' },
  count: { flexDirection: 'row', alignItems: 'center', gap: 4, marginLeft: 2 },
  icon: { width: 15, height: 15 },
  shifted: { marginLeft: INSET },
  shortened: { marginRight: 2 * INSET },
  lengthened: { marginRight: -INSET },
});
