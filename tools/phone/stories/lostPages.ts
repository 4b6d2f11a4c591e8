/** Phones take back the memory of web pages in the background. */
import { isIos } from '../arguments';
import { send } from '../renderer';
import { appears, viewOf } from '../surface';

type Page = Parameters<typeof send>[0];

export const takeBackMemory = (page: Page): void =>
  isIos
    ? send(page, 'topContentProcessDidTerminate', {})
    : send(page, 'topRenderProcessGone', { didCrash: false });

/** Gives the page that loads again. */
export async function losePage(page: Page): Promise<Page> {
  takeBackMemory(page);
  if (isIos) {
    await appears(() => viewOf(/ActivityIndicator/), 'A web page that loads again');
    send(page, 'topLoadingFinish', {});
    return page;
  }
  return appears(() => {
    const next = viewOf('RNCWebView');
    return next?.tag === page.tag ? undefined : next;
  }, 'A web page in place of the lost one');
}
