import { alpha } from '@meridane/core/design/colors';
import { openDiscussion } from '@meridane/core/discussions/actions';
import type { ForumEntry } from '@meridane/core/notifications/records';
import { forumEntries, getInboxStatus } from '@meridane/core/notifications/selectors';
import { refreshInbox } from '@meridane/core/notifications/thunks';
import type { Thunk } from '@meridane/core/state/store';
import { useSteadyHandler } from '@meridane/platform/steadyHandler';
import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { TEXT_COLOR } from '../../../components/design/colors';
import { useDesign } from '../../../components/design/useDesign';
import { UnlessFailed } from '../../../components/errors/UnlessFailed';
import { Page } from '../../../components/frames/Page';
import { useTranslation } from '../../../components/i18n/useTranslation';
import { CommentBubbleIcon } from '../../../components/icons/CommentBubbleIcon';
import { useAppDispatch, useAppSelector } from '../../../components/state/hooks';
import { useHasFocus } from '../../../components/state/useHasFocus';
import { useRequest } from '../../../components/state/useRequest';
import { Text } from '../../../components/text/Text';
import { unlessLeft } from '../../../navigation/navigationService';
import { destinationOfEntry } from '../destinations';
import { NotificationTimeline } from './NotificationTimeline';

/** What the store holds, fetched again each time the page comes into view. */
export function NotificationsContent() {
  const t = useTranslation();
  const dispatch = useAppDispatch();
  const design = useDesign();
  const notifs = useAppSelector(forumEntries);
  const status = useAppSelector(getInboxStatus);
  const { send } = useRequest();
  const hasFocus = useHasFocus();
  useEffect(() => {
    if (hasFocus) send(refreshInbox());
  }, [hasFocus, send]);

  const open = useSteadyHandler(({ type, content }: ForumEntry) => {
    if (type === 'notification')
      send(destinationOfEntry(content), { next: unlessLeft((goThere: Thunk) => dispatch(goThere)) });
    else if (content._lessonId) dispatch(openDiscussion(content._lessonId, content));
  });

  return (
    <Page color={alpha(design.mainColor, 0.06)}>
      {notifs.length > 0 ? (
        <NotificationTimeline notifs={notifs} design={design} onItemPress={open} />
      ) : (
        <UnlessFailed status={status} request={refreshInbox}>
          <View style={styles.empty}>
            <CommentBubbleIcon fill={design.mainColor} style={styles.icon} />
            <Text style={styles.text}>{t('global-user:menu-bar.forum.empty')}</Text>
          </View>
        </UnlessFailed>
      )}
    </Page>
  );
}

const styles = StyleSheet.create({
  empty: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 15, padding: 16, paddingTop: 36 },
  icon: { width: 50, height: 50 },
  text: { width: 220, fontSize: 15, textAlign: 'center', color: TEXT_COLOR },
});
