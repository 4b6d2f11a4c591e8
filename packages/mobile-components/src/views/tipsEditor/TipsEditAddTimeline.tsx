import { deleteFileOrFolder, getLocalFileUrlFromName } from '@meridane/core/offline/filePaths';
import { hidePortal, PORTALS, showPortal } from '@meridane/core/portals/portals';
import {
  addRecordedClips,
  dropRecordedClips,
  isLossUnread,
  keepTakes,
  takeClipsBack,
  tellOfLostClip,
} from '@meridane/core/tips/clips/recording';
import type { RecordedClip } from '@meridane/core/tips/records';
import { afterInteractions } from '@meridane/platform/interactions';
import { useSteadyHandler } from '@meridane/platform/steadyHandler';
import { useRef, useState } from 'react';
import { useBackButton } from '../../components/device/useBackButton';
import { useTranslation } from '../../components/i18n/useTranslation';
import { useAppDispatch, useAppSelector } from '../../components/state/hooks';
import { useRequest } from '../../components/state/useRequest';
import type { ScreenProps } from '../../navigation/screenProps';
import { goToEditTips, leaveRecorder } from '../../navigation/tipsActions';
import { TipsEditScreenHeader } from './chrome/TipsEditScreenHeader';
import { useEditedTip } from './editedTip';
import { CameraRecorder } from './recorder/CameraRecorder';
import { VideoProcessingLoader } from './recorder/VideoProcessingLoader';

/** The document folder moves with an iPhone's updates. */
const whereItLies = (clip: RecordedClip): RecordedClip => ({
  ...clip,
  url: getLocalFileUrlFromName(clip.url),
});

/** Records clips, and makes them parts of the tip at the marker. */
export function TipsEditAddTimeline({ route }: ScreenProps<'TipsEditAddTimeline'>) {
  const t = useTranslation();
  const dispatch = useAppDispatch();
  const { send } = useRequest();
  const tip = useEditedTip();
  const { markerPosition = 0, insteadOf } = route.params ?? {};
  const [clips, setClips] = useState<readonly RecordedClip[]>(() => (tip._takes ?? []).map(whereItLies));
  const change = (changed: readonly RecordedClip[]) => {
    setClips(changed);
    dispatch(keepTakes(tip.cid, changed));
  };
  const [isRecording, setRecording] = useState(false);
  const isLossNews = useAppSelector(isLossUnread);
  /** Of the processing; nothing while there is none. */
  const [progress, setProgress] = useState<number>();

  const process = () => {
    setProgress(5);
    const comeBack = (error: unknown) => {
      console.warn('The recorded clips could not be processed', error);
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

  // The end of a recording can come when its author has left.
  const hasLeft = useRef(false);
  const add = useSteadyHandler((url: string, duration: number) => {
    if (!hasLeft.current) change([...clips, { url, duration }]);
  });
  const tellOfLoss = async () => {
    if (!hasLeft.current) await dispatch(tellOfLostClip());
  };
  const removeLast = () => {
    dispatch(takeClipsBack(tip.cid, clips.slice(-1)));
    for (const { url } of clips.slice(-1)) deleteFileOrFolder(url);
    change(clips.slice(0, -1));
  };

  const quit = () => {
    hasLeft.current = true;
    dispatch(leaveRecorder());
  };
  const leave = () => {
    if (progress !== undefined) return;
    if (clips.length === 0) return quit();
    const hide = () => dispatch(hidePortal(PORTALS.DELETION_MODAL));
    const onConfirm = () => {
      hide();
      quit();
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
        disableValidate={clips.length === 0 || isRecording || isLossNews}
        onValidate={process}
        onClose={leave}
      />
      <CameraRecorder
        videoList={clips}
        onVideoUrlChange={add}
        onLoss={tellOfLoss}
        onRemoveVideo={removeLast}
        onRecordingChange={setRecording}
      />
    </>
  );
}
