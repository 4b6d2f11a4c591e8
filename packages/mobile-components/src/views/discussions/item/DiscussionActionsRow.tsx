import { StyleSheet, View } from 'react-native';
import { OpacityTouchable } from '../../../components/buttons/OpacityTouchable';
import { colors } from '../../../components/design/colors';
import { useTranslation } from '../../../components/i18n/useTranslation';
import { Text } from '../../../components/text/Text';
import { ThumbUpIcon } from '../icons';
import { underBubble } from './underBubble';

const TextAction = ({ text, onPress }: { readonly text: string; readonly onPress: () => void }) => (
  <OpacityTouchable onPress={onPress} style={styles.action}>
    <Text style={styles.text}>{text}</Text>
  </OpacityTouchable>
);

interface DiscussionActionsRowProps {
  readonly own: boolean;
  readonly isLiked: boolean;
  readonly likesNumber: number;
  readonly showCollapse: boolean;
  readonly isActive: boolean;
  readonly mainColor: string;
  readonly onLike: () => void;
  readonly onReply: () => void;
  readonly onCollapse: () => void;
}

export function DiscussionActionsRow(props: DiscussionActionsRowProps) {
  const { own, isLiked, likesNumber, showCollapse, isActive, mainColor } = props;
  const t = useTranslation();
  const likes = likesNumber > 0 ? ` (${likesNumber})` : '';
  const color = isLiked ? mainColor : colors.calmDark;
  return (
    <View style={underBubble(own)}>
      {!own && (
        <OpacityTouchable
          accessibilityLabel={t('global-user:tips.moods.types.likes') + likes}
          disabled={isLiked}
          onPress={props.onLike}
          style={styles.action}
        >
          <ThumbUpIcon fill={color} style={styles.thumb} />
          {!!likes && <Text style={[styles.text, { color }, isLiked && styles.liked]}>{likes}</Text>}
        </OpacityTouchable>
      )}
      {!isActive && <TextAction text={t('global-user:chat.reply')} onPress={props.onReply} />}
      {showCollapse && <TextAction text={t('global-user:chat.collapse')} onPress={props.onCollapse} />}
    </View>
  );
}

const styles = StyleSheet.create({
  action: { height: 32, flexDirection: 'row', alignItems: 'center', paddingHorizontal: 8 },
  thumb: { width: 14, height: 14 },
  text: { fontSize: 14, color: colors.calmDark },
  liked: { fontWeight: 'bold' },
});
