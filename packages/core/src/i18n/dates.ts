import { getDeviceRegion } from '@meridane/platform/locale';
import { TRANSLATIONS_EN } from '@meridane/translations/en';
import dayjs, { type ConfigType } from 'dayjs';
import calendar from 'dayjs/plugin/calendar';
import localizedFormat from 'dayjs/plugin/localizedFormat';
import relativeTime from 'dayjs/plugin/relativeTime';
import updateLocale from 'dayjs/plugin/updateLocale';
import { EMPTY, type Observable, of, tap } from 'rxjs';
import { now } from '../common/clock';
import { calendarFormsOf } from './calendarForms';
import { DEFAULT_LOCALE } from './locales';
import 'dayjs/locale/ar';
import 'dayjs/locale/da';
import 'dayjs/locale/de';
import 'dayjs/locale/el';
import 'dayjs/locale/es';
import 'dayjs/locale/fi';
import 'dayjs/locale/fr';
import 'dayjs/locale/hu';
import 'dayjs/locale/it';
import 'dayjs/locale/ja';
import 'dayjs/locale/ko';
import 'dayjs/locale/nb';
import 'dayjs/locale/nl';
import 'dayjs/locale/pl';
import 'dayjs/locale/pt';
import 'dayjs/locale/pt-br';
import 'dayjs/locale/ro';
import 'dayjs/locale/ru';
import 'dayjs/locale/sv';
import 'dayjs/locale/tr';
import 'dayjs/locale/uk';
import 'dayjs/locale/vi';
import 'dayjs/locale/zh';
import 'dayjs/locale/zh-cn';
import 'dayjs/locale/zh-hk';
import 'dayjs/locale/zh-tw';

dayjs.extend(calendar);
dayjs.extend(localizedFormat);
dayjs.extend(relativeTime);
dayjs.extend(updateLocale);

// The library capitalises Romanian months, and has Greek ones only as they stand without a day.
dayjs.updateLocale('ro', { months: dayjs.Ls.ro?.months?.map((month) => month.toLowerCase()) });
dayjs.updateLocale('el', {
  months:
    'Ιανουαρίου Φεβρουαρίου Μαρτίου Απριλίου Μαΐου Ιουνίου Ιουλίου Αυγούστου Σεπτεμβρίου Οκτωβρίου Νοεμβρίου Δεκεμβρίου'.split(
      ' ',
    ),
  meridiem: (hour: number) => (hour < 12 ? 'π.μ.' : 'μ.μ.'),
});

/** The United States with their territories, and the Philippines; English has the day first everywhere else. */
const MONTH_FIRST = ['US', 'AS', 'GU', 'MH', 'MP', 'PH', 'PR', 'UM', 'VI'];
/** The library has English dates as the United States write them. */
const WITH_MONTH_FIRST = dayjs.Ls.en?.formats;
const WITH_DAY_FIRST = {
  L: 'DD/MM/YYYY',
  LL: 'D MMMM YYYY',
  LLL: 'D MMMM YYYY h:mm A',
  LLLL: 'dddd, D MMMM YYYY h:mm A',
};

/** How a language words times: `future` and `past` wrap the wording of a span, such as `dd` for days. */
export type RelativeTimes = Readonly<Record<string, string>>;

/** Both written forms of Norwegian format dates alike. */
const ALIASES: Readonly<Record<string, string>> = { no: 'nb', nn: 'nb' };
const formatLocale = (code: string) => ALIASES[code] ?? code;

/** Every language's formats come with the app. */
export const loadDateFormatLocale = (_code: string): Observable<never> => EMPTY;

export function changeDateFormatLocale(code: string): Observable<string> {
  const hasMonthFirst = MONTH_FIRST.includes(getDeviceRegion() ?? 'US');
  dayjs.updateLocale('en', { formats: hasMonthFirst ? WITH_MONTH_FIRST : WITH_DAY_FIRST });
  return of(formatLocale(code)).pipe(tap((locale) => dayjs.locale(locale)));
}

export function setRelativeTimes(code: string, relativeTimes: RelativeTimes): void {
  dayjs.updateLocale(formatLocale(code), { relativeTime: relativeTimes });
}

// As for the texts, English stands ready from the first line on.
setRelativeTimes(DEFAULT_LOCALE, TRANSLATIONS_EN.relativeTime);
dayjs.locale(DEFAULT_LOCALE);

/** The language in which dates are written: part of the key wherever a written date is remembered. */
export const getDateLocale = (): string => dayjs.locale();

/**
 * A date by a pattern: "HH:mm", or in the order of the interface language "LL" (day) and "LLL" (day and time). Nothing for
 * a date that can't be read.
 */
export function formatDate(date: ConfigType, pattern: string): string {
  const moment = dayjs(date);
  return moment.isValid() ? moment.format(pattern) : '';
}

/** "3 days ago". Nothing for a date that can't be read, which dayjs would call "a month ago". */
export const formatFromNow = (date: ConfigType): string =>
  dayjs(date).isValid() ? dayjs(date).from(now()) : '';

/** "Today at 9:30 AM", yesterday or a day of the past week with its time; any other day as a date. */
export const formatCalendar = (date: ConfigType): string =>
  dayjs(date).calendar(now(), calendarFormsOf(dayjs.locale()));

/** "5 minutes", in the interface language. */
export function humanizeSeconds(seconds: number): string {
  const start = dayjs(0);
  return start.add(seconds, 'second').from(start, true);
}
