import { createContext, type ReactNode, useState } from 'react';
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { OpacityTouchable } from '../buttons/OpacityTouchable';
import { RatioBox } from '../cards/RatioBox';
import { useTranslation } from '../i18n/useTranslation';
import { Announcement } from '../notices/Announcement';
import { Text } from '../text/Text';

/** Tells the box that the video of this address is not to be had. */
export const VideoFailure = createContext<(address: string) => void>(() => undefined);

interface VideoBoxProps {
  /** Of the video that plays in it. */
  readonly address: string;
  /** Width to height. */
  readonly ratio: number;
  readonly style?: StyleProp<ViewStyle>;
  /** The video, and what lies over it. */
  readonly children: ReactNode;
}

/** The box of every player. In the place of a video that could not be loaded, and of all that lies over it, it offers another try. */
export function VideoBox({ address, ratio, style, children }: VideoBoxProps) {
  const t = useTranslation();
  const [failed, setFailed] = useState<string>();
  return (
    <RatioBox ratio={ratio} style={[styles.box, style]}>
      {failed === address ? (
        <Announcement text={t('global-user:retry')} style={StyleSheet.absoluteFill}>
          <OpacityTouchable onPress={() => setFailed(undefined)} style={styles.failed}>
            <Text style={styles.retry}>{t('global-user:retry')}</Text>
          </OpacityTouchable>
        </Announcement>
      ) : (
        <VideoFailure value={setFailed}>{children}</VideoFailure>
      )}
    </RatioBox>
  );
}

const styles = StyleSheet.create({
  box: { width: '100%', overflow: 'hidden', backgroundColor: 'black' },
  failed: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  retry: { fontSize: 16, fontWeight: 'bold', color: 'red' },
});
