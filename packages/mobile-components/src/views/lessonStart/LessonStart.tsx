/*
 * Takes the lesson id from the route's params and shows that lesson's start page inside
 * `RestWhenCovered`.
 */
import { RestWhenCovered } from '../../components/state/RestWhenCovered';
import type { ScreenProps } from '../../navigation/screenProps';
import { LessonStartPage } from './LessonStartPage';

export const LessonStart = ({ route }: ScreenProps<'LessonStart'>) => (
  <RestWhenCovered>
    <LessonStartPage lessonId={route.params.lessonId} />
  </RestWhenCovered>
);
