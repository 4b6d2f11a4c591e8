export type Phone = 'android' | 'ios';

const KEY = 'phone';

/** `?phone=ios` in the address; the choice outlives the address, which changes with the screen. */
function readPhone(): Phone {
  if (typeof sessionStorage === 'undefined' || typeof location === 'undefined') return 'android';
  const asked = new URLSearchParams(location.search).get(KEY);
  if (asked) sessionStorage.setItem(KEY, asked);
  return sessionStorage.getItem(KEY) === 'ios' ? 'ios' : 'android';
}

let phone = readPhone();

/** The phone that the browser plays. */
export const getPhone = (): Phone => phone;

export const isIos = (): boolean => phone === 'ios';
export const isAndroid = (): boolean => phone === 'android';

/** Lets tests try the other phone. */
export function playPhone(other: Phone): void {
  phone = other;
}

/** A phone of today. */
export const getAndroidApiLevel = (): number => 36;
