/**
 * Builds printable sheets as whole HTML pages: the rows below become one table row each, with an
 * empty square set before it by the style, and the page text waits under its key for draw.ts to
 * print it as an A4 PDF. A row goes in unescaped, so it must be valid HTML text.
 */
const rows = [
  'Emergency exit: door opens, nothing in front of it',
  'Floor: no cables, no film, no spilt soil',
  'Shelves: heavy boxes at knee height, nothing leaning',
  'Ladder: feet whole, hung up after use',
  'Trolley: brakes hold, tyres hard',
  'Chemicals: lids closed, acids apart from chlorine',
];

/** Sheets that a shop prints. */
export const documents: Readonly<Record<string, string>> = {
  'stock-room': `<!doctype html><html lang="en"><title>Stock room checklist</title>
    <style>
      body { font: 15pt/1.5 Helvetica, Arial, sans-serif; color: #17434d; margin: 18mm }
      h1 { color: #00a0be } td { border-bottom: 1px solid #c9d6da; padding: 10px 0 }
      td:first-child::before { content: ''; display: inline-block; width: 16px; height: 16px; border: 2px solid #17434d; margin-right: 14px }
    </style>
    <h1>Before you open: the stock room</h1>
    <p>Five minutes, every morning. Who ticks, signs.</p>
    <table width="100%">${rows.map((row) => `<tr><td>${row}</td></tr>`).join('')}</table>
    <p>Shop ____________  Date ____________  Name ____________</p></html>`,
};
