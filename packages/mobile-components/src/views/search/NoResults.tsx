import { MissingLessons } from '../../components/lessons/lessonList';
import { NothingFound } from '../../components/notices/NothingFound';

/** No lesson was found, or none is known yet. */
export const NoResults = () => (
  <MissingLessons>
    <NothingFound />
  </MissingLessons>
);
