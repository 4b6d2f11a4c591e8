/*
 * Shows level pictures, profile pictures and points badges, with sample records made here. Most
 * samples get their user or level as a prop. `AvatarProgressCircle` is given no points, so
 * `Growing` wraps one in `WithLearner`, which puts the levels and the learner's points into the
 * store by dispatching the same kinds of action the app's state code handles. A press then travels
 * from local state through the store to the circle.
 */
import { FETCH_AVATARS, UPDATE_USER_PROFILE } from '@meridane/core/state/actionTypes';
import { resolvedAction, startAction } from '@meridane/core/state/lifecycle';
import type { AvatarRecord } from '@meridane/core/users/avatarRecords';
import { type ReactNode, useEffect, useState } from 'react';
import { AvatarImage } from '../avatars/AvatarImage';
import { AvatarProgressCircle } from '../avatars/AvatarProgressCircle';
import { levelPictures } from '../avatars/levels/levelPictures';
import { PointsBadge } from '../avatars/PointsBadge';
import { round } from '../avatars/round';
import { UserAvatarCircle } from '../avatars/UserAvatarCircle';
import { UserProfilePicture } from '../avatars/UserProfilePicture';
import { ActionButton } from '../buttons/ActionButton';
import { useAppDispatch } from '../state/hooks';
import type { Family } from './family';

/**
 * A level per built-in picture, in the map's order, 100 points apart: the first starts at 0, the
 * third at 200. Names are map keys and so unique, which matters because they later become the
 * state names on the card.
 */
const LEVELS: readonly AvatarRecord[] = [...levelPictures.keys()].map((name, index) => ({
  _id: `level-${index}`,
  name,
  points: index * 100,
}));

const EMBLEM =
  '<svg viewBox="0 0 10 10"><rect width="10" height="10" fill="#f0c816"/><circle cx="5" cy="5" r="3" fill="#3a5795"/></svg>';

/**
 * Percent-encoded because a bare `#`, as in the fill colours, would end the data address and start
 * a fragment.
 */
const PORTRAIT = `data:image/svg+xml,${encodeURIComponent(
  '<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 200 200" width="200" height="200"><rect width="200" height="200" fill="#f6c9a8"/><path d="M40 200Q44 140 100 140T160 200Z" fill="#3d5a5b"/><circle cx="100" cy="88" r="40" fill="#8d5a3c"/><path d="M56 92Q52 36 100 38T144 92Q128 64 96 66T56 92Z" fill="#2b1d17"/></svg>',
)}`;

/** Fills the state with the levels and with a learner who has that many points. */
function WithLearner({ points, children }: { readonly points: number; readonly children: ReactNode }) {
  // The children are held back until the effect has dispatched, so their first render already
  // finds levels and learner in the store. When `points` changes the effect dispatches again, but
  // `isReady` stays true, so the children remain mounted and see the step from the old number to
  // the new one.
  const dispatch = useAppDispatch();
  const [isReady, setReady] = useState(false);
  useEffect(() => {
    dispatch(resolvedAction(FETCH_AVATARS, { results: LEVELS }, undefined));
    dispatch(startAction(UPDATE_USER_PROFILE, { points }));
    setReady(true);
  }, [dispatch, points]);
  return isReady && children;
}

function Growing() {
  // Starts between two levels: 430 lies past 400, and two presses give 465 and then 500, exactly
  // the next threshold if there are at least six levels.
  const [points, setPoints] = useState(430);
  return (
    <WithLearner points={points}>
      <AvatarProgressCircle size={130} circleSize={3} isAvatarImage containerStyle={{ marginBottom: 10 }} />
      <ActionButton text="Win 35 points" onPress={() => setPoints(points + 35)} />
    </WithLearner>
  );
}

export const avatars: Family = {
  title: 'Levels and people',
  // The organisation's levels differ in which picture field they carry: `svgIcon` takes raw SVG
  // markup, `base64` a whole data address, and the last has just a name, to show what is drawn
  // when there is no picture.
  controls: (design) => ({
    'AvatarImage, at 200 and at 40 points': Object.fromEntries(
      LEVELS.map((level) => [
        level.name,
        <>
          <AvatarImage key="large" avatar={level} style={[round(200), { marginBottom: 12 }]} />
          <AvatarImage key="small" avatar={level} style={round(40)} />
        </>,
      ]),
    ),
    'AvatarImage of an organisation’s own level': {
      'with a drawing': <AvatarImage avatar={{ _id: 'a', points: 0, svgIcon: EMBLEM }} style={round(76)} />,
      'with a picture': <AvatarImage avatar={{ _id: 'b', points: 0, base64: PORTRAIT }} style={round(76)} />,
      'with neither': <AvatarImage avatar={{ _id: 'c', points: 0, name: 'Boss' }} style={round(76)} />,
    },
    AvatarProgressCircle: {
      'the level': <Growing />,
      'the person, size 76': <AvatarProgressCircle size={76} />,
      'points inside, size 180': (
        <AvatarProgressCircle size={180} circleSize={3} isAvatarImage scoreInsideCircle />
      ),
      'without a ring': (
        <AvatarProgressCircle
          size={100}
          hideProgressCircle
          pointsBackgroundColor={design.mainColor}
          pointsTextColor={design.mainColorText}
        />
      ),
    },
    UserProfilePicture: {
      'with a picture': <UserProfilePicture profile={{ fields: { thumbnail_url: PORTRAIT } }} size={76} />,
      without: <UserProfilePicture profile={{}} size={76} />,
      'as the level': <UserProfilePicture profile={{ score: 620 }} size={76} fallbackToAvatar />,
    },
    UserAvatarCircle: {
      'size 35': <UserAvatarCircle user={{ points: 720 }} />,
      'size 60': <UserAvatarCircle user={{ points: 320 }} width={60} height={60} />,
    },
    PointsBadge: {
      one: <PointsBadge points={1} design={design} />,
      'with a picture': (
        <PointsBadge
          points={340}
          design={design}
          profile={{ fields: { thumbnail_url: PORTRAIT } }}
          showProfilePic
        />
      ),
      'in the main colour': (
        <PointsBadge
          points={0}
          design={design}
          backgroundColor={design.mainColor}
          textColor={design.mainColorText}
        />
      ),
    },
  }),
};
