/**
 * Supplies the wording that `formatCalendar` hands to dayjs's calendar plugin for today, yesterday
 * and the past week. The dayjs locale picks a triple, whose places are then turned into the
 * plugin's named formats, so their order matters. Square brackets hold literal text, while `LT`
 * and `dddd` become the time and the weekday: "[Last] dddd [at] LT" gives "Last Friday at 9:30
 * AM".
 */
type Forms = readonly [today: string, yesterday: string, pastWeek: string];

const ENGLISH: Forms = ['[Today at] LT', '[Yesterday at] LT', '[Last] dddd [at] LT'];
const PORTUGUESE: Forms = ['[Hoje às] LT', '[Ontem às] LT', 'dddd [às] LT'];
const CHINESE: Forms = ['[今天] LT', '[昨天] LT', 'dddd LT'];

/** By date locale. Where "last" would have to agree with the weekday, the weekday stands alone. */
const FORMS: Readonly<Record<string, Forms>> = {
  ar: ['[اليوم الساعة] LT', '[أمس الساعة] LT', 'dddd [الساعة] LT'],
  da: ['[I dag kl.] LT', '[I går kl.] LT', '[I] dddd[s kl.] LT'],
  de: ['[Heute um] LT [Uhr]', '[Gestern um] LT [Uhr]', '[Letzten] dddd [um] LT [Uhr]'],
  el: ['[Σήμερα,] LT', '[Χθες,] LT', 'dddd[,] LT'],
  es: ['[Hoy,] LT', '[Ayer,] LT', '[El] dddd [pasado,] LT'],
  fi: ['[Tänään klo] LT', '[Eilen klo] LT', '[Viime] dddd[na klo] LT'],
  fr: ['[Aujourd’hui à] LT', '[Hier à] LT', 'dddd [dernier à] LT'],
  hu: ['[Ma] LT[-kor]', '[Tegnap] LT[-kor]', 'dddd[,] LT'],
  it: ['[Oggi alle] LT', '[Ieri alle] LT', 'dddd [alle] LT'],
  ja: ['[今日] LT', '[昨日] LT', 'dddd LT'],
  ko: ['[오늘] LT', '[어제] LT', '[지난] dddd LT'],
  nb: ['[I dag kl.] LT', '[I går kl.] LT', '[Sist] dddd [kl.] LT'],
  nl: ['[Vandaag om] LT', '[Gisteren om] LT', '[Afgelopen] dddd [om] LT'],
  pl: ['[Dziś o] LT', '[Wczoraj o] LT', 'dddd[,] LT'],
  pt: PORTUGUESE,
  'pt-br': PORTUGUESE,
  ro: ['[Azi la] LT', '[Ieri la] LT', 'dddd [la] LT'],
  ru: ['[Сегодня в] LT', '[Вчера в] LT', 'dddd[,] LT'],
  sv: ['[I dag] LT', '[I går] LT', '[I] dddd[s] LT'],
  tr: ['[Bugün] LT', '[Dün] LT', '[Geçen] dddd LT'],
  uk: ['[Сьогодні,] LT', '[Учора,] LT', 'dddd[,] LT'],
  vi: ['[Hôm nay lúc] LT', '[Hôm qua lúc] LT', 'dddd [vừa rồi lúc] LT'],
  zh: CHINESE,
  'zh-cn': CHINESE,
  'zh-hk': CHINESE,
  'zh-tw': CHINESE,
};

/** The patterns of a calendar date; the date library has them in English only. */
export function calendarFormsOf(locale: string) {
  // Locales without an entry, `en` among them, take the English triple. Norwegian `no` and `nn`
  // arrive here as `nb`, since dates.ts maps them before it sets the dayjs locale.
  const [sameDay, lastDay, lastWeek] = FORMS[locale] ?? ENGLISH;
  // Tomorrow, the coming week and days further off are plain numeric dates, so they need no words.
  return { sameDay, lastDay, lastWeek, nextDay: 'L', nextWeek: 'L', sameElse: 'L' };
}
