import { isLocalId } from '../../common/clientId';
import type { ChapterRecord, ContentPageRecord, LessonRecord } from '../../lessons/records';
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

/** A chapter keeps its own id whichever page it shows. A page without `_pid` has left the list, and is known by its texts. */
function isPromoted(page: ContentPageRecord, chapter: ChapterRecord): boolean {
  if (page._pid || chapter._pid) return page._pid === chapter._pid;
  const hasLeft = !isLocalId(page._id) && !chapter.contentPages?.some(({ _id }) => _id === page._id);
  return (
    hasLeft && page.type === chapter.type && page.name === chapter.name && page.content === chapter.content
  );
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
  const shownBefore = pagesBefore.findIndex((page) => isPromoted(page, is)) + 1;
  if (pageIndex === 0) {
    if (was._pid ? was._pid === is._pid : shownBefore === 0) return [index, 0];
    // When two pages change places the former first one gets a new id; when it is removed, a known page moves up.
    const heir = pagesAfter[shownBefore - 1];
    const isNew = heir?._pid && !heir._id && !pagesBefore.some(({ _pid }) => _pid === heir._pid);
    return isNew ? [index, shownBefore] : undefined;
  }
  if (pageIndex === shownBefore) return [index, 0];
  const page = follow(pagesBefore, pageIndex - 1, pagesAfter);
  return page < 0 ? undefined : [index, page + 1];
}
