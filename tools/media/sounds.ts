/** Short sounds, worked out sample by sample: 16,000 a second, one channel. */

const RATE = 16_000;

type Sound = (seconds: number) => number;

const tone =
  (pitch: number, from: number, length: number): Sound =>
  (t) => {
    const at = t - from;
    if (at < 0 || at > length) return 0;
    return Math.sin(2 * Math.PI * pitch * at) * Math.exp((-4 * at) / length) * 0.5;
  };

/** An electric motor: a buzz with overtones, loaded by what the bit bites into. */
const motor =
  (from: number, length: number, pitch: number, grit: number): Sound =>
  (t) => {
    const at = t - from;
    if (at < 0 || at > length) return 0;
    const swell = Math.min(1, at * 5, (length - at) * 5);
    const speed = pitch * (1 - grit * 0.25 * Math.sin(at * 9) ** 2);
    const phase = 2 * Math.PI * speed * at;
    const noise = (Math.sin(at * 12_989.8) * 43_758.5) % 1;
    return (
      swell *
      (0.2 * Math.sin(phase) + 0.12 * Math.sin(phase * 2) + 0.08 * Math.sin(phase * 5) + grit * 0.16 * noise)
    );
  };

function wave(seconds: number, parts: readonly Sound[]): Buffer {
  const samples = Math.round(seconds * RATE);
  const file = Buffer.alloc(44 + samples);
  file.write('RIFF', 0);
  file.writeUInt32LE(36 + samples, 4);
  file.write('WAVEfmt ', 8);
  file.writeUInt32LE(16, 16);
  file.writeUInt16LE(1, 20);
  file.writeUInt16LE(1, 22);
  file.writeUInt32LE(RATE, 24);
  file.writeUInt32LE(RATE, 28);
  file.writeUInt16LE(1, 32);
  file.writeUInt16LE(8, 34);
  file.write('data', 36);
  file.writeUInt32LE(samples, 40);
  for (let index = 0; index < samples; index += 1) {
    const value = parts.reduce((sum, part) => sum + part(index / RATE), 0);
    file[44 + index] = 128 + Math.round(Math.max(-1, Math.min(1, value)) * 127);
  }
  return file;
}

const bell = (from: number) => [tone(1318, from, 0.9), tone(1046, from + 0.28, 1.2)];

export const sounds: Readonly<Record<string, Buffer>> = {
  // The shop's door: a customer comes in, another one leaves.
  'door-bell': wave(6, [...bell(0.2), ...bell(3.4)]),
  // Running free, with a sharp bit, with a blunt one.
  'three-drills': wave(33, [
    tone(880, 0, 0.3),
    motor(0.5, 10, 190, 0),
    tone(880, 11, 0.3),
    motor(11.5, 10, 150, 0.4),
    tone(880, 22, 0.3),
    motor(22.5, 10, 95, 1),
  ]),
};
