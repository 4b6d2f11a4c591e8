import type { RecordedClip } from '@meridane/core/tips/records';
import { Camera, type CameraControl, type CameraFacing } from '@meridane/platform/camera';
import { PERMISSIONS } from '@meridane/platform/permissions';
import SwitchCamera from 'lucide-react-native/icons/switch-camera';
import { useRef, useState } from 'react';
import { type LayoutChangeEvent, StyleSheet, View } from 'react-native';
import { OpacityTouchable } from '../../../components/buttons/OpacityTouchable';
import { PulseIconButton } from '../../../components/buttons/PulseIconButton';
import { TEXT_COLOR } from '../../../components/design/colors';
import { useDesign } from '../../../components/design/useDesign';
import { withPermissionGate } from '../../../components/device/withPermissionGate';
import { useTranslation } from '../../../components/i18n/useTranslation';
import { VideoIcon } from '../../../components/icons/icons';
import { lineIcon } from '../../../components/icons/lineIcon';
import { PlayIcon } from '../../../components/icons/playerIcons';
import { useLowScreen } from '../../../components/layout/useLowScreen';
import { useHasFocus } from '../../../components/state/useHasFocus';
import { VideoPlayer } from '../../../components/video/VideoPlayer';
import { leaveRecorder } from '../../../navigation/tipsActions';
import { CONTROLS_HEIGHT, RecordControls } from './RecordControls';
import { RecordingSequenceBar } from './RecordingSequenceBar';
import { useRecording } from './useRecording';

const SwitchIcon = lineIcon(SwitchCamera);

function ModeSwitch({ isPlayback, onPress }: { readonly isPlayback: boolean; readonly onPress: () => void }) {
  const t = useTranslation();
  const { mainColor } = useDesign();
  return (
    <OpacityTouchable
      accessibilityLabel={t(`global-user:tipsEdit.recording.${isPlayback ? 'showCamera' : 'showClip'}`)}
      onPress={onPress}
      style={styles.mode}
    >
      {isPlayback ? (
        <VideoIcon fill={mainColor} style={styles.toCamera} />
      ) : (
        <PlayIcon fill={mainColor} style={styles.toClip} />
      )}
    </OpacityTouchable>
  );
}

interface RecorderProps {
  /** The last one can be played back. */
  readonly videoList: readonly RecordedClip[];
  /** A clip has been recorded; its duration is in milliseconds. */
  readonly onVideoUrlChange: (url: string, duration: number) => void;
  /** No clip has come of a recording, which lasts until the author has been told. */
  readonly onLoss: () => Promise<void>;
  readonly onRemoveVideo: () => void;
  /** A recording lasts until its clip is in the list, or has failed. */
  readonly onRecordingChange: (isRecording: boolean) => void;
}

function Recorder({ videoList, onVideoUrlChange, onLoss, onRemoveVideo, onRecordingChange }: RecorderProps) {
  const t = useTranslation();
  const hasFocus = useHasFocus();
  const camera = useRef<CameraControl>(null);
  const [side, setSide] = useState(0);
  const [facing, setFacing] = useState<CameraFacing>('back');
  const [isPlayback, setPlayback] = useState(false);
  const { isRecording, canStop, currentTime, start, stop } = useRecording(camera, async (clip) => {
    if (clip) onVideoUrlChange(clip.url, clip.duration);
    else await onLoss();
    // The clip before a lost one would pass for it.
    setPlayback(!!clip);
    onRecordingChange(false);
  });
  const videoUrl = isRecording ? undefined : videoList.at(-1)?.url;
  const showsClip = isPlayback && !!videoUrl;

  const isLow = useLowScreen();
  const controls = isLow ? 0 : CONTROLS_HEIGHT;
  // On a screen that lies on its side, a square of its whole width would leave no room for the controls.
  const measure = ({ nativeEvent: { layout } }: LayoutChangeEvent) =>
    setSide(Math.max(0, Math.min(layout.width, layout.height - controls)));
  const record = () => {
    setPlayback(false);
    onRecordingChange(true);
    start();
  };
  const remove = () => {
    if (videoList.length === 1) setPlayback(false);
    onRemoveVideo();
  };

  return (
    <View onLayout={measure} style={[styles.recorder, isLow && styles.lying]}>
      <View style={[styles.band, isLow && styles.half]}>
        <View style={[styles.box, { width: side, height: side }]}>
          {side > 0 && hasFocus && (
            <Camera ref={camera} facing={facing} isCovered={showsClip} style={StyleSheet.absoluteFill} />
          )}
          {!isRecording && !isPlayback && (
            <PulseIconButton
              Icon={SwitchIcon}
              accessibilityLabel={t('global-user:tipsEdit.recording.switchCamera')}
              iconColor="white"
              bgColor="white"
              btnStyle={styles.switch}
              iconStyle={styles.switchIcon}
              onPress={() => setFacing(facing === 'back' ? 'front' : 'back')}
            />
          )}
          {showsClip && hasFocus && (
            <VideoPlayer
              key={videoUrl}
              source={{ uri: videoUrl }}
              autoplay
              videoRatio={1}
              resizeMode="cover"
              showSoundControls={false}
              showTimeMoveControls={false}
              showScreenControls={false}
              showProgressBarControls={false}
              style={styles.playback}
            />
          )}
          {!!videoUrl && <ModeSwitch isPlayback={isPlayback} onPress={() => setPlayback(!isPlayback)} />}
          {!isPlayback && (
            <RecordingSequenceBar videoList={videoList} currentTime={currentTime} style={styles.bar} />
          )}
        </View>
      </View>
      <View style={styles.half}>
        <RecordControls
          clips={videoList.length}
          isRecording={isRecording}
          canStopRecord={canStop}
          onRecordPress={isRecording ? stop : record}
          onRemovePress={remove}
        />
      </View>
    </View>
  );
}

/** The camera with its controls, once the author allows it. */
export const CameraRecorder = withPermissionGate({
  Component: Recorder,
  permissions: [PERMISSIONS.CAMERA, PERMISSIONS.MICROPHONE],
  onCancel: (dispatch) => dispatch(leaveRecorder()),
});

const styles = StyleSheet.create({
  recorder: { flex: 1, backgroundColor: 'white' },
  /** On a phone on its side the controls stand beside the picture. */
  lying: { flexDirection: 'row' },
  half: { flex: 1, justifyContent: 'center' },
  band: { alignItems: 'center', backgroundColor: 'black' },
  box: { overflow: 'hidden' },
  switch: { position: 'absolute', top: 6, right: 6, width: 56, height: 56 },
  switchIcon: { width: 28, height: 28 },
  playback: { position: 'absolute', top: 0, left: 0, backgroundColor: TEXT_COLOR },
  mode: {
    width: 50,
    height: 40,
    alignSelf: 'center',
    alignItems: 'center',
    justifyContent: 'center',
    paddingBottom: 4,
    borderBottomLeftRadius: 25,
    borderBottomRightRadius: 25,
    backgroundColor: 'rgba(255,255,255,0.85)',
  },
  toCamera: { width: 26, height: 26 },
  toClip: { width: 32, height: 32 },
  bar: { position: 'absolute', left: '3%', right: '3%', bottom: '2%' },
});
