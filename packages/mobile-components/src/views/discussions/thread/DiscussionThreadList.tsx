import { setReplyingToDiscussion } from '@meridane/core/discussions/actions';
import type { DiscussionRecord } from '@meridane/core/discussions/records';
import { discussionsFromLesson, selectDiscussion } from '@meridane/core/discussions/selectors';
import { useEffect, useRef } from 'react';
import { type FlatList, type ListRenderItem, StyleSheet } from 'react-native';
import { useKeyboardHeight } from '../../../components/device/useKeyboardHeight';
import { LongList } from '../../../components/lists/LongList';
import { useAppDispatch, useAppSelector } from '../../../components/state/hooks';
import { DiscussionItem } from '../item/DiscussionItem';
import { DiscussionsHeader } from '../window/DiscussionsHeader';
import { DiscussionsEmptyCard } from './DiscussionsEmptyCard';
import { ReplyInputBar } from './ReplyInputBar';

const idOf = ({ _id }: DiscussionRecord) => _id;

const drawListed: ListRenderItem<DiscussionRecord> = ({ item, index }) => (
  <DiscussionItem discussion={item} forceExpand={index === 0} />
);
const drawActive: ListRenderItem<DiscussionRecord> = ({ item }) => (
  <DiscussionItem discussion={item} isActive />
);

/** The discussion being replied to. One that the store has lost ends reply mode: a reply to it would go nowhere. */
function useReplyingDiscussion(): DiscussionRecord | undefined {
  const dispatch = useAppDispatch();
  const id = useAppSelector(({ appContext }) => appContext.activeReplyingDiscussionId);
  const discussion = useAppSelector((state) => selectDiscussion(state, id));
  const isLost = !!id && !discussion;
  useEffect(() => {
    if (isLost) dispatch(setReplyingToDiscussion(null));
  }, [dispatch, isLost]);
  return discussion;
}

interface DiscussionThreadListProps {
  readonly lessonId: string;
  readonly title?: string;
}

export function DiscussionThreadList({ lessonId, title }: DiscussionThreadListProps) {
  const discussions = useAppSelector((state) => discussionsFromLesson(state, lessonId));
  const active = useReplyingDiscussion();
  const keyboardShown = useKeyboardHeight() > 0;
  const list = useRef<FlatList<DiscussionRecord>>(null);
  // The list is upside down: so it starts at the newest without measuring all that came before.
  const newestFirst = active ? [active] : [...discussions].reverse();
  return (
    <>
      <DiscussionsHeader headerTitle={title} isActive={!!active} />
      {newestFirst.length === 0 ? (
        <DiscussionsEmptyCard />
      ) : (
        <LongList
          key={`${keyboardShown} ${!!active}`}
          ref={list}
          inverted
          data={newestFirst}
          keyExtractor={idOf}
          renderItem={active ? drawActive : drawListed}
          initialNumToRender={8}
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
