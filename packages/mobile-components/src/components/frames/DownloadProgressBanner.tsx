import { getDownloadFilesProgress } from '@meridane/core/offline/cache';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { OpacityTouchable } from '../buttons/OpacityTouchable';
import { LAYERS } from '../design/layers';
import { useDesign } from '../design/useDesign';
import { useGround } from '../device/ground';
import { useConnected } from '../device/useConnected';
import { useKeyboardHeight } from '../device/useKeyboardHeight';
import { useTranslation } from '../i18n/useTranslation';
import { CloseIcon } from '../icons/CloseIcon';
import { ThinProgressBar } from '../progress/ThinProgressBar';
import { useAppSelector } from '../state/hooks';
import { Text } from '../text/Text';

/**
 * Says how far the downloads have got; once closed, it stays away while they go on. It takes its room from the pages:
 * whatever stands at their foot stays in reach.
 */
export function DownloadProgressBanner() {
  const t = useTranslation();
  const design = useDesign();
  const progress = useAppSelector(getDownloadFilesProgress);
  const [isClosed, setIsClosed] = useState(false);
  // It would lie behind the keyboard, and whatever stands on that would stand too high.
  const isTyping = useKeyboardHeight() > 0;
  const isFullScreen = useAppSelector(({ appContextNatif }) => !!appContextNatif.fullScreenOpen);
  // Before anything is counted there is no number.
  const isCounting = Number.isFinite(progress) && progress < 100;
  // Without a network it would stand still for hours.
  const isStalled = useAppSelector(({ offlineFiles }) => offlineFiles.isStalled);
  const isComing = useConnected() && !isStalled;
  const isShown = isCounting && isComing && !isClosed && !isTyping && !isFullScreen;
  useGround(isShown ? { foot: design.mainColor } : {});
  if (!isShown) return null;
  return (
    <View testID="download.banner" style={[styles.banner, { backgroundColor: design.mainColor }]}>
      <View style={styles.side} />
      <View style={styles.progress}>
        <Text numberOfLines={1} style={[styles.text, { color: design.mainColorText }]}>
          {t('global-user:downloadInProgress')}
        </Text>
        <ThinProgressBar
          label={t('global-user:downloadInProgress')}
          progress={progress}
          barColor={design.secondaryColor}
          containerStyle={[styles.bar, { backgroundColor: design.secondaryColorText }]}
        />
      </View>
      <OpacityTouchable
        // The page beside it may have a "Close" of its own.
        accessibilityLabel={`${t('global-user:close')}, ${t('global-user:downloadInProgress')}`}
        onPress={() => setIsClosed(true)}
        style={styles.side}
      >
        <CloseIcon fill="white" style={styles.close} />
      </OpacityTouchable>
    </View>
  );
}

const styles = StyleSheet.create({
  banner: {
    height: 40,
    zIndex: LAYERS.banner,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
  },
  side: { width: 40, height: 40, alignItems: 'center', justifyContent: 'center' },
  progress: { flexShrink: 1, alignItems: 'center', gap: 5 },
  text: { fontSize: 10 },
  bar: { width: 200, height: 5 },
  close: { width: 14, height: 14 },
});
