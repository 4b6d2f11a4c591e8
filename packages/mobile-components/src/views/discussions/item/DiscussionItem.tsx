import { setReplyingToDiscussion } from '@meridane/core/discussions/actions';
import type { DiscussionRecord } from '@meridane/core/discussions/records';
import {
  doIlikeDiscussion,
  isMyComment,
  selectComments,
  selectLikesFromDiscussion,
  writerName,
} from '@meridane/core/discussions/selectors';
import { createLike } from '@meridane/core/discussions/thunks';
import { getForumName, getUserId } from '@meridane/core/users/selectors';
import { memo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDesign } from '../../../components/design/useDesign';
import { useAppDispatch, useAppSelector } from '../../../components/state/hooks';
import { DiscussionActionsRow } from './DiscussionActionsRow';
import { MessageBubble } from './MessageBubble';
import { RepliesSummary, ReplyItem } from './replies';

export interface DiscussionItemProps {
  readonly discussion: DiscussionRecord;
  /** Its replies show in full at first. */
  readonly forceExpand?: boolean;
  /** It is being replied to. */
  readonly isActive?: boolean;
}

export const DiscussionItem = memo(function DiscussionItem(props: DiscussionItemProps) {
  const { discussion, forceExpand = false, isActive = false } = props;
  const dispatch = useAppDispatch();
  const { mainColor } = useDesign();
  const userId = useAppSelector(getUserId);
  const own = useAppSelector((state) => isMyComment(state, discussion));
  const userName = useAppSelector((state) => (own ? getForumName(state) : discussion.userName));
  const replies = useAppSelector((state) => selectComments(state, discussion));
  const likesNumber = useAppSelector((state) => selectLikesFromDiscussion(state, discussion).length);
  const isLiked = useAppSelector((state) => doIlikeDiscussion(state, discussion));
  const [expanded, setExpanded] = useState(isActive || forceExpand);
  const lastReply = replies.at(-1);
  const lastWriter = useAppSelector((state) => lastReply && writerName(state, lastReply));
  return (
    <View testID="discussion" style={[styles.item, own ? styles.own : styles.others]}>
      <MessageBubble message={discussion} isMyMessage={own} userName={userName} body={discussion.title} />
      <DiscussionActionsRow
        {...{ own, isLiked, likesNumber, isActive, mainColor }}
        showCollapse={expanded && !!lastReply}
        onLike={() => dispatch(createLike(userId, discussion))}
        onReply={() => dispatch(setReplyingToDiscussion(discussion))}
        onCollapse={() => setExpanded(false)}
      />
      {lastReply && !expanded && (
        <RepliesSummary
          commentsNumber={replies.length}
          lastReplyUserName={lastWriter}
          isMyTopLevelMessage={own}
          mainColor={mainColor}
          expand={() => setExpanded(true)}
        />
      )}
      {lastReply && expanded && (
        <View style={styles.replies}>
          {replies.map((reply) => (
            <ReplyItem key={reply._id} comment={reply} isMyTopLevelMessage={own} />
          ))}
        </View>
      )}
    </View>
  );
});

const styles = StyleSheet.create({
  item: { paddingVertical: 5 },
  own: { marginLeft: 50 },
  others: { marginRight: 50 },
  replies: { gap: 6, marginLeft: 50, marginBottom: 4 },
});
