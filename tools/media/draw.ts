/** Makes the pictures, sounds, documents and films of the sample organisation: `npx tsx tools/media/draw.ts`. */
import { mkdirSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { launchBrowser } from '../browser';
import { ROOT } from '../programs';
import { documents } from './documents';
import { drawings, svgOf } from './drawings';
import { films, record } from './films';
import { portraits } from './portraits';
import { sounds } from './sounds';

const media = join(ROOT, 'server/src/content/media');
/**
 * Replaces a file of the same name; the folder must already be there, since writing does not
 * create it.
 */
const save = (path: string, data: Uint8Array) => writeFileSync(join(media, path), data);
for (const folder of ['pictures', 'sounds', 'films', 'documents'])
  mkdirSync(join(media, folder), { recursive: true });

for (const [name, sound] of Object.entries(sounds)) save(`sounds/${name}.wav`, sound);

const browser = await launchBrowser();
try {
  const page = await browser.newPage();
  // A portrait spread in later wins over a drawing with the same name.
  for (const [name, drawing] of Object.entries({ ...drawings, ...portraits })) {
    const { width, height } = drawing;
    // The screenshot takes the viewport, so this makes the PNG exactly as large as the drawing.
    await page.setViewportSize({ width, height });
    await page.setContent(`<body style="margin:0;background:none">${svgOf(drawing)}</body>`);
    // Leaves what the drawing does not cover transparent, as around the round badges.
    save(`pictures/${name}.png`, await page.screenshot({ omitBackground: true }));
  }
  for (const [name, text] of Object.entries(documents)) {
    await page.setContent(text);
    save(`documents/${name}.pdf`, await page.pdf({ format: 'A4' }));
  }
  // Films share the one page and run one after another, in real time.
  for (const [name, film] of Object.entries(films)) save(`films/${name}.mp4`, await record(page, film));
} finally {
  await browser.close();
}
