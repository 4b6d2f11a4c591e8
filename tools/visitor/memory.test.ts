import { expect, test } from 'vitest';
import { Memory } from './memory';

const home = { place: 'home plain', controls: ['round Battles', 'round Menu', 'round Help'] };
const menu = { place: 'menu plain', controls: ['row Settings', 'row Team', 'cross Close'] };
const help = { place: 'help plain', controls: ['cross Close'] };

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

test('one more entry of a list whose entries all lead to the same page appeals little', () => {
  const memory = new Memory();
  const list = { place: 'list plain', controls: [...'abcdefgh'].map((name) => `card ${name}`) };
  memory.note({ leads: false }, list);
  for (const pressed of 'abcdefg') {
    memory.note({ pressed, leads: true }, { place: 'lesson plain', controls: ['cross Close'] });
    memory.note({ pressed: 'Close', leads: true }, list);
  }
  expect(memory.appeal('h')).toBeLessThan(0.3);
});

test('what shows something new to press is news, also where the page stays the same', () => {
  const memory = new Memory();
  const question = (answer: string) => ({ place: 'quiz plain', controls: ['cross Close', `pill ${answer}`] });
  memory.note({ leads: false }, question('Yes'));
  memory.note({ pressed: 'Yes', leads: true }, question('Yes'));
  expect(memory.sinceNews).toBe(1);
  memory.note({ pressed: 'Yes', leads: true }, question('No'));
  expect(memory.sinceNews).toBe(0);
});
