import { linkTarget } from '@meridane/platform/links/schemes';
import MarkdownIt, { type Token } from 'markdown-it';

export interface MarkdownNode {
  /**
   * The parser's name for it; a heading's carries its level ("heading1"). A run of words is a "textgroup" that holds
   * one "inline": a caller may take the first away, the second keeps the words flowing together.
   */
  readonly type: string;
  readonly children: readonly MarkdownNode[];
  /** The words of a text or of code; the alternative text of a picture. */
  readonly content: string;
  /** Where a link leads, also for a picture inside a link; none where it may not be followed. */
  readonly href?: string;
  readonly src?: string;
  /** Of an item of a numbered list. */
  readonly number?: number;
}

interface GrowingNode extends MarkdownNode {
  readonly children: GrowingNode[];
}

const parser = new MarkdownIt('commonmark', { html: false }).enable('strikethrough');
// Downloaded copies are found by the address as the author wrote it.
parser.normalizeLink = (url) => url;
parser.validateLink = () => true;

const attribute = (token: Token, name: string) => token.attrGet(name)?.toString();

const bare = (type: string, children: GrowingNode[] = []): GrowingNode => ({ type, content: '', children });

function nodeOf(token: Token): GrowingNode {
  const name = token.type.replace(/_open$/, '');
  return {
    ...bare(name === 'heading' ? `heading${token.tag.slice(1)}` : name),
    content: token.content,
    href: linkTarget(attribute(token, 'href')),
    src: attribute(token, 'src'),
  };
}

/** Views can't stand inside a text. */
const endsRun = ({ type }: Token) => type === 'image' || type === 'hardbreak';

const isBlank = ({ type, content }: Token) => type === 'softbreak' || (type === 'text' && !content.trim());

/** The words of a block as runs, with its pictures and breaks between them. */
function inlineNodes(tokens: readonly Token[]): GrowingNode[] {
  const nodes: GrowingNode[] = [];
  /** The emphases and links in force: a new run opens them again. */
  const marks: Token[] = [];
  /** From the run down to its innermost open mark; empty between runs. */
  let open: GrowingNode[] = [];

  const enter = (token: Token) => {
    const node = nodeOf(token);
    open.at(-1)?.children.push(node);
    open.push(node);
  };
  const beginRun = () => {
    open = [bare('inline')];
    nodes.push(bare('textgroup', [...open]));
    marks.forEach(enter);
  };

  for (const [index, token] of tokens.entries()) {
    const next = tokens[index + 1];
    if (token.nesting === 1) {
      marks.push(token);
      if (open.length) enter(token);
    } else if (token.nesting === -1) {
      marks.pop();
      open.pop();
    } else if (endsRun(token)) {
      const link = marks.find(({ type }) => type === 'link_open');
      nodes.push({ ...nodeOf(token), href: link && linkTarget(attribute(link, 'href')) });
      open = [];
    } else if (!open.length) {
      if (isBlank(token)) continue;
      beginRun();
      open.at(-1)?.children.push({ ...nodeOf(token), content: token.content.trimStart() });
    } else if (!(isBlank(token) && next && endsRun(next))) open.at(-1)?.children.push(nodeOf(token));
  }
  return nodes;
}

/** The text as a tree below a node "root". */
export function parseMarkdown(text: string): MarkdownNode {
  const root = bare('root');
  const open: { readonly node: GrowingNode; readonly firstNumber?: number }[] = [];
  for (const token of parser.parse(text, {})) {
    const { node: parent = root, firstNumber } = open.at(-1) ?? {};
    if (token.nesting === -1) open.pop();
    else if (token.type === 'inline') parent.children.push(...inlineNodes(token.children ?? []));
    else {
      const number = firstNumber === undefined ? undefined : firstNumber + parent.children.length;
      const node = { ...nodeOf(token), number };
      parent.children.push(node);
      if (token.nesting === 0) continue;
      const isNumbered = node.type === 'ordered_list';
      open.push({ node, firstNumber: isNumbered ? Number(attribute(token, 'start') ?? 1) : undefined });
    }
  }
  return root;
}

function wordsOf({ type, content, children }: MarkdownNode): string {
  if (type === 'image') return '';
  if (type.endsWith('break')) return ' ';
  return content + children.map(wordsOf).join('') + (type === 'textgroup' ? ' ' : '');
}

/** The words alone, in one line: for a place too small for pictures and sounds. */
export const plainText = (text: string): string => wordsOf(parseMarkdown(text)).replace(/\s+/g, ' ').trim();
