import { getScormUserAgent } from '@meridane/core/lessons/content/notion';
import { getScormData } from '@meridane/core/progress/scormContent';
import { buildFramePage } from '@meridane/core/scorm/framePage';
import type { ScormInput } from '@meridane/core/scorm/prefilledData';
import { getPhone } from '@meridane/platform/device';
import { WebPage, type WebPageHandle } from '@meridane/platform/webPage';
import { type Ref, useState } from 'react';
import { useNewWindow } from '../../../components/web/useNewWindow';
import type { PageProps } from '../pageProps';

/** What the player hands down to its package, by way of the loader and the server. */
export interface PackageViewProps
  extends Pick<PageProps, 'notion' | 'lessonActive'>,
    Pick<ScormInput, 'locale' | 'student_id' | 'alias'> {
  readonly indexName: string;
  readonly onMessage: (text: string) => void;
  /** Holds the frame page while there is one. */
  readonly pageRef: Ref<WebPageHandle>;
}

interface ScormWebViewProps extends PackageViewProps {
  readonly baseUrl: string;
  readonly onError?: () => void;
}

/** Runs a package in its frame page. That is built once, from what is stored then: another would start it anew. */
export function ScormWebView(props: ScormWebViewProps) {
  const { notion, lessonActive, baseUrl, indexName, locale, student_id, alias, onMessage, onError, pageRef } =
    props;
  const openWindow = useNewWindow();
  const [html] = useState(() => {
    const { completion, success, suspend_data, lesson_location } = getScormData(lessonActive, notion);
    const stored = { completion_status: completion, success_status: success, suspend_data, lesson_location };
    return buildFramePage({ ...stored, alias, student_id, locale }, { baseUrl, indexName });
  });
  return (
    <WebPage
      ref={pageRef}
      address={baseUrl}
      html={html}
      userAgent={getScormUserAgent(notion, getPhone())}
      playsMedia
      scalesPageToFit
      onMessage={onMessage}
      onError={onError}
      onNewWindow={openWindow}
    />
  );
}
