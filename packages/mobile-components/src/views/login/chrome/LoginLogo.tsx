import type { ShippedImage } from '@meridane/core/config/records';
import { Picture } from '@meridane/platform/picture';
import { StyleSheet, View } from 'react-native';
import { useAppTitle } from '../../../components/design/useAppTitle';

interface LoginLogoProps {
  readonly logo?: ShippedImage;
  readonly smallSize: boolean;
}

/** The band at the top of every step; touches reach what lies under it. */
export function LoginLogo({ logo, smallSize }: LoginLogoProps) {
  const title = useAppTitle();
  return (
    <View
      accessible
      accessibilityRole="header"
      aria-level={1}
      accessibilityLabel={title}
      style={[styles.band, smallSize && styles.smallBand]}
    >
      {!!logo && (
        <Picture source={logo} resizeMode="contain" style={smallSize ? styles.smallLogo : styles.logo} />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  band: {
    position: 'absolute',
    top: 0,
    left: 0,
    right: 0,
    height: 190,
    alignItems: 'center',
    justifyContent: 'center',
    pointerEvents: 'none',
  },
  smallBand: { height: 60 },
  logo: { width: 250, height: 80 },
  smallLogo: { width: 125, height: 40 },
});
