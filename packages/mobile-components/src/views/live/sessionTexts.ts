import { formatDate } from '@meridane/core/i18n/dates';
import type { Translate } from '@meridane/core/i18n/translate';
import { LIVE_STATUS, type LiveStatus } from '@meridane/core/liveSessions/records';

/** Nothing for a session without a date, which would read as now. */
export const formatStart = (startDate: string | undefined, pattern: 'LLL' | 'HH:mm'): string =>
  startDate ? formatDate(startDate, pattern) : '';

/** Nothing for a status that this version of the app doesn't know. */
export const statusLabel = (t: Translate, status: LiveStatus | undefined): string =>
  status && Object.values(LIVE_STATUS).includes(status) ? t(`global-user:live.statuses.${status}`) : '';
