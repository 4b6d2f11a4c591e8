import { type Collection, valuesOf } from '../common/collection';
import { memo } from '../common/memo';
import { getEdition } from '../config/edition';
import type { AvatarRecord } from './avatarRecords';
import type { MaybePerson } from './person';

type Avatars = Collection<AvatarRecord> | null | undefined;
type MaybeAvatar = AvatarRecord | null | undefined;
type MaybePoints = number | null | undefined;

export const sortAvatars = memo((avatars: Avatars): readonly AvatarRecord[] =>
  [...valuesOf(avatars)].sort((a, b) => a.points - b.points),
);

/** The highest avatar that the points reach; who reaches none has the lowest. */
export const avatarForPoints = memo((avatars: Avatars, points: MaybePoints): AvatarRecord | undefined => {
  const sorted = sortAvatars(avatars);
  return sorted.filter((avatar) => avatar.points <= (points ?? 0)).at(-1) ?? sorted[0];
});

export const nextAvatarForPoints = (avatars: Avatars, points: MaybePoints): AvatarRecord | null =>
  sortAvatars(avatars).find((avatar) => avatar.points > (points ?? 0)) ?? null;

/** Points equal to a threshold give the avatar of that threshold, but not yet the level's number. */
export const getAvatarLevelForPoints = memo((avatars: Avatars, points: MaybePoints): number => {
  const all = valuesOf(avatars);
  return all.length > 0 && points ? all.filter((avatar) => avatar.points < points).length : 1;
});

/** How far the points are from one avatar to the next, in percent. */
export function getAvatarProgress(points: MaybePoints, current: MaybeAvatar, next: MaybeAvatar): number {
  if (!points || !current || !next || next.points === current.points) return 0;
  return ((points - current.points) / (next.points - current.points)) * 100;
}

/** Where the learner stood in the present level before winning some of these points, and the way made since, in percent. */
export function getAvatarGain(
  points: number,
  won: number,
  current: MaybeAvatar,
  next: MaybeAvatar,
): { readonly before: number; readonly arc: number } {
  // Whoever has just reached the level stood below its beginning.
  const before = Math.max(0, getAvatarProgress(points - won, current, next) || 0);
  return { before, arc: (getAvatarProgress(points, current, next) || 0) - before };
}

export const isAvatarWon = (user: MaybePerson, avatar: MaybeAvatar): boolean =>
  !!avatar && (user?.points ?? 0) >= avatar.points;

/** The picture that a shared level shows, on the public web site. */
export const getAvatarShareIcon = (avatar: Pick<AvatarRecord, 'rank'>): string =>
  `${getEdition().webSiteUrl ?? ''}/images/share/avatar/avatar_partage-0${(avatar.rank ?? 1) - 1}.png`;
