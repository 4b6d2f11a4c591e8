import { useAppDispatch } from '../../components/state/hooks';
import { closeLesson } from '../../navigation/lessonActions';
import type { ScreenProps } from '../../navigation/screenProps';
import { LessonDiagnostics } from './finish/LessonDiagnostics';
import { usePlayedLesson } from './playedLesson';

/** The results of a lesson that is done, to be looked at again. */
export function LessonDiagnosticSummary({ navigation }: ScreenProps<'LessonDiagnosticSummary'>) {
  const dispatch = useAppDispatch();
  const { lesson } = usePlayedLesson();
  return <LessonDiagnostics lesson={lesson} onClose={() => dispatch(closeLesson(navigation))} />;
}
