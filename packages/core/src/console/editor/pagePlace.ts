import { isLocalId } from '../../common/clientId';
import type { ContentPageRecord, LessonRecord } from '../../lessons/records';
import { isSameId } from '../ids';

type Pages = readonly ContentPageRecord[];

/** Where the record at a position of one list stands in a later version of that list; -1 when it has gone. */
function follow(before: Pages, index: number, after: Pages): number {
  const wanted = before[index];
  if (!wanted) return -1;
  for (const name of ['_id', '_pid'] as const) {
    const found = after.findIndex((record) => isSameId(record[name], wanted[name]));
    if (found >= 0) return found;
  }
  // A save puts the server's id in place of a local one, and leaves the record where it was.
  const heir = after[index];
  const isNewcomer = heir && !isLocalId(heir._id) && !before.some(({ _id }) => isSameId(_id, heir._id));
  return isNewcomer && !wanted._pid && (!wanted._id || isLocalId(wanted._id)) ? index : -1;
}

/** The positions of a page in a later version of its lesson; nothing when it has been removed. */
export function findPageAgain(
  before: LessonRecord,
  chapterIndex: number,
  pageIndex: number,
  after: LessonRecord,
): readonly [chapter: number, page: number] | undefined {
  const index = follow(before.chapters ?? [], chapterIndex, after.chapters ?? []);
  const [was, is] = [before.chapters?.[chapterIndex], after.chapters?.[index]];
  if (!was || !is) return undefined;
  const [pagesBefore, pagesAfter] = [was.contentPages ?? [], is.contentPages ?? []];
  // The chapter keeps its own id whichever page it shows: the page's id tells.
  const shownBefore = pagesBefore.findIndex(({ _pid }) => isSameId(_pid, is._pid)) + 1;
  if (pageIndex === 0) {
    const isSame = was._pid ? was._pid === is._pid : shownBefore === 0;
    return isSame ? [index, 0] : undefined;
  }
  if (pageIndex === shownBefore) return [index, 0];
  const page = follow(pagesBefore, pageIndex - 1, pagesAfter);
  return page < 0 ? undefined : [index, page + 1];
}
