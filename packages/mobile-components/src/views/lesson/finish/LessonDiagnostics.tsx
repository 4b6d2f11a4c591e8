import { getLessonDiagnosticsQuizz } from '@meridane/core/lessons/content/lessonQuizzes';
import type { LessonRecord } from '@meridane/core/lessons/records';
import { useBackButton } from '../../../components/device/useBackButton';
import { DiagnosticResultsCard } from '../../../components/diagnostic/DiagnosticResultsCard';
import { useTranslation } from '../../../components/i18n/useTranslation';

interface LessonDiagnosticsProps {
  readonly lesson: LessonRecord;
  readonly onClose: () => void;
}

/** All self-evaluations of a lesson in one chart. */
export function LessonDiagnostics({ lesson, onClose }: LessonDiagnosticsProps) {
  const t = useTranslation();
  useBackButton(onClose);
  return (
    <DiagnosticResultsCard
      lesson={lesson}
      hasMultipleQuizz
      quizz={getLessonDiagnosticsQuizz(lesson)}
      graphLabelText={t('global-user:lesson.chapter.quizz.diagnostic.graphTitleLesson', {
        lessonTitle: lesson.title ?? '',
      })}
      onPress={onClose}
    />
  );
}
