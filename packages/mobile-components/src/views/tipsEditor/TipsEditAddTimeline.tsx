import { deleteFileOrFolder, findLocalFile } from '@meridane/core/offline/filePaths';
import { hidePortal, PORTALS, showPortal } from '@meridane/core/portals/portals';
import { deleteLocalTips, type RecordedClip } from '@meridane/core/tips/clips/files';
import { addRecordedClips } from '@meridane/core/tips/clips/recording';
import { getTipsTimeline } from '@meridane/core/tips/film/timeline';
import { afterInteractions } from '@meridane/platform/interactions';
import { useState } from 'react';
import { useBackButton } from '../../components/device/useBackButton';
import { useTranslation } from '../../components/i18n/useTranslation';
import { useAppDispatch } from '../../components/state/hooks';
import { useRequest } from '../../components/state/useRequest';
import { goBack } from '../../navigation/actions';
import type { ScreenProps } from '../../navigation/screenProps';
import { goToEditTips } from '../../navigation/tipsActions';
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
      send(addRecordedClips(tip.cid, clips, route.params?.markerPosition ?? 0), {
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
    if (clips.length === 0) return dispatch(goBack());
    const hide = () => dispatch(hidePortal(PORTALS.DELETION_MODAL));
    const onConfirm = () => {
      hide();
      dispatch(goBack());
      for (const { url } of clips) deleteFileOrFolder(url);
      if (!getTipsTimeline(tip)?.length) dispatch(deleteLocalTips([tip]));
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
