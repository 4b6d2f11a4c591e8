import Delete from 'lucide-react-native/icons/delete';
import { StyleSheet, View } from 'react-native';
import { OpacityTouchable } from '../../../components/buttons/OpacityTouchable';
import { TEXT_COLOR } from '../../../components/design/colors';
import { useDesign } from '../../../components/design/useDesign';
import { useTranslation } from '../../../components/i18n/useTranslation';
import { AddIcon, VideoIcon } from '../../../components/icons/icons';
import { lineIcon } from '../../../components/icons/lineIcon';
import { StopIcon } from '../../../components/icons/playerIcons';
import { Text } from '../../../components/text/Text';

/** The least that they need. */
export const CONTROLS_HEIGHT = 220;

const RemoveIcon = lineIcon(Delete, 1.75);

const LOOKS = {
  start: { Icon: VideoIcon, size: 36, color: '#D8D8D8' },
  stop: { Icon: StopIcon, size: 28, color: 'rgb(220, 144, 142)' },
  add: { Icon: AddIcon, size: 36, color: undefined },
} as const;

interface RecordButtonProps {
  readonly does: keyof typeof LOOKS;
  readonly disabled: boolean;
  readonly onPress: () => void;
}

function RecordButton({ does, disabled, onPress }: RecordButtonProps) {
  const text = useTranslation()(`global-user:tipsEdit.recording.${does}`);
  const { mainColor } = useDesign();
  const { Icon, size } = LOOKS[does];
  const color = LOOKS[does].color ?? mainColor;
  return (
    <>
      <OpacityTouchable
        accessibilityLabel={text}
        disabled={disabled}
        onPress={onPress}
        style={[styles.ring, { borderColor: color }]}
      >
        <Icon fill={color} style={{ width: size, height: size }} />
      </OpacityTouchable>
      <Text aria-hidden style={styles.hint}>
        {text}
      </Text>
    </>
  );
}

interface DeleteSequenceButtonProps {
  /** Of which it deletes the last. */
  readonly clips: number;
  readonly onPress: () => void;
}

function DeleteSequenceButton({ clips, onPress }: DeleteSequenceButtonProps) {
  const t = useTranslation();
  return (
    <OpacityTouchable hitSlop={TOUCH_MARGIN} purpose={clips} onPress={onPress} style={styles.remove}>
      <RemoveIcon style={styles.removeIcon} />
      <Text style={styles.removeText}>{t('global-user:delete')}</Text>
    </OpacityTouchable>
  );
}

interface RecordControlsProps {
  readonly clips: number;
  readonly isRecording: boolean;
  readonly canStopRecord: boolean;
  readonly onRecordPress: () => void;
  readonly onRemovePress: () => void;
}

export function RecordControls({
  clips,
  isRecording,
  canStopRecord,
  onRecordPress,
  onRemovePress,
}: RecordControlsProps) {
  const atRest = clips > 0 ? 'add' : 'start';
  return (
    <View style={styles.controls}>
      <RecordButton
        does={isRecording ? 'stop' : atRest}
        disabled={isRecording && !canStopRecord}
        onPress={onRecordPress}
      />
      {clips > 0 && !isRecording && <DeleteSequenceButton clips={clips} onPress={onRemovePress} />}
    </View>
  );
}

const TOUCH_MARGIN = { top: 10, bottom: 10, left: 6, right: 6 };

const styles = StyleSheet.create({
  controls: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 10 },
  ring: {
    width: 90,
    height: 90,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 9,
    borderRadius: 45,
  },
  hint: { width: 260, minHeight: 54, fontSize: 15, lineHeight: 20, color: TEXT_COLOR, textAlign: 'center' },
  remove: { position: 'absolute', bottom: 10, flexDirection: 'row', alignItems: 'center', gap: 5 },
  removeIcon: { width: 28, height: 18 },
  removeText: { fontSize: 13, color: TEXT_COLOR },
});
