import dayjs from 'dayjs';
import relativeTime from 'dayjs/plugin/relativeTime';

dayjs.extend(relativeTime);

/** "5 minutes", in the interface language. */
export function humanizeSeconds(seconds: number): string {
  const start = dayjs(0);
  return start.add(seconds, 'second').from(start, true);
}
