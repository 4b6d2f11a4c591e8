// Registries through which the pager learns that a deck's first card has not been turned yet, and turns it.

interface Entry<T> {
  readonly notionId?: string;
  readonly cardIdx?: number;
  readonly data?: T;
}

/** Values by page and card. */
function registry<T>() {
  const pages = new Map<string | undefined, Map<number, T | undefined>>();
  return {
    pages,
    get: (pageId: string | undefined, cardIdx: number): T | undefined => pages.get(pageId)?.get(cardIdx),
    set({ notionId, cardIdx, data }: Entry<T> = {}): void {
      if (!notionId || cardIdx === undefined || !Number.isInteger(cardIdx)) return;
      pages.set(notionId, (pages.get(notionId) ?? new Map()).set(cardIdx, data));
    },
  };
}

const flips = registry<() => void>();
/** True once a card has been turned, even when it was turned back. */
const statuses = registry<boolean>();

export const { get: getToggleCards, set: setToggleCards } = flips;
export const { get: getCardStatus, set: setCardStatus } = statuses;

export function resetCardsNotion(pageId: string | undefined): void {
  flips.pages.delete(pageId);
  statuses.pages.delete(pageId);
}

export function resetCards(): void {
  flips.pages.clear();
  statuses.pages.clear();
}

/** Turns a card that is on show and has never been turned. False when there was nothing to do. */
export function turnUnturnedCard(pageId: string | undefined, cardIdx: number): boolean {
  const flip = getToggleCards(pageId, cardIdx);
  if (!flip || getCardStatus(pageId, cardIdx)) return false;
  flip();
  return true;
}
