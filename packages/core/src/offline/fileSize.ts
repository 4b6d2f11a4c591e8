const UNITS = ['kB', 'MB', 'GB', 'TB', 'PB', 'EB', 'ZB', 'YB'] as const;

/** A number of bytes as people read it: "999 B", "1.5 kB". */
export function getHumanFileSize(bytes: number): string {
  if (Math.abs(bytes) < 1000) return `${bytes} B`;
  let size = bytes / 1000;
  let unit = 0;
  while (Math.abs(size) >= 1000 && unit < UNITS.length - 1) {
    size /= 1000;
    unit++;
  }
  return `${size.toFixed(1)} ${UNITS[unit]}`;
}
