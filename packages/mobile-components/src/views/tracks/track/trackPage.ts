import type { Design } from '@meridane/core/design/records';
import type { JoinedLesson } from '@meridane/core/lessons/joinedLesson';
import type { TrackRecord } from '@meridane/core/tracks/records';

export const TRACK_PAGE_COLOR = '#F6F6F6';

export interface TrackLessonsProps {
  readonly track: TrackRecord;
  /** By their rank in the track. */
  readonly availableLessons: readonly JoinedLesson[];
  readonly design: Pick<Design, 'mainColor'>;
}
