import { getLogo } from '@meridane/core/design/design';
import type { PictureProps } from '@meridane/platform/picture';
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { useAppSelector } from '../state/hooks';
import { CachedImage } from './CachedImage';

interface MemberLogoProps {
  readonly onLoad?: PictureProps['onLoad'];
  readonly style?: StyleProp<ViewStyle>;
}

/** The organisation's logo, as large as its place allows; nothing when the design has none. */
export function MemberLogo({ onLoad, style }: MemberLogoProps) {
  const logo = useAppSelector(getLogo);
  return logo ? (
    <CachedImage url={logo} resizeMode="contain" onLoad={onLoad} style={[styles.logo, style]} />
  ) : null;
}

const styles = StyleSheet.create({ logo: { width: '100%', height: '100%' } });
