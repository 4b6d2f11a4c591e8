import { now } from '@meridane/core/common/clock';
import { onLanguageChange } from '@meridane/core/i18n/translate';
import { useSyncExternalStore } from 'react';

/** A timer set for midnight would be late by the time that the phone has slept. */
const CHECK_INTERVAL = 60_000;

const today = (): string => new Date(now()).toDateString();

function subscribe(listener: () => void): () => void {
  let day = today();
  const timer = setInterval(() => {
    if (day === today()) return;
    day = today();
    listener();
  }, CHECK_INTERVAL);
  const stopListening = onLanguageChange(listener);
  return () => {
    clearInterval(timer);
    stopListening();
  };
}

/** A date in words, such as "Today at 9:30", written again when the day or the language changes. */
export const useDateText = <T extends string | null>(write: () => T): T =>
  useSyncExternalStore(subscribe, write, write);
