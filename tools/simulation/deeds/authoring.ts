/*
 * Lets a simulated author begin, edit, confirm, discard or delete tips, and keeps the learner's
 * expectations in step. `author` first checks the tips already listed, then settles on one and
 * either deletes it, takes its changes back or makes a single edit. An edit returns only the facts
 * it has changed, which are laid over those from before. Two things are tracked per tip: the page
 * on the author's own device and the published one.
 */
import { now } from '@meridane/core/common/clock';
import { deleteLocalTips, discardChanges } from '@meridane/core/tips/clips/files';
import { completeRecordedFilm } from '@meridane/core/tips/clips/preparation';
import { addRecordedClips } from '@meridane/core/tips/clips/recording';
import { getCurrentEditedTip, getEditTipList } from '@meridane/core/tips/editList';
import { isDraftTips, withNotion } from '@meridane/core/tips/edits';
import { createTipIconList } from '@meridane/core/tips/factories';
import { changeLocalTip, confirmPublication } from '@meridane/core/tips/localThunks';
import { getUnpublished } from '@meridane/core/tips/publication';
import type { TipRecord } from '@meridane/core/tips/records';
import { startTipUploadProcess } from '@meridane/core/tips/uploadProcess';
import { goToEditTips } from '@meridane/mobile-components/navigation/tipsActions';
import { cacheFolder, documentFolder } from '@meridane/platform/files';
import { lastValueFrom } from 'rxjs';
import { factsOfTip, type TipFacts } from '../facts';
import { nameOfOwnTip, nameOfTip } from '../holdings';
import type { Deed, Learner } from '../learner';
import { takeFile } from './files';

/** Gives what it has changed. */
type Edit = (learner: Learner, cid: string, before: TipFacts) => Promise<Partial<TipFacts>>;

const write: Edit = async ({ store }, cid) => {
  const name = `Tip of ${now()}`;
  store.dispatch(changeLocalTip(cid, (tip) => withNotion(tip, { name, content: 'Wear gloves.' })));
  return { name };
};

const choosePicture: Edit = async ({ store }, cid) => {
  // The fact is the file's name, which is also the file's content, so a picture is known by what
  // it holds.
  const { name, path } = await takeFile(documentFolder(), 'jpg');
  const icons = createTipIconList({ localUrl: path });
  store.dispatch(changeLocalTip(cid, (tip) => withNotion(tip, { icons })));
  return { picture: name };
};

const film: Edit = async ({ store }, cid, { clips }) => {
  const { name, path } = await takeFile(cacheFolder(), 'mp4');
  await lastValueFrom(store.dispatch(addRecordedClips(cid, [{ url: path, duration: 2000 }], 0)));
  return { clips: [...clips, name] };
};

/**
 * Changes no fact; its effect shows in `_canBePublished`, which `author` reads afterwards.
 */
const confirm: Edit = async ({ store }, cid) => {
  store.dispatch(confirmPublication(cid));
  return {};
};

/**
 * A film comes first for "tips", then a name, and only after that can a confirmation be drawn,
 * with odds of 2 in 4.
 */
function chooseEdit({ chance }: Learner, { tipsType }: TipRecord, { name, clips }: TipFacts): Edit {
  if (tipsType === 'tips' && clips.length === 0) return film;
  if (!name) return write;
  return chance.pick([write, tipsType === 'tips' ? film : choosePicture, confirm, confirm]);
}

/** Files go up from the first visit of the editor on. */
export function openEditor({ store, screens }: Pick<Learner, 'store' | 'screens'>): void {
  screens.uploads = store.dispatch(startTipUploadProcess());
}

function begin({ store, chance, ownTips }: Learner): TipRecord {
  const before = getEditTipList(store.getState());
  store.dispatch(goToEditTips({ tipsType: chance.pick(['information', 'tips'] as const) }));
  // The new tip is the one whose `cid` was not in the list before the dispatch, so `before` must
  // be read first.
  const [tip] = Object.values(getEditTipList(store.getState())).filter(({ cid }) => !before[cid]);
  ownTips.add(tip.cid);
  return tip;
}

/** The author's list. Until it has been fetched, it may lack what only the server has. */
export function showOwnTips(learner: Learner, isFetched: boolean): readonly TipRecord[] {
  const { store, contentOf, ownTips, device, check, isPublished } = learner;
  return [...ownTips].flatMap((cid) => {
    const tip = getCurrentEditedTip(store.getState(), cid);
    const page = tip ? factsOfTip(contentOf, tip.notion) : undefined;
    // Once the list is fetched, a missing tip is checked too, with `page` undefined.
    if ((tip || isFetched) && !isPublished(cid, page)) check(nameOfOwnTip(device, cid), { page });
    return tip ?? [];
  });
}

/** Colleagues get back what they had. Before the own tips have come, nobody here knows what that was. */
async function discard({ store, contentOf, device, note, withdraw }: Learner, tip: TipRecord): Promise<void> {
  await lastValueFrom(store.dispatch(discardChanges(tip)));
  // Must be read after the discard is through: a tip that is still there now holds its former
  // page.
  const former = getCurrentEditedTip(store.getState(), tip.cid);
  for (const thing of [`${nameOfOwnTip(device, tip.cid)} page`, nameOfTip(tip.cid)])
    if (former) note(thing, factsOfTip(contentOf, former.notion));
    else withdraw(thing);
}

export const author: Deed = async (learner) => {
  const { store, contentOf, chance, device, note, ownTips } = learner;
  const known = showOwnTips(learner, false);
  const tip = known.length === 0 || chance.happens(0.15) ? begin(learner) : chance.pick(known);
  const { cid } = tip;
  const [own, published] = [`${nameOfOwnTip(device, cid)} page`, nameOfTip(cid)];
  if (isDraftTips(tip) && chance.happens(0.1)) {
    await lastValueFrom(store.dispatch(deleteLocalTips([tip])));
    // Without this, a fetched list would be checked for a tip that is gone.
    ownTips.delete(cid);
    return note(published, undefined);
  }
  if (!isDraftTips(tip) && getUnpublished(store.getState(), cid) && chance.happens(0.3))
    return discard(learner, tip);
  openEditor(learner);
  await store.dispatch(completeRecordedFilm(cid));
  const before = factsOfTip(contentOf, tip.notion);
  // A tip just begun is not in `known`, so its starting page has not been noted yet.
  if (!known.includes(tip)) note(own, before);
  // A film added to clips [a] returns only clips [a, b], so name and picture stay as in `before`.
  const facts = { ...before, ...(await chooseEdit(learner, tip, before)(learner, cid, before)) };
  note(own, facts);
  // The store is read again because the edit may have changed the confirmation, while `tip` still
  // holds the state from before it.
  if (getCurrentEditedTip(store.getState(), cid)?._canBePublished) note(published, facts);
  // A change takes the confirmation back, perhaps too late.
  else if (tip._canBePublished || store.getState().memberTips.sends[cid]) learner.withdraw(published);
};
