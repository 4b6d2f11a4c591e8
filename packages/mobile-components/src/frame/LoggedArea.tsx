import type { RootState } from '@meridane/core/state/rootState';
import { getCurrentState } from '@meridane/core/state/store';
import { fetchAll } from '@meridane/core/sync/fetchAll';
import { isLoggedIn } from '@meridane/core/users/selectors';
import { type ReactNode, useEffect, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { PAGE_COLOR } from '../components/design/colors';
import { useDesign } from '../components/design/useDesign';
import { ErrorBoundary } from '../components/errors/ErrorBoundary';
import { FailureNotice } from '../components/errors/FailureNotice';
import { RETRY_INTERVAL } from '../components/errors/UnlessFailed';
import { DownloadProgressBanner } from '../components/frames/DownloadProgressBanner';
import { LoadingSpinner } from '../components/progress/LoadingSpinner';
import { useAppDispatch, useAppSelector } from '../components/state/hooks';
import { usePoll } from '../components/state/usePoll';
import { goToLogin } from '../navigation/actions';
import { getIsReset, getNavigator } from '../navigation/navigationService';
import { AppMemberSelectionGate } from '../views/organisation/AppMemberSelectionGate';
import { NoGroupAccess } from '../views/organisation/NoGroupAccess';
import { getOverride } from './editionOverrides';
import { Overlays } from './overlays';
import { refresh, useLoggedPeriod } from './useLoggedPeriod';

type Access = 'granted' | 'refused' | 'failed' | 'unknown';

/** Whoever belongs to no group has nothing to learn here; only an answer of the server can tell. */
function getAccess({ appContext, userGroups }: RootState): Access {
  const isEmbedded =
    appContext.integrationType === 'sco-track' || appContext.integrationType === 'sco-lesson';
  if (isEmbedded || Object.keys(userGroups.userGroups).length > 0) return 'granted';
  if (userGroups.status === 'loading-success') return 'refused';
  return userGroups.status === 'loading-error' ? 'failed' : 'unknown';
}

/** The server may go on failing for this account, and the side menu is not there to leave by. */
function RetryOrLeave() {
  const dispatch = useAppDispatch();
  usePoll(fetchAll, { interval: RETRY_INTERVAL, startsLate: true });
  return <FailureNotice onRetry={() => dispatch(refresh())} offersLogout />;
}

interface LoggedAreaProps {
  readonly children: ReactNode;
}

function LoggedContent({ children }: LoggedAreaProps) {
  const hasBegun = useLoggedPeriod();
  const access = useAppSelector(getAccess);
  const { mainColor } = useDesign();
  const Wrapper = getOverride('loggedAreaWrapper') ?? View;
  if (!hasBegun) return null;
  return (
    <AppMemberSelectionGate>
      {access === 'granted' && (
        <Wrapper style={styles.area}>
          <View style={styles.area}>
            {children}
            <Overlays />
          </View>
          <ErrorBoundary>
            <DownloadProgressBanner />
          </ErrorBoundary>
        </Wrapper>
      )}
      {access === 'refused' && <NoGroupAccess />}
      {(access === 'unknown' || access === 'failed') && (
        <View style={[styles.area, styles.centred]}>
          {access === 'failed' ? (
            <RetryOrLeave />
          ) : (
            <LoadingSpinner loaderSize={65} loaderColor={mainColor} />
          )}
        </View>
      )}
    </AppMemberSelectionGate>
  );
}

/** Surrounds all that a logged-in user sees; without a session it leads to the login. */
export function LoggedArea({ children }: LoggedAreaProps) {
  const dispatch = useAppDispatch();
  const isLogged = useAppSelector(isLoggedIn);
  const isFirst = useRef(true);

  useEffect(() => {
    const isLeaving = !isFirst.current && getIsReset();
    isFirst.current = false;
    if (isLogged || isLeaving) return;
    getNavigator().then(() => {
      if (!getCurrentState().userProfile.token) dispatch(goToLogin());
    });
  }, [dispatch, isLogged]);

  return isLogged && <LoggedContent>{children}</LoggedContent>;
}

const styles = StyleSheet.create({
  area: { flex: 1, backgroundColor: PAGE_COLOR },
  centred: { alignItems: 'center', justifyContent: 'center' },
});
