import type { Page } from 'playwright-core';

/** Runs in the page, and so holds all that it needs. */
function inspect(): string[] {
  /** Measures are rounded to whole pixels. */
  const SLACK = 1;
  const CONTROL = '[role=button],[role=tab],[role=radio],[role=checkbox],[role=link],[role=menuitem]';
  const ancestors = (element: Element | null): Element[] =>
    element ? [element, ...ancestors(element.parentElement)] : [];
  const scrolls = (element: Element) => /auto|scroll/.test(getComputedStyle(element).overflow);
  const scrollsSideways = (element: Element) => /auto|scroll/.test(getComputedStyle(element).overflowX);
  const sticksOut = (inner: DOMRect, outer: DOMRect) =>
    inner.left < outer.left - SLACK ||
    inner.right > outer.right + SLACK ||
    inner.top < outer.top - SLACK ||
    inner.bottom > outer.bottom + SLACK;
  const meet = (a: DOMRect, b: DOMRect) =>
    Math.min(a.right, b.right) - Math.max(a.left, b.left) > SLACK &&
    Math.min(a.bottom, b.bottom) - Math.max(a.top, b.top) > SLACK;

  const pen = new OffscreenCanvas(1, 1).getContext('2d');
  /** What the letters of a word really cover, with their marks. */
  function inkOf(word: string, node: Node, { x, y, width }: DOMRect): DOMRect[] {
    if (!pen || !node.parentElement) return [];
    pen.font = getComputedStyle(node.parentElement).font;
    const { fontBoundingBoxAscent, actualBoundingBoxAscent, actualBoundingBoxDescent } =
      pen.measureText(word);
    const top = y + fontBoundingBoxAscent - actualBoundingBoxAscent;
    return [new DOMRect(x, top, width, actualBoundingBoxAscent + actualBoundingBoxDescent)];
  }

  /** Where the parts of a text that match stand: in several boxes if they go on in the next line. */
  function find(pattern: RegExp, element: Element) {
    const walker = document.createTreeWalker(element, NodeFilter.SHOW_TEXT);
    const found: { readonly word: string; readonly node: Node; readonly boxes: readonly DOMRect[] }[] = [];
    while (walker.nextNode()) {
      const node = walker.currentNode;
      for (const { 0: word, index } of node.textContent?.matchAll(pattern) ?? []) {
        const range = new Range();
        range.setStart(node, index);
        range.setEnd(node, index + word.length);
        found.push({ word, node, boxes: [...range.getClientRects()] });
      }
    }
    return found;
  }

  /** A word that goes on in the next line, though nothing in it says that it may. */
  const findBroken = (element: Element) =>
    find(/\p{L}+/gu, element).find(({ boxes }) => new Set(boxes.map(({ top }) => top)).size > 1)?.word;

  /** The words of a text, without what its own ellipsis stands for. */
  function wordsOf(element: Element): DOMRect[] {
    const words = find(/\S+/g, element).flatMap(({ word, node, boxes }) =>
      boxes.flatMap((box) => inkOf(word, node, box)),
    );
    const { textOverflow, webkitLineClamp } = getComputedStyle(element);
    if (textOverflow !== 'ellipsis' && webkitLineClamp === 'none') return words;
    const box = element.getBoundingClientRect();
    return words
      .filter(({ top, height, left }) => top + height / 2 < box.bottom && left < box.right)
      .map(({ x, y, right, height }) => new DOMRect(x, y, Math.min(right, box.right) - x, height));
  }

  const front = [...document.querySelectorAll('[role=dialog]')].findLast((each) => each.checkVisibility());
  const texts = [...(front ?? document).querySelectorAll(':is(div,h1,h2,h3,h4)[dir]:not(:has(div))')]
    // An article's preview ends in a fade.
    .filter((each) => (each.textContent?.length ?? 0) < 200)
    .filter((each) => !each.closest('[aria-hidden=true],[inert]'))
    .filter((each) => each.checkVisibility({ opacityProperty: true, visibilityProperty: true }))
    .map((element) => {
      const around = ancestors(element.parentElement);
      const inside = around.slice(0, Math.max(0, around.findIndex(scrolls)) || undefined);
      return { element, around, inside, name: `"${element.textContent}"`, words: wordsOf(element) };
    })
    // The other pages of a pager lie beside the window.
    .filter(({ around }) =>
      around.every((each) => {
        const { left, right, width } = each.getBoundingClientRect();
        return width < innerWidth * 0.6 || (left < innerWidth * 0.6 && right > innerWidth * 0.4);
      }),
    );

  return texts.flatMap(({ element, around, inside, name, words }, index) => {
    const leaves = (box: Element) => words.some((word) => sticksOut(word, box.getBoundingClientRect()));
    const control = element.closest(CONTROL);
    const isBeside = ({ left, right }: DOMRect) => left < -SLACK || right > innerWidth + SLACK;
    const broken = findBroken(element);
    const met = texts
      .slice(0, index)
      .filter((other) => other.around.find(scrolls) === around.find(scrolls))
      .find((other) => other.words.some((a) => words.some((b) => meet(a, b))));

    if ([element, ...inside].some((each) => getComputedStyle(each).overflow === 'hidden' && leaves(each)))
      return `${name} is cut`;
    if (control && leaves(control)) return `${name} leaves its control`;
    const boxes = control ? [...words, control.getBoundingClientRect()] : words;
    if (!around.some(scrollsSideways) && boxes.some(isBeside)) return `${name} leaves the screen`;
    if (broken) return `${name} breaks within "${broken}"`;
    return met ? `${name} overlaps ${met.name}` : [];
  });
}

/** The texts of the page in front that leave their control or the screen, are cut without an ellipsis, or overlap. */
export const findLayoutFaults = (page: Page): Promise<string[]> => page.evaluate(inspect);
