import { expect, test } from 'vitest';
import { Memory } from './memory';

const home = { place: 'home', controls: ['Battles', 'Menu', 'Help'] };
const menu = { place: 'menu', controls: ['Settings', 'Team', 'Close'] };
const help = { place: 'help', controls: ['Close'] };

test('what nobody has pressed appeals most, then what leads there, and a way is known by where it led at last', () => {
  const memory = new Memory();
  const press = (pressed: string, view: typeof home) => memory.note({ pressed, leads: true }, view);
  memory.note({ leads: false }, home);
  for (let visit = 0; visit < 50; visit++) {
    press('Help', home);
    memory.note({ leads: false }, help);
    press('Close', home);
    press('Menu', menu);
    press('Close', home);
  }

  const later = new Memory(memory.all);
  later.note({ leads: false }, home);
  const appeals = home.controls.map((control) => later.appeal(control));
  expect(appeals).toEqual([...appeals].sort((one, other) => other - one));
  expect(new Set(appeals).size).toBe(3);
});

test('who is shown something new again and again goes on', () => {
  const memory = new Memory();
  const question = (number: string) => ({
    place: 'quiz',
    controls: ['Next', 'Skip', `A${number}`, `B${number}`],
  });
  memory.note({ leads: false }, question('a'));
  for (const number of 'bcdefgh') {
    memory.note({ pressed: 'Skip', leads: true }, question('a'));
    memory.note({ pressed: 'Next', leads: true }, question(number));
  }
  expect(memory.appeal('Next')).toBeGreaterThan(2 * memory.appeal('Skip'));
});
