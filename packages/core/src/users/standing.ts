import dayjs from 'dayjs';
import utc from 'dayjs/plugin/utc';
import { now } from '../common/clock';
import { getEdition } from '../config/edition';
import type { MaybePerson } from './person';

dayjs.extend(utc);

const MINUTE = 60_000;
/** For how long an account is a new one, in seconds. */
const NEW_ACCOUNT = 120;

/** Those who look after the app see technical details. */
export const isDebugUser = (user: MaybePerson): boolean =>
  !!getEdition().debugEmailDomains?.some((domain) => user?.email?.includes(domain));

/** The time that the user wants to learn is not over. */
export const hasAvailableTime = (user: MaybePerson): boolean => now() <= (user?.nextTimeTarget ?? 0);

/** In minutes; less than 0 once it is over. */
export function getTimeLeft(user: MaybePerson): number {
  const minutes = ((user?.nextTimeTarget ?? 0) - now()) / MINUTE;
  return minutes < 0 ? Math.floor(minutes) : Math.round(minutes);
}

export const hasRecentlyCreatedAccount = (user: MaybePerson): boolean =>
  !!user?.date && user.state === 'enable' && dayjs.utc(now()).diff(dayjs.utc(user.date), 's') <= NEW_ACCOUNT;

export const getCurrentPoints = (user: MaybePerson): number | undefined => user?.points;
