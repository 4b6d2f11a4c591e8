import type { LiveSession } from '@meridane/server/content/types';
import type { Page } from 'playwright-core';

/** Waits until a session and its lesson have reached the device, and enters it without passing the list. */
export async function enterSession(page: Page, { _id, _lessonId }: LiveSession): Promise<void> {
  await page.waitForFunction(
    ([id, lessonId]) =>
      globalThis.meridane?.getCurrentRoute() &&
      meridane.getDispatch()((_, getState) => {
        const { lessonSession, lessonsPrivate } = getState();
        return id in lessonSession.lessonSessions && lessonId in lessonsPrivate.lessonsPrivate;
      }),
    [_id, _lessonId],
  );
  await page.evaluate(
    ([liveSessionId, id]) =>
      meridane.getDispatch()(meridane.actions.goToLesson({ _id: id }, { liveSessionId })),
    [_id, _lessonId],
  );
}
