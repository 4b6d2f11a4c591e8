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

test('somebody stays for a while where a deed has shown something new, and not where they only come back', () => {
  const memory = new Memory();
  const question = (answer: string) => ({ place: 'quiz plain', controls: ['cross Close', `pill ${answer}`] });
  const answer = (pressed: string, next: typeof home) => memory.note({ pressed, leads: true }, next);
  memory.note({ leads: false }, question('Yes'));
  for (let again = 0; again < 9; again++) answer('Yes', question('Yes'));
  expect(memory.isCurious).toBe(false);
  answer('Yes', question('No'));
  expect(memory.isCurious).toBe(true);
  answer('Close', home);
  answer('Help', question('Perhaps'));
  expect(memory.isCurious).toBe(false);
});
