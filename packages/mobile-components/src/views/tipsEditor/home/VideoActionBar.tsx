import CirclePause from 'lucide-react-native/icons/circle-pause';
import Type from 'lucide-react-native/icons/type';
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { RippleTouchable } from '../../../components/buttons/RippleTouchable';
import { useTranslation } from '../../../components/i18n/useTranslation';
import { VideoIcon } from '../../../components/icons/icons';
import { lineIcon } from '../../../components/icons/lineIcon';
import { Text } from '../../../components/text/Text';
import { DARK } from '../chrome/colors';

const SIZE = 60;

const ICONS = {
  text: { Icon: lineIcon(Type, 2.5), size: 20 },
  break: { Icon: lineIcon(CirclePause, 1.75), size: 29 },
  video: { Icon: VideoIcon, size: 29 },
};

export type Addition = keyof typeof ICONS;

interface VideoActionButtonProps {
  readonly adds: Addition;
  readonly disabled?: boolean;
  readonly onAdd: (addition: Addition) => void;
}

function VideoActionButton({ adds, disabled = false, onAdd }: VideoActionButtonProps) {
  const t = useTranslation();
  const { Icon, size } = ICONS[adds];
  return (
    <RippleTouchable
      background={DARK}
      useForeground
      disabled={disabled}
      onPress={() => onAdd(adds)}
      style={[styles.button, disabled && styles.disabled]}
    >
      <View style={styles.icon}>
        <Icon fill={DARK} style={{ width: size, height: size }} />
      </View>
      <Text numberOfLines={1} style={styles.label}>
        {t(`global-user:tipsEdit.videoActionBar.${adds}`)}
      </Text>
    </RippleTouchable>
  );
}

interface VideoActionBarProps extends Pick<VideoActionButtonProps, 'onAdd'> {
  /** Only a text can be added there. */
  readonly isOnBreak: boolean;
}

export const VideoActionBar = memo(function VideoActionBar({ isOnBreak, onAdd }: VideoActionBarProps) {
  return (
    <View style={styles.bar}>
      <View style={styles.buttons}>
        <VideoActionButton adds="text" onAdd={onAdd} />
        <VideoActionButton adds="break" disabled={isOnBreak} onAdd={onAdd} />
        <VideoActionButton adds="video" disabled={isOnBreak} onAdd={onAdd} />
      </View>
    </View>
  );
});

const styles = StyleSheet.create({
  bar: { alignItems: 'center', backgroundColor: 'white' },
  buttons: { flexDirection: 'row', borderRightWidth: 1, borderColor: DARK },
  button: {
    minWidth: 1.2 * SIZE,
    height: SIZE,
    paddingHorizontal: 4,
    alignItems: 'center',
    justifyContent: 'center',
    borderLeftWidth: 1,
    borderColor: DARK,
    backgroundColor: 'white',
  },
  disabled: { backgroundColor: '#6f6f6f' },
  icon: { width: SIZE / 2, height: SIZE / 2, alignItems: 'center', justifyContent: 'center' },
  label: { fontSize: 13, fontWeight: 'bold', color: DARK },
});
