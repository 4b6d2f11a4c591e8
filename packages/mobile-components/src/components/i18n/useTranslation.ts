import { getTranslate, onLanguageChange, type Translate } from '@meridane/core/i18n/translate';
import { useSyncExternalStore } from 'react';

/** The text lookup for a component, which draws again when the interface language changes. */
export const useTranslation = (): Translate =>
  useSyncExternalStore(onLanguageChange, getTranslate, getTranslate);
