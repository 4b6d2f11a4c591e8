import type { EdgeInsets } from 'react-native-safe-area-context';

interface Size {
  readonly width: number;
  readonly height: number;
}

/** How far the controls of a film as wide as the window stay from its edges, so that no notch lies over them. */
export function clearEdges(ratio: number, { width, height }: Size, insets: EdgeInsets): EdgeInsets {
  const above = Math.max(0, height - width / ratio) / 2;
  return {
    ...insets,
    top: Math.max(0, insets.top - above),
    bottom: Math.max(0, insets.bottom - above),
  };
}
