const isTime = (ms: unknown): ms is number => typeof ms === 'number' && Number.isFinite(ms);

const twoDigits = (value: number) => String(Math.floor(value)).padStart(2, '0');

/** Minutes and seconds; the minutes go on beyond the hour. */
export function formatTime(ms: unknown): string {
  const seconds = isTime(ms) ? Math.max(0, ms) / 1000 : 0;
  return `${twoDigits(seconds / 60)}:${twoDigits(seconds % 60)}`;
}

/** Hours, minutes and seconds, exact to a tenth of a second. */
export function formatTimeWithMs(ms: unknown): string {
  if (!isTime(ms)) return '00:00:00';
  const clock = [(ms / 3_600_000) % 24, (ms / 60_000) % 60, (ms / 1000) % 60].map(twoDigits).join(':');
  return `${clock}.${Math.floor((ms % 1000) / 100)}00`;
}
