import { lessons } from './lessons/all';
import { tips } from './tips';
import type { Lesson, TimelineAction, Tip } from './types';

export type Happening = Omit<TimelineAction, '_id' | 'createdAt'>;

export const secondOf = ({ _id }: TimelineAction): number => Number.parseInt(_id.slice(0, 8), 16);

/** The id tells when the action happened: the app puts the feed in order by it. */
export const actionAt = (second: number, happening: Happening): TimelineAction => ({
  _id: `${second.toString(16).padStart(8, '0')}d4b8e2a7c9250000`,
  createdAt: new Date(second * 1000).toISOString(),
  ...happening,
});

const taken = new Set<number>();

/** An action of the sample, in a second of its own: of two in one second the app may keep only one. */
export function action(createdAt: string, happening: Happening): TimelineAction {
  let second = Math.floor(Date.parse(createdAt) / 1000);
  while (taken.has(second)) second -= 1;
  taken.add(second);
  return actionAt(second, happening);
}

export const lessonPublished = ({ chapters: _, ...lesson }: Lesson): Happening => ({
  actionType: 'activity-capsule-published',
  _userGroupIds: lesson._accessingUserGroupIds,
  public: true,
  data: { lesson },
});

/** A tip for some groups shows only in their feeds. */
export const tipPublished = (tip: Tip): Happening => ({
  actionType:
    tip.tipsType && tip.tipsType !== 'tips' ? 'activity-tips-news-published' : 'activity-tips-published',
  _userGroupIds: tip._accessingUserGroupIds,
  public: tip._accessingUserGroupIds.length === 0,
  data: { tips: tip },
});

export const timelineActions: TimelineAction[] = [
  ...lessons.map((lesson) => action(lesson.lastUpdate, lessonPublished(lesson))),
  ...tips.map((tip) => action(tip.createdAt, tipPublished(tip))),
];
