import { isForumActive } from '@meridane/core/design/switches';
import { openComment } from '@meridane/core/discussions/actions';
import { discussionsFromLesson, getMissingDiscussionsStatus } from '@meridane/core/discussions/selectors';
import { fetchDiscussionsForLesson } from '@meridane/core/discussions/thunks';
import type { LessonRecord } from '@meridane/core/lessons/records';
import type { RootState } from '@meridane/core/state/rootState';
import { getUserId } from '@meridane/core/users/selectors';
import { memo } from 'react';
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { OpacityTouchable } from '../../components/buttons/OpacityTouchable';
import { useDesign } from '../../components/design/useDesign';
import { useTranslation } from '../../components/i18n/useTranslation';
import { CommentBubbleIcon } from '../../components/icons/CommentBubbleIcon';
import { useAppDispatch, useAppSelector } from '../../components/state/hooks';
import { useRequestOnMount } from '../../components/state/useRequest';
import { Text } from '../../components/text/Text';

interface LessonCommentsButtonProps {
  readonly lesson: Pick<LessonRecord, '_id' | 'forumDisable'>;
  readonly style?: StyleProp<ViewStyle>;
}

const isForumInReach = (state: RootState): boolean =>
  !state.appContextNatif.fullScreenOpen && !!getUserId(state) && isForumActive(state);

function CommentsButton({ lesson, style }: LessonCommentsButtonProps) {
  const t = useTranslation();
  const dispatch = useAppDispatch();
  const { mainColor } = useDesign();
  const isInReach = useAppSelector(isForumInReach);
  const count = useAppSelector((state) => {
    const missing = getMissingDiscussionsStatus(state, lesson._id);
    const isUnknown = missing === 'loading' || missing === 'loading-error';
    return isUnknown ? undefined : discussionsFromLesson(state, lesson._id).length;
  });
  useRequestOnMount(() => fetchDiscussionsForLesson(lesson._id));
  if (!isInReach || lesson.forumDisable) return null;
  return (
    <OpacityTouchable
      accessibilityLabel={[t('global-user:comment.title'), count]
        .filter((part) => part !== undefined)
        .join(', ')}
      onPress={() => dispatch(openComment(lesson))}
      style={[styles.row, style]}
    >
      <CommentBubbleIcon fill={mainColor} style={styles.icon} />
      <Text style={[styles.count, { color: mainColor }]}>{count}</Text>
    </OpacityTouchable>
  );
}

/** Counts a lesson's discussions and opens them. A lesson is a new record at each answer: that draws nothing here. */
export const LessonCommentsButton = memo(
  CommentsButton,
  (a, b) =>
    a.lesson._id === b.lesson._id && a.lesson.forumDisable === b.lesson.forumDisable && a.style === b.style,
);

const styles = StyleSheet.create({
  row: { height: 45, flexDirection: 'row', alignItems: 'flex-end', gap: 2 },
  icon: { width: 44, height: 44, borderRadius: 22 },
  count: { fontSize: 16, fontWeight: 'bold' },
});
