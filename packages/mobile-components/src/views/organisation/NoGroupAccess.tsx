/*
 * Shows a spinner until the demo groups are known, then the account with its way out, a demo offer
 * if there is one, and a footer with the app version. The request is started here, but its result
 * comes back through the store, where demoStatus tells how far it is and demoGroups what it found.
 */
import { getCurrentAppVersion } from '@meridane/core/context/appVersion';
import { fetchDemoGroups } from '@meridane/core/groups/thunks';
import { leave } from '@meridane/core/session/leaving';
import { getAppVersion } from '@meridane/core/session/session';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useDesign } from '../../components/design/useDesign';
import { useRequestUntilAnswered } from '../../components/errors/useRequestUntilAnswered';
import { LoadingSpinner } from '../../components/progress/LoadingSpinner';
import { useAppDispatch, useAppSelector } from '../../components/state/hooks';
import { DemoGroupAccess } from './noGroup/DemoGroupAccess';
import { NoGroupAccessConnectedAs } from './noGroup/NoGroupAccessConnectedAs';
import { NoGroupAccessFooter } from './noGroup/NoGroupAccessFooter';

/** In place of everything, for a user who belongs to no group. */
export function NoGroupAccess() {
  const dispatch = useAppDispatch();
  const design = useDesign();
  const userProfile = useAppSelector((state) => state.userProfile);
  // The store's version comes first; getAppVersion steps in only when that is null or undefined.
  const appVersion = useAppSelector(getCurrentAppVersion) ?? getAppVersion();
  const demoStatus = useAppSelector(({ userGroups }) => userGroups.demoStatus);
  const hasDemo = useAppSelector(({ userGroups }) => userGroups.demoGroups.length > 0);
  const hasFailed = useRequestUntilAnswered(fetchDemoGroups);

  // A missing status counts as loading, since the first render comes before the request has set
  // one. A failure ends the wait, so that the user can still log out; the demo offer then shows
  // only if the store holds groups anyway.
  if (!hasFailed && (!demoStatus || demoStatus === 'loading')) {
    return <LoadingSpinner loaderSize={65} loaderColor={design.mainColor} containerStyle={styles.page} />;
  }
  return (
    <View style={styles.page}>
      <ScrollView
        bounces={false}
        style={{ backgroundColor: design.mainColor }}
        contentContainerStyle={styles.content}
      >
        <NoGroupAccessConnectedAs
          logOut={() => dispatch(leave())}
          userProfile={userProfile}
          design={design}
        />
        {hasDemo && <DemoGroupAccess design={design} style={styles.demo} />}
      </ScrollView>
      <NoGroupAccessFooter design={design} appVersion={appVersion} />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: 'white' },
  content: { flexGrow: 1 },
  demo: { marginBottom: 70 },
});
