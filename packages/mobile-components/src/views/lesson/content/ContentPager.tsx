import { disableFullScreen } from '@meridane/core/context/actions';
import { getChapterNotions } from '@meridane/core/lessons/content/pages';
import { markContentAsRead } from '@meridane/core/progress/actions';
import { afterContent, afterOpenOutcome, afterQuitting, type Rule } from '@meridane/core/progress/nextStep';
import { isAchieved } from '@meridane/core/progress/score';
import type { Thunk } from '@meridane/core/state/store';
import { useState } from 'react';
import { restorePortrait } from '../../../components/device/orientation';
import { useAppDispatch } from '../../../components/state/hooks';
import { leavePage } from '../../../navigation/farewell';
import { useMoveOn } from '../chapter/steps';
import { usePlayedLesson } from '../playedLesson';
import { ContentCarousel } from './ContentCarousel';

const leaveFullScreen = (): Thunk => (dispatch, getState) => {
  if (getState().appContextNatif.fullScreenOpen) dispatch(disableFullScreen());
  restorePortrait();
};

interface ContentPagerProps {
  readonly chapterIdx: number;
  /** Another one each time the step is opened, which starts it at its first page. */
  readonly opening: object;
}

/** Keeps the page that is read, and leads on after the last one. */
export function ContentPager({ chapterIdx, opening }: ContentPagerProps) {
  const dispatch = useAppDispatch();
  const moveOn = useMoveOn(chapterIdx);
  const { lesson, lessonActive } = usePlayedLesson();
  const [turned, setTurned] = useState({ opening, index: 0 });
  const chapter = lesson.chapters?.[chapterIdx];
  if (!chapter) return null;
  const notions = getChapterNotions(chapter);
  const notionIdx = turned.opening === opening ? Math.min(turned.index, notions.length - 1) : 0;

  const onIndexChange = (index: number) => {
    if (index === notionIdx || !notions[index]) return;
    leavePage(() => {
      dispatch(leaveFullScreen());
      setTurned({ opening, index });
    });
  };
  const endContent = (rule: Rule) =>
    leavePage(() => {
      dispatch(leaveFullScreen());
      if (chapter._id && !isAchieved(lesson, lessonActive))
        dispatch(markContentAsRead(lesson, lessonActive, chapter._id));
      moveOn(rule);
    });
  const onEnd = () => endContent(afterContent);
  const onQuit = () => endContent(afterQuitting);
  const triggerLessonFinish = () => endContent(afterOpenOutcome);
  return (
    <ContentCarousel
      {...{ lesson, lessonActive, chapterIdx, notions, notionIdx, onIndexChange }}
      {...{ onEnd, onQuit, triggerLessonFinish }}
    />
  );
}
