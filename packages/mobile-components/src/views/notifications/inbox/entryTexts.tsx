import { lookUp } from '@meridane/core/common/collection';
import type { Design } from '@meridane/core/design/records';
import type { DiscussionRecord } from '@meridane/core/discussions/records';
import { isMyComment } from '@meridane/core/discussions/selectors';
import { lessonDataSelector } from '@meridane/core/lessons/selectors';
import type { NotificationRecord } from '@meridane/core/notifications/records';
import { getForumName } from '@meridane/core/users/selectors';
import { StyleSheet } from 'react-native';
import { TEXT_COLOR } from '../../../components/design/colors';
import { personName } from '../../../components/i18n/personName';
import { useTranslation } from '../../../components/i18n/useTranslation';
import { useAppSelector } from '../../../components/state/hooks';
import { ClampedText } from '../../../components/text/ClampedText';
import { Text } from '../../../components/text/Text';

export const NotificationEntryText = ({ notif }: { readonly notif: NotificationRecord }) => (
  <Text style={styles.subject}>{notif.body}</Text>
);

/** What happened last in a discussion, and by whom. Of an answer that came as a bare text nobody knows who gave it. */
function latestIn(discussion: DiscussionRecord) {
  const { title, comments } = discussion;
  const last = comments?.at(-1);
  if (typeof last === 'string')
    return { action: 'answeredComment', by: undefined, subject: last, quote: last } as const;
  if (last?.type === 'upvote')
    return { action: 'upvoteComment', by: last, subject: undefined, quote: title } as const;
  if (last) return { action: 'answeredComment', by: last, subject: title, quote: last.body } as const;
  return { action: 'leftComment', by: discussion, subject: title, quote: title } as const;
}

interface ForumEntryTextProps {
  readonly notif: DiscussionRecord;
  readonly design: Pick<Design, 'mainColor'>;
}

export function ForumEntryText({ notif, design }: ForumEntryTextProps) {
  const t = useTranslation();
  const lessonTitle = useAppSelector(
    (state) => lookUp(lessonDataSelector(state).lessons, notif._lessonId)?.title,
  );
  const { action, by, subject, quote } = latestIn(notif);
  const doer = useAppSelector((state) => (isMyComment(state, by) ? getForumName(state) : by?.userName));
  return (
    <>
      {!!lessonTitle && (
        <ClampedText
          numberOfLines={2}
          lineHeight={17}
          style={[styles.subject, styles.bold, { color: design.mainColor }]}
        >
          {lessonTitle}
        </ClampedText>
      )}
      {!!subject && (
        <ClampedText numberOfLines={2} lineHeight={17} style={styles.subject}>
          {subject}
        </ClampedText>
      )}
      <ClampedText numberOfLines={2} lineHeight={15} style={styles.actor}>
        <Text style={styles.bold}>{personName(t, doer)}</Text>{' '}
        {t(`global-user:notifications.forumNotif.${action}`)}
      </ClampedText>
      <ClampedText numberOfLines={3} lineHeight={15} style={styles.quote}>
        {quote}
      </ClampedText>
    </>
  );
}

const styles = StyleSheet.create({
  subject: { fontSize: 13, color: TEXT_COLOR },
  bold: { fontWeight: '700' },
  actor: { marginTop: 6, fontSize: 11, color: '#a7a7a7' },
  quote: { fontSize: 11, color: TEXT_COLOR },
});
