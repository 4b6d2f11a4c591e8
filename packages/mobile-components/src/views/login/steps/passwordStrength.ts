import { t } from '@meridane/core/i18n/translate';

interface StrengthLevel {
  readonly label: string;
  readonly labelColor: string;
  readonly activeBarColor: string;
}

/** From the weakest to the strongest, in the language of this moment. */
export function passwordStrengthLevels(): readonly StrengthLevel[] {
  const level = (label: string, labelColor: string) => ({ label, labelColor, activeBarColor: '#fff' });
  return [
    level(t('global-user:login.passwordStrength.level2'), '#ff1a1a'),
    level(t('global-user:login.passwordStrength.level2'), '#ff6600'),
    level(t('global-user:login.passwordStrength.level3'), '#f09630'),
    level(t('global-user:login.passwordStrength.level3'), '#ffc34d'),
    level(t('global-user:login.passwordStrength.level5'), '#ffc34d'),
    level(t('global-user:login.passwordStrength.level5'), '#cccc00'),
    level(t('global-user:login.passwordStrength.level6'), '#cccc00'),
    level(t('global-user:login.passwordStrength.level7'), '#99cc00'),
    level(t('global-user:login.passwordStrength.level8'), '#99cc00'),
    level(t('global-user:login.passwordStrength.level9'), '#179b19'),
  ];
}

/** How many characters of each kind there are to guess from. */
const KINDS: readonly (readonly [RegExp, number])[] = [
  [/[0-9]/, 10],
  [/[a-z]/, 26],
  [/[A-Z]/, 26],
  [/[^0-9a-zA-Z]/, 33],
];
const BITS_OF_A_LEVEL = 10;

/** What follows from the character before it, as in "aaa", "abc" and "321", hardly makes guessing longer. */
const weigh = (password: string): number =>
  [...password].reduce((sum, character, i, all) => {
    const step = (character.codePointAt(0) ?? 0) - (all[i - 1]?.codePointAt(0) ?? Number.NaN);
    return sum + (Math.abs(step) <= 1 ? 0.3 : 1);
  }, 0);

/** From 1 to 10, by how long a program would have to guess; 0 for nothing. */
export function ratePassword(password: string): number {
  if (password === '') return 0;
  const choices = KINDS.reduce((sum, [kind, count]) => sum + (kind.test(password) ? count : 0), 0);
  const bits = Math.log2(choices) * weigh(password);
  return Math.min(10, Math.ceil(bits / BITS_OF_A_LEVEL));
}
