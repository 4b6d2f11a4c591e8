import type { ContainerProps } from '../../navigation/screenProps';
import { LessonContainer } from './container/LessonContainer';
import { LessonStack } from './container/LessonStack';

/** An open lesson with the pages inside it. */
export function LessonNavigator({ route: { params }, children }: ContainerProps<'Lesson'>) {
  const { lessonId, challenge } = params;
  return (
    <LessonContainer
      key={lessonId}
      params={params}
      renderContent={(battleSide) => (
        <LessonStack lessonId={lessonId} challenge={challenge} battleSide={battleSide}>
          {children}
        </LessonStack>
      )}
    />
  );
}
