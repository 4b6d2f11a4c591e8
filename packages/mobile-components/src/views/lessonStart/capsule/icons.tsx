/*
 * Supplies the scan, diagnostic and level icons of the start tab. The bars of a level icon share a
 * bottom edge at 15: bar 1 runs from 9.5 over 5.5, bar 3 from 0.5 over 14.5. Bars above `lit` stay
 * visible at a quarter opacity.
 */
import Pentagon from 'lucide-react-native/icons/pentagon';
import ScanQrCode from 'lucide-react-native/icons/scan-qr-code';
import { Rect, Svg } from 'react-native-svg';
import { type IconComponent, sizeOf } from '../../../components/icons/iconProps';
import { lineIcon } from '../../../components/icons/lineIcon';

export const ScanIcon = lineIcon(ScanQrCode);
export const DiagnosticIcon = lineIcon(Pentagon, 2.25);

/** Three rising bars, of which so many are lit. */
export const levelIcon =
  (lit: number): IconComponent =>
  ({ fill, style }) => (
    <Svg viewBox="0 0 16 16" style={style} {...sizeOf(style)}>
      {[1, 2, 3].map((bar) => (
        <Rect
          key={bar}
          x={bar * 5.5 - 5}
          y={14 - bar * 4.5}
          width={4}
          height={bar * 4.5 + 1}
          rx={1}
          fill={fill}
          opacity={bar <= lit ? 1 : 0.25}
        />
      ))}
    </Svg>
  );
