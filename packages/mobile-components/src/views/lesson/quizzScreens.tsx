import { tentativelyDisplayQuizzHelp } from '@meridane/core/lessons/actions';
import { afterEndQuizz, afterEntryQuizz, hasOnlyFinishLeft } from '@meridane/core/progress/nextStep';
import { useSteadyHandler } from '@meridane/platform/steadyHandler';
import { useIsFocused } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import { useAppDispatch } from '../../components/state/hooks';
import type { ScreenProps } from '../../navigation/screenProps';
import { useChapterIndex } from './chapter/chapterIndex';
import { moveOn } from './chapter/steps';
import { useLessonPlay, usePlayedLesson } from './playedLesson';
import { ChapterQuizz } from './quizz/ChapterQuizz';

// A quiz is only drawn while it is in view: it starts afresh each time it comes back.

export function LessonEntryQuizz({ route }: ScreenProps<'LessonEntryQuizz'>) {
  const chapterIdx = useChapterIndex();
  const questionIndex = route.params?.questionIndex;
  return useIsFocused() ? <EntryQuizzContainer {...{ chapterIdx, questionIndex }} /> : null;
}

export function LessonEndQuizz({ route }: ScreenProps<'LessonEndQuizz'>) {
  const chapterIdx = useChapterIndex();
  const questionIndex = route.params.questionIndex;
  return useIsFocused() ? <EndQuizzContainer {...{ chapterIdx, questionIndex }} /> : null;
}

interface QuizzStepProps {
  readonly chapterIdx: number;
  readonly questionIndex: number | undefined;
}

function EntryQuizzContainer(step: QuizzStepProps) {
  const dispatch = useAppDispatch();
  const play = useLessonPlay();
  useEffect(() => dispatch(tentativelyDisplayQuizzHelp()), [dispatch]);
  const onNext = () => dispatch(moveOn(play, step.chapterIdx, afterEntryQuizz));
  return <ChapterQuizz {...step} type="entryQuizz" onNext={onNext} />;
}

function EndQuizzContainer(step: QuizzStepProps) {
  const { chapterIdx } = step;
  const dispatch = useAppDispatch();
  const play = useLessonPlay();
  const played = usePlayedLesson();
  // Only on arrival: the last answer completes the lesson too, and its feedback is still to be read.
  const [comesTooLate] = useState(() => hasOnlyFinishLeft(played));
  const onNext = useSteadyHandler(() => dispatch(moveOn(play, chapterIdx, afterEndQuizz)));
  useEffect(() => {
    if (comesTooLate) onNext();
  }, [comesTooLate, onNext]);
  return <ChapterQuizz {...step} type="quizz" onNext={onNext} />;
}
