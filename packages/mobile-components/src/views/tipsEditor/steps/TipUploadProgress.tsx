/*
 * Shows one line of text and one bar for all of a tip's uploads together. Three selectors give the
 * list and the counts of running and failed uploads, and those counts decide between the uploading
 * text, the error text and nothing at all.
 */
import { sumOf } from '@meridane/core/common/sum';
import { getCurrentUploadsForTip, getUploadInError, getUploadInProgress } from '@meridane/core/tips/uploads';
import { StyleSheet, View } from 'react-native';
import { SECONDARY_TEXT_COLOR } from '../../../components/design/colors';
import { useDesign } from '../../../components/design/useDesign';
import { WARNING_COLOR } from '../../../components/fields/formParts';
import { useTranslation } from '../../../components/i18n/useTranslation';
import { Announcement } from '../../../components/notices/Announcement';
import { ThinProgressBar } from '../../../components/progress/ThinProgressBar';
import { useAppSelector } from '../../../components/state/hooks';

/** How far the files of a tip have got; nothing while none is on its way, unless several have failed and no other is there. */
export function TipUploadProgress({ tipId }: { readonly tipId: string }) {
  const t = useTranslation();
  const { mainColor } = useDesign();
  const all = useAppSelector((state) => getCurrentUploadsForTip(state, tipId));
  // The selectors give plain numbers, which compare equal when a new array holds as many uploads
  // as before.
  const running = useAppSelector((state) => getUploadInProgress(state, tipId).length);
  const failed = useAppSelector((state) => getUploadInError(state, tipId).length);
  // Two failures out of two give the error text. A single failure alone shows nothing, and two
  // failures beside a running upload still read as uploading.
  const haveAllFailed = failed > 1 && failed === all.length;
  if (!haveAllFailed && running === 0) return null;

  // The bar shows the plain mean, failed uploads included: 100, 50 and 0 give 50, whatever the
  // size of the files.
  const text = t(`global-user:tipsEdit.uploads.${haveAllFailed ? 'errorRetry' : 'uploading'}`);
  return (
    <View style={styles.line}>
      <Announcement isQuiet text={text} style={[styles.text, haveAllFailed && styles.failed]} />
      <ThinProgressBar
        label={text}
        progress={sumOf(all, ({ progress }) => progress) / all.length}
        barColor={mainColor}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  line: { gap: 5, paddingHorizontal: 16, paddingBottom: 10, backgroundColor: 'white' },
  text: { fontSize: 13, color: SECONDARY_TEXT_COLOR, textAlign: 'center' },
  failed: { color: WARNING_COLOR },
});
