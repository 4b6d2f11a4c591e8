/*
 * Runs uploads of pictures and packages against a test server, with the file picker's choice
 * played by playChoice. openTwoChapters supplies a lesson with two chapters and a ready upload for
 * the first. The tests then look at the chapter, the media library and the flag that says whether
 * the picker is open, including cases where the lesson changes during the upload or the upload
 * fails.
 */
import { playChoice } from '@meridane/platform/filePicker/chooseFiles.node';
import { filePickerSettings, pickedFilesOf } from '@meridane/server/filePicker';
import { answerTo, openConsole } from '@meridane/tests/openConsole';
import { run } from '@meridane/tests/openStore';
import { firstValueFrom, lastValueFrom, Subject } from 'rxjs';
import { afterEach, expect, test, vi } from 'vitest';
import { FILESTACK_POPUP_OPEN } from '../../state/actionTypes';
import { CHANGE_PREFERRED_LOCALE } from '../../state/appActionTypes';
import { selectLessons } from '../lessons/selectors';
import { fetchMediaList } from '../media/thunks';
import { RemoveUploadedLogo } from '../media/uploads';
import { addNotion, moveNotion, removeNotion, updateNotionMainTitle } from './chapters';
import { createEmptyLesson, updateLesson } from './saving';
import { UploadScormPackageForNotion, uploadNotionImage } from './uploads';

/**
 * The accent, the space and the percent sign are characters that need escaping in a URL, so a name
 * handled carelessly on the way would show up here.
 */
const roses = new File(['picture'], 'rosé 100%.jpg', { type: 'image/jpeg' });

// The picker's settings are stubbed in the environment, so they must be undone or they would leak
// into the next test.
afterEach(() => void vi.unstubAllEnvs());

async function openTwoChapters() {
  const opened = await openConsole();
  // Has to happen before an upload starts, as these settings direct the picker to this test's own
  // server.
  for (const [name, value] of Object.entries(filePickerSettings(opened.server.url))) vi.stubEnv(name, value);
  const created = await answerTo(createEmptyLesson());
  const lesson = () => selectLessons(opened.state())[created._id] ?? created;
  opened.dispatch(addNotion(lesson()));
  opened.dispatch(addNotion(lesson()));
  // No page position is passed, so the picture belongs to the chapter's own record.
  return { ...opened, lesson, upload: () => run(uploadNotionImage('me', 'other', lesson(), 0)) };
}

type Opened = Awaited<ReturnType<typeof openTwoChapters>>;

test('a picture stands on its page in five sizes, and in the media library', async () => {
  const { dispatch, lesson, upload, server, last } = await openTwoChapters();
  dispatch({ type: CHANGE_PREFERRED_LOCALE, locale: 'de' });
  playChoice([roses]);
  await upload();

  const icons = lesson().chapters?.[0]?.icons;
  expect(icons?.map(({ type }) => type)).toEqual(['original', 'site', 'site-low-res', 'mobile', 'small']);
  // Index 4 is 'small', the last of the five sizes. The test server returns the original bytes for
  // it, so this checks the address and not the scaling.
  expect(await (await fetch(icons?.[4]?.url ?? '')).text()).toBe('picture');
  expect([...pickedFilesOf(server.state).values()][0]).toMatchObject({
    options: { lang: 'de', storeTo: { path: `kavrimo/me/lessons/${lesson()._id}/` } },
  });
  // Polled because the library entry may appear later than the end of the upload.
  await expect.poll(() => answerTo(fetchMediaList())).toMatchObject([{ type: 'image', thumbnails: icons }]);
  expect(last(FILESTACK_POPUP_OPEN)?.fileStackActive).toBe(false);
});

test('a package stands on its page; removing its file twice is no failure', async () => {
  const { lesson, server } = await openTwoChapters();
  playChoice([new File(['zip'], 'course.zip', { type: 'application/zip' })]);
  const file = await run(UploadScormPackageForNotion(lesson(), 1));
  expect(lesson().chapters?.[1]?.scormContent).toEqual({ type: 'package', file });
  expect(await answerTo(fetchMediaList())).toMatchObject([{ type: 'scorm', data: file }]);

  const handle = file?.handle ?? '';
  // The second removal finds no file, which must not count as an error. Without the default value,
  // lastValueFrom would reject if the stream completed without emitting.
  await lastValueFrom(RemoveUploadedLogo([handle, handle]), { defaultValue: undefined });
  expect(pickedFilesOf(server.state).size).toBe(0);
});

// Each case names what happens to the lesson while the picker is open and which chapters have a
// picture afterwards, by position. After the move the picture is at position 1: it follows its
// chapter and not the index the upload began with. With the chapter removed, the one left over
// must stay without a picture.
test.each<[string, (opened: Opened) => unknown, readonly boolean[]]>([
  ['edited', ({ dispatch, lesson }) => dispatch(updateNotionMainTitle(lesson(), 0, 'Kept')), [true, false]],
  [
    'moved',
    ({ dispatch, lesson }) => {
      const [first = {}, second = {}] = lesson().chapters ?? [];
      dispatch(moveNotion(lesson(), first, second));
    },
    [false, true],
  ],
  ['saved', ({ lesson }) => run(updateLesson(lesson())), [true, false]],
  ['removed', ({ dispatch, lesson }) => dispatch(removeNotion(lesson(), 0)), [false]],
])('the chapter is %s while the picker is open', async (_, meanwhile, pictured) => {
  const opened = await openTwoChapters();
  // Keeps the picker open until the test calls next. A Subject does not replay, so firstValueFrom
  // has to subscribe before the choice is made.
  const choice = new Subject<readonly File[]>();
  playChoice(firstValueFrom(choice));
  // Not awaited yet, since it cannot finish before the choice, and the edit has to fall in
  // between.
  const upload = opened.upload();
  await meanwhile(opened);
  const edited = opened.lesson().chapters ?? [];
  choice.next([roses]);
  await upload;

  // What was edited in the meantime must still be there, so the upload may not write back the
  // lesson it started from.
  expect(opened.lesson().chapters).toMatchObject(edited);
  expect(opened.lesson().chapters?.map(({ icons }) => !!icons)).toEqual(pictured);
  // The file reaches the media library in all four cases, even when its chapter is gone.
  await expect.poll(() => opened.member.media.all()[0]?.thumbnails).toBeDefined();
});

// The third column replaces the picker's key, and undefined leaves the working one in place.
test.each<[string, readonly File[], string | undefined]>([
  ['a cancelled upload', [], undefined],
  ['a refused upload', [roses], 'wrong'],
  ['a missing key', [], ''],
])('%s changes no lesson and closes the picker', async (_, files, key) => {
  const { lesson, upload, last } = await openTwoChapters();
  const before = lesson();
  if (key !== undefined) vi.stubEnv('EXPO_PUBLIC_FILE_PICKER_KEY', key);
  playChoice(files);
  // Turns both outcomes into words, so one assertion covers them. A cancelled choice has to reject
  // just like a refused one.
  await expect(
    upload()
      .then(() => 'done')
      .catch(() => 'failed'),
  ).resolves.toBe('failed');
  // Compares identity, so even storing an equal copy of the lesson would fail.
  expect(lesson()).toBe(before);
  expect(last(FILESTACK_POPUP_OPEN)?.fileStackActive).toBe(false);
});
