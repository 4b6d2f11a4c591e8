import { getLocalFileUrlFromName } from '@meridane/core/offline/filePaths';
import { getAssetUrl } from '@meridane/core/tips/film/assets';
import type { Span } from '@meridane/core/tips/film/overlayEdits';
import type { TipAsset } from '@meridane/core/tips/records';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useDesign } from '../../../components/design/useDesign';
import { useTranslation } from '../../../components/i18n/useTranslation';
import { useHasFocus } from '../../../components/state/useHasFocus';
import { VideoPlayer } from '../../../components/video/VideoPlayer';
import { DARK } from '../chrome/colors';
import { EditorFoot } from '../chrome/EditorFoot';
import { FilmFrame } from '../chrome/FilmFrame';
import { AssetTimelineBar } from '../timeline/bars';

interface TimelinePartEditFormProps {
  readonly asset: TipAsset;
  /** In the recording's own time. */
  readonly span: Span;
  readonly color: string | undefined;
  readonly onTrim: (span: Span) => void;
  readonly onDelete: () => void;
}

/** A recording, played within the span that the trimmer under it shows. */
export function TimelinePartEditForm({ asset, span, color, onTrim, onDelete }: TimelinePartEditFormProps) {
  const t = useTranslation();
  const design = useDesign();
  const hasFocus = useHasFocus();
  const [startPos, endPos] = span;
  const file = getAssetUrl(asset);
  if (!file) return null;
  return (
    <ScrollView style={styles.page} contentContainerStyle={styles.content}>
      <FilmFrame>
        <View style={styles.square}>
          {/* It makes way for the home's player as soon as the page begins to leave. */}
          {hasFocus && (
            <VideoPlayer
              source={{ uri: getLocalFileUrlFromName(file) }}
              startTime={startPos}
              endTime={endPos || undefined}
              videoRatio={1}
              resizeMode="cover"
              showScreenControls={false}
              showTimeMoveControls={false}
              style={styles.square}
            />
          )}
        </View>
      </FilmFrame>
      <AssetTimelineBar
        {...{ asset, design, startPos, endPos }}
        trimmerStep={1000}
        pickerColor={color}
        onChange={onTrim}
      />
      <EditorFoot
        helpText={t('global-user:tipsEdit.assets.trimHelpText')}
        helpWidth={420}
        deleteText={t('global-user:tipsEdit.assets.deleteSequence')}
        deleteWarning={t('global-user:tipsEdit.assets.deleteWarning')}
        onDelete={onDelete}
      />
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: DARK },
  content: { flexGrow: 1 },
  square: { aspectRatio: 1, backgroundColor: '#D8D8D8' },
});
