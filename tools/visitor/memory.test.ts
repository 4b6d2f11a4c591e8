import { expect, test } from 'vitest';
import { Memory } from './memory';

test('a way to where nobody has been appeals most, and one that opened late is known by where it led', () => {
  const memory = new Memory();
  memory.note({ leads: false }, 'home');
  memory.note({ pressed: 'Settings', leads: true }, 'home');
  memory.note({ leads: false }, 'settings');
  memory.note({ leads: true }, 'home');
  for (let step = 0; step < 50; step++) memory.note({ pressed: 'Home', leads: true }, 'home');

  const later = new Memory(memory.all);
  later.note({ leads: false }, 'home');
  const appeals = ['Battles', 'Settings', 'Home'].map((control) => later.appeal(control));
  expect(appeals).toEqual([...appeals].sort((one, other) => other - one));
  expect(new Set(appeals).size).toBe(3);
});
