import { useState } from 'react';
import { useTranslation } from '../i18n/useTranslation';
import { useSpoken } from '../notices/useSpoken';

/** Soon enough to end what one is doing, in seconds. */
const REMINDER = 10;

/**
 * Has a screen reader say how long a countdown is, and once more when little is left. It gives the words for the time
 * that is left now; `say` puts the seconds into words.
 */
export function useSpokenTimeLeft(seconds: number, say: (seconds: number) => string = String): string {
  const t = useTranslation();
  const [whole] = useState(seconds);
  const inWords = (left: number) => `${say(left)} ${t('global-user:memorize.remaining')}`;
  useSpoken(inWords(seconds > REMINDER ? whole : Math.min(whole, REMINDER)));
  return inWords(Math.max(0, seconds));
}
