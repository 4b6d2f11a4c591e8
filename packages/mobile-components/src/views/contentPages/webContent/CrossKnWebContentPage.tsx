import { DESKTOP_AGENT } from '@meridane/core/lessons/content/notion';
import { getTrackedContentUrl } from '@meridane/core/lessons/content/webContent';
import { pollOnLessonActive } from '@meridane/core/progress/thunks';
import { useSteadyHandler } from '@meridane/platform/steadyHandler';
import { useEffect } from 'react';
import { useAppDispatch, useAppSelector } from '../../../components/state/hooks';
import { reportOwnFault } from '../../../components/state/useRequest';
import { WebContentCommonWebView } from '../../../components/web/WebContentCommonWebView';
import { FullScreenWrapper } from '../FullScreenWrapper';
import type { PageProps } from '../pageProps';

const AS_ON_A_DESKTOP = { userAgent: DESKTOP_AGENT };

/** A partner's content, which reports the learner's progress to the server; the app hears of it by asking. */
export function CrossKnWebContentPage({
  notion,
  design,
  lessonActive,
  isActive,
}: Pick<PageProps, 'notion' | 'design' | 'lessonActive' | 'isActive'>) {
  const dispatch = useAppDispatch();
  const accessToken = useAppSelector(({ userProfile }) => userProfile.token);

  const startAsking = useSteadyHandler(
    () => lessonActive && dispatch(pollOnLessonActive(lessonActive)).subscribe({ error: reportOwnFault }),
  );
  useEffect(() => {
    const asking = startAsking();
    return () => asking?.unsubscribe();
  }, [startAsking]);

  return (
    <FullScreenWrapper canGoOutOfFullScreen isActive={isActive} closeButtonColor={design.mainColor}>
      <WebContentCommonWebView
        uri={getTrackedContentUrl(notion, accessToken)}
        color={design.mainColor}
        customWebViewProps={AS_ON_A_DESKTOP}
      />
    </FullScreenWrapper>
  );
}
