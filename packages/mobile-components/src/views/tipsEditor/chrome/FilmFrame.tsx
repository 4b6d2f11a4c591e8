import { getWindowDimensions } from '@meridane/core/context/layout';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useAppSelector } from '../../../components/state/hooks';

/** Wider than any phone. */
const LEAST = 440;
/** For the header, the timeline and the buttons. */
const ROOM = 400;

/** The whole window, unless a square of that width would push the timeline out of sight. */
export const useFilmWidth = (): number =>
  useAppSelector((state) => {
    const { width = LEAST, height = 0 } = getWindowDimensions(state) ?? {};
    return Math.min(width, Math.max(LEAST, height - ROOM));
  });

/** Around the player of an editing page. It keeps its square over a part whose clip is gone, where there is no player. */
export function FilmFrame({ children }: { readonly children: ReactNode }) {
  const side = useFilmWidth();
  return (
    <View style={styles.band}>
      <View style={[styles.film, { maxWidth: side, minHeight: side }]}>{children}</View>
    </View>
  );
}

const styles = StyleSheet.create({
  band: { alignItems: 'center', backgroundColor: 'black' },
  film: { width: '100%' },
});
