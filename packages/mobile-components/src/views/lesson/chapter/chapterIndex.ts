import { createContext, use, useState } from 'react';

export const ChapterIndexContext = createContext(0);

/** The chapter that a step belongs to. Each chapter has steps of its own: one that slides away keeps its chapter. */
export function useChapterIndex(): number {
  const current = use(ChapterIndexContext);
  const [own] = useState(current);
  return own;
}
