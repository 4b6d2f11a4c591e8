import { BROOKFIELD, groups } from './groups';
import { lessons } from './lessons/all';
import { people } from './people';
import { tips } from './tips';
import type { TimelineAction } from './types';

let count = 0;

/** The id tells when the action happened: the app puts the feed in order by it. */
export function action(
  createdAt: string,
  about: Pick<TimelineAction, 'actionType' | '_userGroupIds' | 'data'>,
): TimelineAction {
  const second = Math.floor(Date.parse(createdAt) / 1000).toString(16);
  const serial = (count++).toString(16).padStart(4, '0');
  return { _id: `${second.padStart(8, '0')}d4b8e2a7c925${serial}`, createdAt, public: true, ...about };
}

const capsules = lessons.map(({ chapters: _, ...lesson }) =>
  action(lesson.lastUpdate, {
    actionType: 'activity-capsule-published',
    _userGroupIds: lesson._accessingUserGroupIds,
    data: { lesson },
  }),
);

const published = tips.map((tip) =>
  action(tip.createdAt, {
    actionType:
      tip.tipsType && tip.tipsType !== 'tips' ? 'activity-tips-news-published' : 'activity-tips-published',
    _userGroupIds: tip._accessingUserGroupIds,
    data: { tips: tip },
  }),
);

const ranking = action('2025-10-06T06:00:00.000Z', {
  actionType: 'auto-ranking',
  _userGroupIds: [BROOKFIELD],
  data: {
    ranking: {
      groupId: BROOKFIELD,
      groupName: groups.find(({ _id }) => _id === BROOKFIELD)?.title,
      scoreMap: people
        .filter((person) => person.groups.includes(BROOKFIELD))
        .map(({ profile }) => ({ _userId: profile._id, userName: profile.alias, score: profile.points }))
        .sort((a, b) => b.score - a.score),
    },
  },
});

export const timelineActions: TimelineAction[] = [...capsules, ...published, ranking];
