import { createRequire } from 'node:module';
import { expect, it } from 'vitest';
import { type MarkdownNode, parseMarkdown } from './tree';

/** A tree in one line, without the nodes that every run of words has. */
function outline({ type, content, children, href, src, number }: MarkdownNode): string {
  if (type === 'text') return content;
  const inner = children.map(outline).join('');
  if (['root', 'inline'].includes(type)) return inner;
  const facts = [number, src, href].filter((fact) => fact !== undefined).map((fact) => `:${fact}`);
  return type === 'textgroup' ? `«${inner}»` : `${type}${facts.join('')}(${content}${inner})`;
}

it.each([
  ['## A ~~b~~', 'heading2(«A s(b)»)'],
  ['a\nb  \nc', 'paragraph(«asoftbreak()b»hardbreak()«c»)'],
  ['**a ![audio](s.mp3) b** c', 'paragraph(«strong(a )»image:s.mp3(audio)«strong(b) c»)'],
  ['a\n![](x)\n![](y)', 'paragraph(«a»image:x()image:y())'],
  ['[![](rosé.png)](https://U)', 'paragraph(image:rosé.png:https://U())'],
  ['[a](www.b.example) [c](javascript:d) <b>', 'paragraph(«link:https://www.b.example(a) link(c) <b>»)'],
  [
    '3. a\n   - b\n1. c',
    'ordered_list(list_item:3(paragraph(«a»)bullet_list(list_item(paragraph(«b»))))list_item:4(paragraph(«c»)))',
  ],
])('reads %j', (text, expected) => {
  expect(outline(parseMarkdown(text))).toBe(expected);
});

const standard: { tests: readonly { markdown: string; html: string }[] } = createRequire(import.meta.url)(
  'commonmark-spec',
);

const ENTITIES = { '&lt;': '<', '&gt;': '>', '&quot;': '"', '&amp;': '&' };
const lettersOf = ({ type, content, children }: MarkdownNode): string =>
  type === 'image' ? '' : (content + children.map(lettersOf).join('')).replace(/\s/g, '');

it('loses no word of the examples of the CommonMark standard', () => {
  for (const example of standard.tests) {
    // The examples write a tab as an arrow.
    const markdown = example.markdown.replaceAll('→', '\t');
    const letters = lettersOf(parseMarkdown(markdown));
    if (markdown.includes('<')) continue;
    const expected = Object.entries(ENTITIES).reduce(
      (text, [entity, sign]) => text.replaceAll(entity, sign),
      example.html.replace(/<[^>]*>|[\s→]/g, ''),
    );
    expect(letters, markdown).toBe(expected);
  }
});
