/*
 * Deeds that change the learner's own profile: the alias, the picture or the mail setting. They
 * share one path, in which a change is dispatched to the store and the facts of the profile are
 * compared before and after it, so that no deed has to state its own outcome.
 */
import { saveProfile } from '@meridane/core/sync/saveProfile';
import { placeOnDevice } from '@meridane/core/users/profilePicture';
import { changeProfile, toggleEmailNotif } from '@meridane/core/users/thunks';
import { documentFolder } from '@meridane/platform/files';
import { factsOfProfile } from '../facts';
import { PROFILE } from '../holdings';
import type { Deed, Learner } from '../learner';
import { takeFile } from './files';

function save({ store, contentOf, note }: Learner, change: ReturnType<typeof changeProfile>): void {
  const facts = () => factsOfProfile(contentOf, store.getState().userProfile);
  // Has to be read before the dispatch; afterwards only facts whose value differs are noted, and a
  // change without effect notes nothing.
  const before = facts();
  store.dispatch(saveProfile(change));
  for (const [fact, value] of Object.entries(facts()))
    if (value !== before[fact]) note(`${PROFILE} ${fact}`, value);
}

export const rename: Deed = (learner) =>
  save(learner, changeProfile({ alias: `Call me ${learner.chance.below(1e9)}` }));

/** Without a network, a chosen picture waits on the device. */
const choosePicture: Deed = async (learner) => {
  const { path } = await takeFile(documentFolder(), 'jpg');
  save(learner, changeProfile({ fields: { thumbnail_url: placeOnDevice(path) } }));
};

const switchMails: Deed = (learner) => save(learner, toggleEmailNotif(learner.store.getState().userProfile));

export const changeOwnProfile: Deed = (learner) =>
  learner.chance.pick([rename, choosePicture, switchMails])(learner);
