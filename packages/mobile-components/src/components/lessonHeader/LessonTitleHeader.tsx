import type { JoinedLesson } from '@meridane/core/lessons/joinedLesson';
import { PageHeader } from '../headers/PageHeader';
import { LessonCloseButton } from './LessonCloseButton';

interface LessonTitleHeaderProps {
  readonly lesson: Pick<JoinedLesson, 'title' | 'lessonActive'> | undefined;
  /** Of the cross; without it the cross asks and closes the lesson. */
  readonly onPress?: () => void;
}

export const LessonTitleHeader = ({ lesson, onPress }: LessonTitleHeaderProps) => (
  <PageHeader title={lesson?.title ?? ''} button={<LessonCloseButton lesson={lesson} onPress={onPress} />} />
);
