/*
 * Shows how many unposted discussions there are, with their titles, above two buttons. The titles
 * are plain text and cannot be pressed. Both buttons work through the store: one dispatches
 * `cancelAddDiscussion`, the other `addDicussion` with the current user and the lesson. The
 * component holds no state, so what follows a press depends on the props its parent passes next.
 */
import { addDicussion, cancelAddDiscussion } from '@meridane/core/discussions/actions';
import type { DiscussionRecord } from '@meridane/core/discussions/records';
import { getUserId } from '@meridane/core/users/selectors';
import { ScrollView, StyleSheet, View } from 'react-native';
import { ActionButton } from '../buttons/ActionButton';
import { colors } from '../design/colors';
import { useTranslation } from '../i18n/useTranslation';
import { useAppDispatch, useAppSelector } from '../state/hooks';
import { Text } from '../text/Text';

interface ChooserProps {
  readonly discussionsInCreation: readonly DiscussionRecord[];
  /** Where a new one belongs. */
  readonly lessonId: string;
  readonly mainColor: string;
}

/** Lists the discussions that were begun and not posted, and offers to begin another. */
export function DiscussionsInCreationChooser({ discussionsInCreation, lessonId, mainColor }: ChooserProps) {
  const t = useTranslation();
  const dispatch = useAppDispatch();
  // Read from the store, not from a prop, because the new discussion is created in this user's
  // name.
  const userId = useAppSelector(getUserId);
  // The count is the length of the list, so an empty list still shows the line, with 0. `_id` is
  // the key of a title, so it must be unique within the list.
  return (
    <ScrollView contentContainerStyle={styles.panel}>
      <Text style={[styles.line, styles.count]}>
        {t('global-user:comment.youHave')} {discussionsInCreation.length}{' '}
        {t('global-user:comment.messagesInProgress')}{' '}
      </Text>
      {discussionsInCreation.map(({ _id, title }) => (
        <Text key={_id} numberOfLines={1} style={styles.line}>
          {title}
        </Text>
      ))}
      <View style={styles.buttons}>
        <ActionButton
          text={t('global-user:cancel')}
          bgColor="#aaa"
          textColor="white"
          btnStyle={styles.cancel}
          textStyle={styles.label}
          onPress={() => dispatch(cancelAddDiscussion())}
        />
        <ActionButton
          text={t('global-user:comment.createNewMessage')}
          bgColor={mainColor}
          textColor="white"
          btnStyle={styles.create}
          textStyle={styles.label}
          onPress={() => dispatch(addDicussion(userId, { _id: lessonId }, null, true, ''))}
        />
      </View>
    </ScrollView>
  );
}

/**
 * `minHeight` keeps a line's room for a discussion that has no title yet. The flex values 1 and 3
 * split what the gap of 8 leaves: in a row of 328, that is 80 for cancel and 240 for create.
 */
const styles = StyleSheet.create({
  panel: { padding: 16, backgroundColor: 'white' },
  line: { minHeight: 24, fontSize: 14, lineHeight: 24, color: colors.darkText },
  count: { fontWeight: 'bold' },
  buttons: { flexDirection: 'row', gap: 8, marginTop: 20 },
  cancel: { flex: 1, paddingHorizontal: 2 },
  create: { flex: 3, paddingHorizontal: 2 },
  label: { fontSize: 13 },
});
