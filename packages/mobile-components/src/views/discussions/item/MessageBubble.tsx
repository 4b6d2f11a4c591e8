import { creationDate } from '@meridane/core/discussions/dates';
import type { CommentRecord } from '@meridane/core/discussions/records';
import { StyleSheet, View } from 'react-native';
import { colors } from '../../../components/design/colors';
import { useDesign } from '../../../components/design/useDesign';
import { ELEVATION_STYLES } from '../../../components/elevation/elevation';
import { personName } from '../../../components/i18n/personName';
import { useDateText } from '../../../components/i18n/useDateText';
import { useTranslation } from '../../../components/i18n/useTranslation';
import { Triangle } from '../../../components/selects/Triangle';
import { Text } from '../../../components/text/Text';

interface MessageBubbleProps {
  /** The discussion or the reply: when it was written, and whether it still waits. */
  readonly message: Pick<CommentRecord, 'clientCreationDate' | 'creationDate' | 'toCreate'>;
  readonly isMyMessage: boolean;
  readonly userName?: string;
  readonly body?: string;
}

export function MessageBubble({ message, isMyMessage, userName, body }: MessageBubbleProps) {
  const t = useTranslation();
  const { mainColor, mainColorText } = useDesign();
  const date = useDateText(() => creationDate(message));
  const backgroundColor = isMyMessage ? mainColor : colors.calmMid;
  const ink = { color: isMyMessage ? mainColorText : colors.darkText };
  return (
    <View style={isMyMessage ? styles.tailRight : styles.tailLeft}>
      <Triangle
        direction={isMyMessage ? 'right' : 'left'}
        width={8}
        height={16}
        color={backgroundColor}
        style={styles.tail}
      />
      <View style={[styles.bubble, { backgroundColor }]}>
        <View style={styles.head}>
          <Text numberOfLines={1} style={[styles.name, ink]}>
            {personName(t, userName)}
          </Text>
          <View style={styles.moment}>
            <Text style={[styles.date, ink]}>{date}</Text>
            {message.toCreate && (
              <View accessible role="img" aria-label={t('global-user:comment.notSent')} style={styles.mark}>
                <Text style={styles.exclamation}>!</Text>
              </View>
            )}
          </View>
        </View>
        <Text style={[styles.body, ink]}>{body}</Text>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  tailLeft: { flexDirection: 'row' },
  tailRight: { flexDirection: 'row-reverse' },
  tail: { marginTop: 12 },
  bubble: { flex: 1, gap: 2, paddingHorizontal: 12, paddingTop: 8, paddingBottom: 10, borderRadius: 10 },
  // Beside a long name the date has no room, and takes the next line.
  head: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: 6 },
  name: { maxWidth: '100%', fontSize: 14, fontWeight: 'bold' },
  moment: {
    minHeight: 20,
    flexGrow: 1,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'flex-end',
    gap: 6,
  },
  date: { fontSize: 11 },
  mark: {
    width: 20,
    height: 20,
    borderRadius: 10,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.danger,
    ...ELEVATION_STYLES.lvl5,
  },
  exclamation: { fontSize: 13, fontWeight: 'bold', color: 'white' },
  body: { fontSize: 14, lineHeight: 19 },
});
