import { lookUp } from '@meridane/core/common/collection';
import { setReplyingToDiscussion } from '@meridane/core/discussions/actions';
import type { DiscussionRecord } from '@meridane/core/discussions/records';
import {
  discussionIdsFromLesson,
  getMissingDiscussionsStatus,
  selectDiscussion,
} from '@meridane/core/discussions/selectors';
import { fetchDiscussionsForLesson } from '@meridane/core/discussions/thunks';
import { useSteadyHandler } from '@meridane/platform/steadyHandler';
import { memo, useEffect, useRef } from 'react';
import { type FlatList, type ListRenderItem, StyleSheet } from 'react-native';
import { shallowEqual } from 'react-redux';
import { useKeyboardHeight } from '../../../components/device/useKeyboardHeight';
import { UnlessFailed } from '../../../components/errors/UnlessFailed';
import { LongList } from '../../../components/lists/LongList';
import { useAppDispatch, useAppSelector } from '../../../components/state/hooks';
import { useRequestOnMount } from '../../../components/state/useRequest';
import { DiscussionItem, type DiscussionItemProps } from '../item/DiscussionItem';
import { DiscussionsHeader } from '../window/DiscussionsHeader';
import { DiscussionsEmptyCard } from './DiscussionsEmptyCard';
import { ReplyInputBar } from './ReplyInputBar';

const keyOf = (id: string) => id;

interface ListedProps extends Omit<DiscussionItemProps, 'discussion'> {
  readonly id: string;
}

/** Reads its discussion itself: a like then draws this row alone, and not the list. */
const ListedDiscussion = memo(function ListedDiscussion({ id, ...props }: ListedProps) {
  const discussion = useAppSelector((state) => selectDiscussion(state, id));
  return discussion && <DiscussionItem discussion={discussion} {...props} />;
});

const drawListed: ListRenderItem<string> = ({ item, index }) => (
  <ListedDiscussion id={item} forceExpand={index === 0} />
);
const drawActive: ListRenderItem<string> = ({ item }) => <ListedDiscussion id={item} isActive />;

/**
 * The discussion being replied to; at first the one to which a reply was begun. One that the store has lost, or that is about another lesson, ends reply mode: a
 * reply to it would go where its writer doesn't look.
 */
function useReplyingDiscussion(lessonId: string): DiscussionRecord | undefined {
  const dispatch = useAppDispatch();
  const id = useAppSelector(({ appContext }) => appContext.activeReplyingDiscussionId);
  const discussion = useAppSelector((state) => selectDiscussion(state, id));
  const isHere = discussion?._lessonId === lessonId;
  const isLost = !!id && !isHere;
  useEffect(() => {
    if (isLost) dispatch(setReplyingToDiscussion(null));
  }, [dispatch, isLost]);
  const begun = useAppSelector(({ comment }) => lookUp(comment.begunMessages, lessonId)?._discussionId);
  const resume = useSteadyHandler(() => {
    if (begun && !id) dispatch(setReplyingToDiscussion({ _id: begun }));
  });
  useEffect(resume, [resume]);
  return isHere ? discussion : undefined;
}

interface DiscussionThreadListProps {
  readonly lessonId: string;
  readonly title?: string;
}

export function DiscussionThreadList({ lessonId, title }: DiscussionThreadListProps) {
  const ids = useAppSelector((state) => discussionIdsFromLesson(state, lessonId), shallowEqual);
  const missing = useAppSelector((state) => getMissingDiscussionsStatus(state, lessonId));
  const active = useReplyingDiscussion(lessonId);
  const keyboardShown = useKeyboardHeight() > 0;
  const list = useRef<FlatList<string>>(null);
  // The device may hold only those that the learner takes part in, and colleagues go on writing.
  useRequestOnMount(() => fetchDiscussionsForLesson(lessonId));
  const listed = active ? [active._id] : ids;
  return (
    <>
      <DiscussionsHeader headerTitle={title} isActive={!!active} />
      {listed.length === 0 ? (
        <UnlessFailed status={missing} request={() => fetchDiscussionsForLesson(lessonId)}>
          <DiscussionsEmptyCard />
        </UnlessFailed>
      ) : (
        <LongList
          key={`${keyboardShown} ${!!active}`}
          ref={list}
          // So it starts at the newest without measuring all that came before.
          inverted
          data={listed}
          keyExtractor={keyOf}
          renderItem={active ? drawActive : drawListed}
          // These fill a phone; the others come while the window slides in.
          initialNumToRender={6}
          maxToRenderPerBatch={5}
          keyboardShouldPersistTaps="handled"
          contentContainerStyle={styles.content}
        />
      )}
      <ReplyInputBar
        lessonId={lessonId}
        activeReplyingDiscussion={active}
        keyboardShown={keyboardShown}
        onSent={() => list.current?.scrollToOffset({ offset: 0, animated: false })}
      />
    </>
  );
}

const styles = StyleSheet.create({
  /** Its end is the top of the screen. */
  content: { flexGrow: 1, justifyContent: 'flex-end', paddingHorizontal: 8, paddingVertical: 10 },
});
