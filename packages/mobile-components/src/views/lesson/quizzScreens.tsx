import { tentativelyDisplayQuizzHelp } from '@meridane/core/lessons/actions';
import { afterEndQuizz, afterEntryQuizz, hasOnlyFinishLeft } from '@meridane/core/progress/nextStep';
import { useSteadyHandler } from '@meridane/platform/steadyHandler';
import { useIsFocused } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import { useAppDispatch } from '../../components/state/hooks';
import type { ScreenProps } from '../../navigation/screenProps';
import { useChapterIndex } from './chapter/chapterIndex';
import { useMoveOn } from './chapter/steps';
import { usePlayedLesson } from './playedLesson';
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
  const moveOn = useMoveOn(step.chapterIdx);
  useEffect(() => dispatch(tentativelyDisplayQuizzHelp()), [dispatch]);
  return <ChapterQuizz {...step} type="entryQuizz" onNext={() => moveOn(afterEntryQuizz)} />;
}

function EndQuizzContainer(step: QuizzStepProps) {
  const moveOn = useMoveOn(step.chapterIdx);
  const played = usePlayedLesson();
  // Only on arrival: the last answer completes the lesson too, and its feedback is still to be read.
  const [comesTooLate] = useState(() => hasOnlyFinishLeft(played));
  const onNext = useSteadyHandler(() => moveOn(afterEndQuizz));
  useEffect(() => {
    if (comesTooLate) onNext();
  }, [comesTooLate, onNext]);
  return <ChapterQuizz {...step} type="quizz" onNext={onNext} />;
}
