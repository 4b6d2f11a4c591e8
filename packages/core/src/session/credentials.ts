/** The least that an organisation asks of a password unless it says otherwise. */
export const MIN_PASSWORD_LENGTH = 8;
export const MIN_VARIATION_NUMBER = 2;

/** Something, an at sign, something with a dot in it, and no white space anywhere. */
export const isEmailValid = (email: string): boolean => /^\S+@\S+\.\S+$/.test(email);

const KINDS = [/[0-9]/, /[a-z]/, /[A-Z]/, /[^0-9a-zA-Z\s]/];

/** Long enough, and of enough kinds of characters: digits, small letters, capitals and all others. */
export const isPasswordValid = (
  password: string,
  minPasswordLength: number = MIN_PASSWORD_LENGTH,
  minVariationNumber: number = MIN_VARIATION_NUMBER,
): boolean =>
  password !== '' &&
  password.length >= minPasswordLength &&
  KINDS.filter((kind) => kind.test(password)).length >= minVariationNumber;
