import type { Design } from '@meridane/core/design/records';
import type { ContentPageRecord, LessonRecord } from '@meridane/core/lessons/records';
import type { ActiveLesson } from '@meridane/core/progress/records';

/** What the pager gives every page; a page takes what it needs. */
export interface PageProps {
  readonly notion: ContentPageRecord;
  readonly design: Design;
  /** The page is the one in view; its neighbours are drawn too. */
  readonly isActive: boolean;
  /** Moves on: to the next page, or out of the chapter's content. */
  readonly onNext: () => void;
  /** The same, out of a package that is not done. */
  readonly onQuit: () => void;
  readonly lesson: LessonRecord;
  readonly lessonActive?: ActiveLesson | null;
  readonly chapterIdx: number;
  /** The pager's current page, which need not be this one. */
  readonly notionIdx: number;
  readonly triggerLessonFinish: () => void;
}
