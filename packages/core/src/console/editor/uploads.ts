/*
 * Puts an uploaded picture or SCORM package on a page of a lesson. The two upload thunks return
 * the observable of the picker or uploader with a tap added, so the edit is dispatched as a result
 * arrives, just before the subscriber gets it. The lesson, chapter and page given at the start
 * serve to find the place again; the edit is then made on the lesson that the state holds at that
 * moment.
 */
import type { StoredFile } from '@meridane/platform/filePicker';
import { type Observable, tap } from 'rxjs';
import type { ImageList } from '../../common/images';
import type { LessonRecord } from '../../lessons/records';
import type { Thunk } from '../../state/store';
import type { Maybe } from '../ids';
import { selectLessons } from '../lessons/selectors';
import { pickImageFromFileStack } from '../media/pictures';
import { UploadScormPackage } from '../media/uploads';
import type { ConsoleState } from '../state';
import type { Edit } from './localLesson';
import { findPageAgain } from './pagePlace';
import { updateImageAndCredit, updateScormContent } from './pages';

interface Owners {
  readonly lessonId?: Maybe<string>;
  readonly accountId?: Maybe<string>;
  readonly loggedUserId?: Maybe<string>;
}

/**
 * The account goes before the logged user: accountId 'a', loggedUserId 'u' and lessonId 'l' give
 * 'a/lessons/l/', and without accountId it is 'u/lessons/l/'. Empty strings count as missing, and
 * with no ids at all a lone '/' remains.
 */
export const buildPathPrefix = ({ lessonId, accountId, loggedUserId }: Owners): string =>
  `${accountId || loggedUserId || ''}${lessonId ? `/lessons/${lessonId}` : ''}/`;

/** The author goes on editing while a file goes up: it belongs on the same page of the lesson as it is by then. */
const editAsItIsNow =
  (
    given: LessonRecord,
    chapter: number,
    page: Maybe<number>,
    edit: (lesson: LessonRecord, chapter: number, page: number) => Edit,
  ): Thunk =>
  (dispatch, getState) => {
    const lesson = selectLessons(getState())[given._id] ?? given;
    // A missing page counts as page 0. When no place is found, nothing is edited, though the
    // subscriber still gets the upload's result.
    const place = findPageAgain(given, chapter, page ?? 0, lesson);
    if (place) dispatch(edit(lesson, ...place));
  };

/** Pictures go under the logged user's folder, also while the user acts for another account. */
export const uploadNotionImage =
  (
    loggedUserId: string,
    _actingUserId: Maybe<string>,
    lesson: LessonRecord,
    chapter: number,
    page?: Maybe<number>,
    inline?: boolean,
    aspectRatio?: number,
  ): Thunk<Observable<ImageList>> =>
  (dispatch, getState: () => ConsoleState) =>
    pickImageFromFileStack({
      path: buildPathPrefix({ loggedUserId, lessonId: lesson._id }),
      config: {
        lang: getState().appContext.locale,
        transformations: aspectRatio ? { crop: { aspectRatio, force: true } } : {},
        displayMode: inline ? 'inline' : 'overlay',
      },
      dispatch,
    }).pipe(
      tap((images) =>
        dispatch(
          editAsItIsNow(lesson, chapter, page, (...place) => updateImageAndCredit(...place, images, '')),
        ),
      ),
    );

export const UploadScormPackageForNotion =
  (lesson: LessonRecord, chapter: number, page?: Maybe<number>): Thunk<Observable<StoredFile>> =>
  (dispatch, getState: () => ConsoleState) =>
    UploadScormPackage({ path: 'lessons', config: { lang: getState().appContext.locale }, dispatch }).pipe(
      tap((file) =>
        dispatch(editAsItIsNow(lesson, chapter, page, (...place) => updateScormContent(...place, file))),
      ),
    );
