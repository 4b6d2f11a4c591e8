import { lookUp } from '@meridane/core/common/collection';
import { writeMessage } from '@meridane/core/discussions/actions';
import { createDiscussion as newDiscussion } from '@meridane/core/discussions/factories';
import type { DiscussionRecord } from '@meridane/core/discussions/records';
import { writerName } from '@meridane/core/discussions/selectors';
import { createComment, createDiscussion } from '@meridane/core/discussions/thunks';
import { getUserId } from '@meridane/core/users/selectors';
import { useEffect, useRef } from 'react';
import { StyleSheet, TextInput, View } from 'react-native';
import { OpacityTouchable } from '../../../components/buttons/OpacityTouchable';
import { BORDER_COLOR, colors, PLACEHOLDER_COLOR } from '../../../components/design/colors';
import { NO_OUTLINE } from '../../../components/design/noOutline';
import { useDesign } from '../../../components/design/useDesign';
import { ELEVATION_STYLES } from '../../../components/elevation/elevation';
import { personName } from '../../../components/i18n/personName';
import { useTranslation } from '../../../components/i18n/useTranslation';
import { CloseIcon } from '../../../components/icons/CloseIcon';
import { useAppDispatch, useAppSelector } from '../../../components/state/hooks';
import { FONT } from '../../../components/text/font';
import { Text } from '../../../components/text/Text';
import { SendArrowIcon } from '../icons';
import { leaveReplyMode } from '../window/replyMode';

function RespondingStrip({ discussion }: { readonly discussion: DiscussionRecord }) {
  const t = useTranslation();
  const dispatch = useAppDispatch();
  const username = useAppSelector((state) => personName(t, writerName(state, discussion)));
  return (
    <View style={styles.strip}>
      <Text numberOfLines={1} style={styles.responding}>
        {t('global-user:comment.respondingTo', { username })}
      </Text>
      <OpacityTouchable
        accessibilityLabel={t('global-user:cancel')}
        onPress={() => dispatch(leaveReplyMode())}
        style={styles.slot}
      >
        <View style={styles.disc}>
          <CloseIcon fill="white" style={styles.cross} />
        </View>
      </OpacityTouchable>
    </View>
  );
}

interface ReplyInputBarProps {
  readonly lessonId: string;
  readonly activeReplyingDiscussion?: DiscussionRecord;
  readonly keyboardShown: boolean;
  readonly onSent: () => void;
}

/** Posts a reply to the discussion being replied to, else a new discussion. */
export function ReplyInputBar(props: ReplyInputBarProps) {
  const { lessonId, activeReplyingDiscussion: discussion, keyboardShown, onSent } = props;
  const t = useTranslation();
  const dispatch = useAppDispatch();
  const { mainColor } = useDesign();
  const userId = useAppSelector(getUserId);
  // In the store, so that it outlives the window and the app.
  const replyText = useAppSelector(({ comment }) => lookUp(comment.begunMessages, lessonId)?.text ?? '');
  const write = (text: string) => dispatch(writeMessage(lessonId, { text, _discussionId: discussion?._id }));
  const field = useRef<TextInput>(null);
  useEffect(() => {
    if (discussion) field.current?.focus();
  }, [discussion]);

  const send = () => {
    // A browser gives the focus to the button, and would put its keyboard away.
    if (keyboardShown) field.current?.focus();
    if (replyText === '') return;
    if (discussion) dispatch(createComment(userId, discussion, replyText));
    else dispatch(createDiscussion(newDiscussion(userId, { _id: lessonId }, null, replyText)));
    write('');
    onSent();
  };
  return (
    <>
      {discussion && <RespondingStrip discussion={discussion} />}
      <View style={styles.row}>
        <TextInput
          ref={field}
          multiline
          allowFontScaling={false}
          accessibilityLabel={t('global-user:chat.reply')}
          placeholder={t('global-user:chat.reply')}
          placeholderTextColor={PLACEHOLDER_COLOR}
          value={replyText}
          onChangeText={write}
          style={styles.field}
        />
        <OpacityTouchable
          accessibilityLabel={t('global-user:comment.send')}
          onPress={send}
          style={styles.slot}
        >
          <SendArrowIcon fill={mainColor} style={styles.arrow} />
        </OpacityTouchable>
      </View>
    </>
  );
}

const styles = StyleSheet.create({
  strip: {
    height: 40,
    flexDirection: 'row',
    alignItems: 'center',
    paddingLeft: 16,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopColor: BORDER_COLOR,
  },
  responding: { flex: 1, fontSize: 13, color: colors.calmDark },
  slot: { width: 50, alignSelf: 'stretch', alignItems: 'center', justifyContent: 'center' },
  disc: {
    width: 18,
    height: 18,
    borderRadius: 9,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.calmDark,
  },
  cross: { width: 8, height: 8 },
  row: {
    height: 50,
    flexDirection: 'row',
    alignItems: 'center',
    paddingLeft: 10,
    backgroundColor: colors.calm,
    ...ELEVATION_STYLES.lvl6,
  },
  field: {
    flex: 1,
    height: 30,
    paddingHorizontal: 14,
    paddingTop: 7,
    paddingBottom: 7,
    borderRadius: 15,
    fontSize: 12,
    lineHeight: 16,
    color: colors.darkText,
    backgroundColor: 'white',
    ...FONT,
    ...NO_OUTLINE,
  },
  arrow: { width: 30, height: 30 },
});
