import { avatars } from './avatars';
import { badgeRules, grantedBadges } from './badges';
import { categories } from './categories';
import { configurations } from './configuration';
import { discussions } from './discussions';
import { groups } from './groups';
import { lessons } from './lessons/all';
import { liveSessions } from './liveSessions';
import { notifications } from './notifications';
import { people } from './people';
import { timelineActions } from './timelineActions';
import { timelineRules } from './timelineRules';
import { tips } from './tips';
import { tracks } from './tracks';
import type { Content } from './types';

/** Orlanta, a regional chain of garden and hardware shops, with everything switched on. */
export function sampleContent(): Content {
  return structuredClone({
    configurations,
    people,
    groups,
    categories,
    tracks,
    avatars,
    badgeRules,
    grantedBadges,
    lessons,
    tips,
    liveSessions,
    notifications,
    discussions,
    timelineRules,
    timelineActions,
  });
}
