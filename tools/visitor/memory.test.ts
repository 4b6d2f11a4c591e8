import { expect, test } from 'vitest';
import { Memory } from './memory';

const home = { place: 'home plain', text: '', controls: ['round Battles', 'round Menu', 'round Help'] };
const menu = { place: 'menu plain', text: '', controls: ['row Settings', 'row Team', 'cross Close'] };
const help = { place: 'help plain', text: '', controls: ['cross Close'] };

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
  const appeals = ['Battles', 'Menu', 'Help'].map((control) => later.appeal(control));
  expect(appeals).toEqual([...appeals].sort((one, other) => other - one));
  expect(new Set(appeals).size).toBe(3);
});

test('who is shown something new again and again goes on', () => {
  const memory = new Memory();
  const page = (text: string) => ({ place: 'lesson plain', controls: ['pill Next', 'pill Previous'], text });
  memory.note({ leads: false }, page('1'));
  for (const text of ['2', '3', '4', '5', '6']) {
    memory.note({ pressed: 'Previous', leads: true }, page('1'));
    memory.note({ pressed: 'Next', leads: true }, page(text));
  }
  expect(memory.appeal('Next')).toBeGreaterThan(2 * memory.appeal('Previous'));
});
