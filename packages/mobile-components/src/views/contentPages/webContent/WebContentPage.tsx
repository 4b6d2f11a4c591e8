import { getCurrentOwnerMemberId } from '@meridane/core/context/organisation';
import { getWebContent } from '@meridane/core/lessons/content/webContent';
import { PdfView } from '@meridane/platform/pdfView';
import { useAppSelector } from '../../../components/state/hooks';
import { WebContentCommonWebView } from '../../../components/web/WebContentCommonWebView';
import { WebPageFailure } from '../../../components/web/WebPageFailure';
import { FullScreenWrapper } from '../FullScreenWrapper';
import type { PageProps } from '../pageProps';
import { OutsidePage } from './OutsidePage';

/** A page of the web, a document or an external training. */
export function WebContentPage({
  notion,
  design,
  lesson,
  isActive,
}: Pick<PageProps, 'notion' | 'design' | 'lesson' | 'isActive'>) {
  const accessToken = useAppSelector(({ userProfile }) => userProfile.token);
  const ownerMemberId = useAppSelector(getCurrentOwnerMemberId);
  const { kind, address } = getWebContent(notion, lesson, { accessToken, ownerMemberId });
  if (kind === 'outside') return <OutsidePage address={address} />;
  return (
    <FullScreenWrapper canGoOutOfFullScreen isActive={isActive}>
      {kind === 'pdf' ? (
        <PdfView address={address} renderFailure={(retry) => <WebPageFailure retry={retry} />} />
      ) : (
        <WebContentCommonWebView uri={address} color={design.mainColor} />
      )}
    </FullScreenWrapper>
  );
}
