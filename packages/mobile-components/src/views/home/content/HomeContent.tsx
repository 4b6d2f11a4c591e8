import { isDesktop, isLargeScreen } from '@meridane/core/context/layout';
import { mustHaveASecuredAccount } from '@meridane/core/context/organisation';
import { hasIntegrationType } from '@meridane/core/context/selectors';
import { getMissingHomeStatus } from '@meridane/core/lessons/missing';
import { canShowMergeBanner } from '@meridane/core/users/account';
import { memo } from 'react';
import { useDesign } from '../../../components/design/useDesign';
import { FailApart } from '../../../components/errors/ErrorBoundary';
import { UnlessFailed } from '../../../components/errors/UnlessFailed';
import { useAppSelector } from '../../../components/state/hooks';
import { MergeAccountBanner } from '../../merge/MergeAccountBanner';
import { refreshHome } from '../refreshHome';
import { HomeContentHeader } from './HomeContentHeader';
import { HomeContentHeaderLarge } from './HomeContentHeaderLarge';
import { HomeWidgetsGrid } from './HomeWidgetsGrid';
import { HomeWidgetsList } from './HomeWidgetsList';
import { NewVersionBanner } from './NewVersionBanner';
import { SecureAccountNotice } from './SecureAccountNotice';

/** All that scrolls in the first tab. It takes nothing from its scroller, so scrolling never draws it again. */
export const HomeContent = memo(function HomeContent() {
  const design = useDesign();
  const isLarge = useAppSelector(isLargeScreen);
  const hasColumns = useAppSelector(isDesktop);
  const mustValidate = useAppSelector(
    (state) => !hasIntegrationType(state) && mustHaveASecuredAccount(state),
  );
  const missing = useAppSelector(getMissingHomeStatus);
  const isMergeWaiting = useAppSelector(canShowMergeBanner);
  return (
    <FailApart>
      {isMergeWaiting && <MergeAccountBanner />}
      {hasColumns ? (
        <HomeContentHeaderLarge design={design} />
      ) : (
        <HomeContentHeader design={design} isTablette={isLarge} />
      )}
      <NewVersionBanner />
      {mustValidate && <SecureAccountNotice />}
      <UnlessFailed status={missing} request={refreshHome} />
      {isLarge ? <HomeWidgetsGrid design={design} /> : <HomeWidgetsList design={design} />}
    </FailApart>
  );
});
