import { deleteFileOrFolder, findLocalFile } from '@meridane/core/offline/filePaths';
import { hidePortal, PORTALS, showPortal } from '@meridane/core/portals/portals';
import type { RecordedClip } from '@meridane/core/tips/clips/files';
import { addRecordedClips, dropRecordedClips } from '@meridane/core/tips/clips/recording';
import { afterInteractions } from '@meridane/platform/interactions';
import { useState } from 'react';
import { useBackButton } from '../../components/device/useBackButton';
import { useTranslation } from '../../components/i18n/useTranslation';
import { useAppDispatch } from '../../components/state/hooks';
import { useRequest } from '../../components/state/useRequest';
import type { ScreenProps } from '../../navigation/screenProps';
import { goToEditTips, leaveRecorder } from '../../navigation/tipsActions';
import { TipsEditScreenHeader } from './chrome/TipsEditScreenHeader';
import { useEditedTip } from './editedTip';
import { CameraRecorder } from './recorder/CameraRecorder';
import { VideoProcessingLoader } from './recorder/VideoProcessingLoader';

/** A failed processing may have moved the file. */
const whereItIs = async (clip: RecordedClip): Promise<RecordedClip> => ({
  ...clip,
  url: (await findLocalFile(clip.url)) ?? clip.url,
});

/** Records clips, and makes them parts of the tip at the marker. */
export function TipsEditAddTimeline({ route }: ScreenProps<'TipsEditAddTimeline'>) {
  const t = useTranslation();
  const dispatch = useAppDispatch();
  const { send } = useRequest();
  const tip = useEditedTip();
  const { markerPosition = 0, insteadOf } = route.params ?? {};
  const [clips, setClips] = useState<readonly RecordedClip[]>([]);
  const [isRecording, setRecording] = useState(false);
  /** Of the processing; nothing while there is none. */
  const [progress, setProgress] = useState<number>();

  const process = () => {
    setProgress(5);
    const comeBack = async (error: unknown) => {
      console.warn('The recorded clips could not be processed', error);
      setClips(await Promise.all(clips.map(whereItIs)));
      setProgress(undefined);
    };
    afterInteractions(() =>
      send(addRecordedClips(tip.cid, clips, markerPosition, insteadOf), {
        next: setProgress,
        error: comeBack,
        complete: () => dispatch(goToEditTips({ tipsCid: tip.cid, tipsType: 'tips' })),
      }),
    );
  };

  const removeLast = () => {
    for (const { url } of clips.slice(-1)) deleteFileOrFolder(url);
    setClips(clips.slice(0, -1));
  };

  const leave = () => {
    if (progress !== undefined) return;
    if (clips.length === 0) return dispatch(leaveRecorder());
    const hide = () => dispatch(hidePortal(PORTALS.DELETION_MODAL));
    const onConfirm = () => {
      hide();
      dispatch(leaveRecorder());
      dispatch(dropRecordedClips(tip.cid, clips));
      for (const { url } of clips) deleteFileOrFolder(url);
    };
    const texts = {
      text: t('global-user:tipsEdit.recording.looseContentWarning'),
      confirmBtnText: t('global-user:quit'),
    };
    dispatch(showPortal(PORTALS.DELETION_MODAL, { ...texts, position: 'top', onClose: hide, onConfirm }));
  };
  useBackButton(leave);

  if (progress !== undefined) {
    return <VideoProcessingLoader text={t('global-user:tipsEdit.processingVideo')} progress={progress} />;
  }
  return (
    <>
      <TipsEditScreenHeader
        lightMode
        // The clip that is being recorded would be lost.
        disableValidate={clips.length === 0 || isRecording}
        onValidate={process}
        onClose={leave}
      />
      <CameraRecorder
        videoList={clips}
        onVideoUrlChange={(url, duration) => setClips((earlier) => [...earlier, { url, duration }])}
        onRemoveVideo={removeLast}
        onRecordingChange={setRecording}
      />
    </>
  );
}
