import type { Page } from 'playwright-core';

/** Notes from now on what a screen reader says by itself: texts that come into live regions which were there before. */
export async function listen(page: Page): Promise<() => Promise<readonly string[]>> {
  const said = await page.evaluateHandle(() => {
    const texts: string[] = [];
    new MutationObserver((changes) => {
      const added = changes.flatMap(({ addedNodes }) => [...addedNodes]);
      for (const { type, target, addedNodes } of changes) {
        const region = (target instanceof Element ? target : target.parentElement)?.closest(
          '[role=alert], [aria-live]',
        );
        const isNew = !region || added.some((node) => node.contains(region));
        if (isNew || region.closest('[inert], [aria-hidden=true]')) continue;
        const nodes = type === 'characterData' ? [target] : [...addedNodes];
        texts.push(...nodes.flatMap(({ textContent }) => textContent || []));
      }
    }).observe(document.body, { childList: true, subtree: true, characterData: true });
    return texts;
  });
  return () => said.evaluate((texts) => texts);
}
