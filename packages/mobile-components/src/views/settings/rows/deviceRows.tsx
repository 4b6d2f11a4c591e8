/*
 * Holds the rows that concern the device: the limit for offline files and the switch for a shared
 * device. The slider works on local state while it moves and reaches the store when the move ends.
 * The switch has no such state and shows what the store says.
 */
import { isSharedDevice } from '@meridane/core/design/devicePolicy';
import { getMaxAllowedCacheSize } from '@meridane/core/offline/cache';
import { getHumanFileSize } from '@meridane/core/offline/fileSize';
import { updateAllowedMaxFileSize } from '@meridane/core/offline/thunks';
import { toggleIsSharedDevice } from '@meridane/core/session/actions';
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { TEXT_COLOR } from '../../../components/design/colors';
import { useTranslation } from '../../../components/i18n/useTranslation';
import { PlatformSlider } from '../../../components/slider/PlatformSlider';
import { useAppDispatch, useAppSelector } from '../../../components/state/hooks';
import { Text } from '../../../components/text/Text';
import { Labelled, SettingsCard, SwitchLine } from './parts';

/**
 * The slider counts in megabytes, the formatter in bytes: 500 becomes 500 * 1024 * 1024 =
 * 524288000.
 */
const sizeText = (megabytes: number): string => getHumanFileSize(megabytes * 1024 * 1024);

/** A lower limit deletes files: it counts only once the thumb is let go. */
export function SettingsOfflineStorage() {
  const t = useTranslation();
  const dispatch = useAppDispatch();
  // The selector hook runs at each render, as hooks must, but the state keeps its first result.
  // The slider thus gets one unchanging `value`, and neither a drag nor the stored limit sets it
  // anew while it is in use.
  const [atFirst] = useState(useAppSelector(getMaxAllowedCacheSize));
  // Follows the thumb and feeds the text above the slider. Drag from 200 to 350 and the text
  // counts along, while the store still holds 200.
  const [limit, setLimit] = useState(atFirst);
  const label = t('global-user:parameters.offlineFileSize');
  return (
    <SettingsCard>
      <Labelled text={label}>
        <Text style={styles.size}>{sizeText(limit)}</Text>
      </Labelled>
      <PlatformSlider
        label={label}
        value={atFirst}
        maximumValue={1000}
        step={1}
        valueText={sizeText}
        onValueChange={setLimit}
        onSlidingComplete={(size) => {
          // Set once more with the final size, so that the text and the stored limit agree even if
          // the last move gave another number.
          setLimit(size);
          dispatch(updateAllowedMaxFileSize(size));
        }}
        style={styles.slider}
      />
    </SettingsCard>
  );
}

export function SettingsSharedDevice() {
  const t = useTranslation();
  const dispatch = useAppDispatch();
  // The position comes from the store, so the switch moves once the action has changed it there.
  const isShared = useAppSelector(isSharedDevice);
  return (
    <SettingsCard>
      <SwitchLine
        text={t('global-user:parameters.sharedDeviceDescription')}
        value={isShared}
        onToggle={() => dispatch(toggleIsSharedDevice())}
        offColor="#f4f3f4"
      />
    </SettingsCard>
  );
}

const styles = StyleSheet.create({
  size: { fontSize: 15, fontWeight: '700', color: TEXT_COLOR },
  slider: { width: 250, maxWidth: '100%', alignSelf: 'center' },
});
