import type { Page } from 'playwright-core';

/** Runs in the page, and so holds all that it needs. */
function inspect(): string[] {
  /** Glyph boxes reach a little beyond their ink. */
  const SLACK = 1.5;
  const CONTROL = '[role=button],[role=tab],[role=radio],[role=checkbox],[role=link],[role=menuitem]';
  const ancestors = (element: Element | null): Element[] =>
    element ? [element, ...ancestors(element.parentElement)] : [];
  const scrolls = (element: Element) => /auto|scroll/.test(getComputedStyle(element).overflow);
  const scrollsSideways = (element: Element) => /auto|scroll/.test(getComputedStyle(element).overflowX);
  const sticksOut = (inner: DOMRect, outer: DOMRect) =>
    inner.left < outer.left - SLACK ||
    inner.right > outer.right + SLACK ||
    // The middle half of a line holds its letters.
    inner.top + inner.height / 4 < outer.top - SLACK ||
    inner.bottom - inner.height / 4 > outer.bottom + SLACK;
  const meet = (a: DOMRect, b: DOMRect) =>
    Math.min(a.right, b.right) - Math.max(a.left, b.left) > SLACK &&
    Math.min(a.bottom, b.bottom) - Math.max(a.top, b.top) > Math.min(a.height, b.height) / 2;

  /** The lines of a text, without what its own ellipsis stands for. */
  function linesOf(element: Element): DOMRect[] {
    const walker = document.createTreeWalker(element, NodeFilter.SHOW_TEXT);
    const lines: DOMRect[] = [];
    while (walker.nextNode()) {
      for (const word of walker.currentNode.textContent?.matchAll(/\S+/g) ?? []) {
        const range = new Range();
        range.setStart(walker.currentNode, word.index);
        range.setEnd(walker.currentNode, word.index + word[0].length);
        lines.push(...range.getClientRects());
      }
    }
    const { textOverflow, webkitLineClamp } = getComputedStyle(element);
    if (textOverflow !== 'ellipsis' && webkitLineClamp === 'none') return lines;
    const box = element.getBoundingClientRect();
    return lines
      .filter(({ top, height, left }) => top + height / 2 < box.bottom && left < box.right)
      .map(({ x, y, right, height }) => new DOMRect(x, y, Math.min(right, box.right) - x, height));
  }

  const front = [...document.querySelectorAll('[role=dialog]')].findLast((each) => each.checkVisibility());
  const texts = [...(front ?? document).querySelectorAll(':is(div,h1,h2,h3,h4)[dir]:not(:has(div))')]
    .filter((each) => !each.closest('[aria-hidden=true],[inert]'))
    .filter((each) => each.checkVisibility({ opacityProperty: true, visibilityProperty: true }))
    .map((element) => {
      const around = ancestors(element.parentElement);
      const inside = around.slice(0, Math.max(0, around.findIndex(scrolls)) || undefined);
      return { element, around, inside, name: `"${element.textContent}"`, lines: linesOf(element) };
    })
    // The other pages of a pager lie beside the window.
    .filter(({ around }) =>
      around.every((each) => {
        const { left, right, width } = each.getBoundingClientRect();
        return width < innerWidth * 0.6 || (left < innerWidth * 0.6 && right > innerWidth * 0.4);
      }),
    );

  return texts.flatMap(({ element, around, inside, name, lines }, index) => {
    const leaves = (box: Element) => lines.some((line) => sticksOut(line, box.getBoundingClientRect()));
    const control = element.closest(CONTROL);
    const isBeside = ({ left, right }: DOMRect) => left < -SLACK || right > innerWidth + SLACK;
    const met = texts
      .slice(0, index)
      .filter((other) => other.around.find(scrolls) === around.find(scrolls))
      .find((other) => other.lines.some((a) => lines.some((b) => meet(a, b))));

    if (control && leaves(control)) return `${name} leaves its control`;
    if (inside.some((each) => getComputedStyle(each).overflow === 'hidden' && leaves(each)))
      return `${name} is cut`;
    const boxes = control ? [...lines, control.getBoundingClientRect()] : lines;
    if (!around.some(scrollsSideways) && boxes.some(isBeside)) return `${name} leaves the screen`;
    return met ? `${name} overlaps ${met.name}` : [];
  });
}

/** The texts of the page in front that leave their control or the screen, are cut without an ellipsis, or overlap. */
export const findLayoutFaults = (page: Page): Promise<string[]> => page.evaluate(inspect);
