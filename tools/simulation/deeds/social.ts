/*
 * What a learner says to others or about lessons, from discussions and likes to messages, shares
 * and ratings, and the badges that are looked at. A deed picks its subject at random, dispatches
 * to the store and then notes the outcome under a name. That name is built from the text, the ids
 * or a value that the store gives back, so the same thing can be found by it again.
 */
import { now } from '@meridane/core/common/clock';
import { addDicussion, writeMessage } from '@meridane/core/discussions/actions';
import { createDiscussion as newDiscussion } from '@meridane/core/discussions/factories';
import { discussionsInCreation, selectLikes } from '@meridane/core/discussions/selectors';
import {
  createComment,
  createDiscussion,
  createLike,
  updateDiscussion,
} from '@meridane/core/discussions/thunks';
import { queueLessonRating } from '@meridane/core/lessons/actions';
import { createStarRating } from '@meridane/core/lessons/sharing';
import { createLessonSuggestion, createLessonToShare } from '@meridane/core/lessons/thunks';
import { markBadgeAsRead } from '@meridane/core/users/badgeThunks';
import { nameOfBegunMessage, nameOfRating } from '../holdings';
import type { Deed, Learner } from '../learner';

/** In the reply bar, or in the editor. */
function openDiscussion({ store, chance, _id, lessons }: Learner, title: string): void {
  const lesson = { _id: chance.pick(lessons) };
  // Half the discussions are created complete with their title. The others are added empty, given
  // the title and only then created.
  if (chance.happens(0.5)) {
    store.dispatch(createDiscussion(newDiscussion(_id, lesson, null, title)));
    return;
  }
  // Reads the store anew at each call, since the update changes the entry. It takes the first one
  // in creation and so relies on that being the one just added.
  const written = () => discussionsInCreation(store.getState())[0];
  store.dispatch(addDicussion(_id, lesson, null, true, ''));
  store.dispatch(updateDiscussion({ ...written(), title }));
  store.dispatch(createDiscussion(written()));
}

export const discuss: Deed = (learner) => {
  const { store, chance, note, _id } = learner;
  // Serves as title or comment and also as part of the noted name, so both have to stay the same.
  const text = `at ${now()}`;
  const discussions = Object.values(store.getState().comment.discussions);
  if (discussions.length === 0 || chance.happens(0.2)) {
    openDiscussion(learner, text);
    note(`discussion ${text}`, 'opened');
  } else if (chance.happens(0.7)) {
    store.dispatch(createComment(_id, chance.pick(discussions), text));
    note(`comment ${text}`, 'said');
  } else {
    const { _id: liked } = chance.pick(discussions);
    // The ids from before the like single out the new one, whose own creation date becomes its
    // name.
    const before = new Set(selectLikes(store.getState(), liked).map((like) => like._id));
    store.dispatch(createLike(_id, { _id: liked }));
    // Where the clock isn't played, it has gone on since.
    const like = selectLikes(store.getState(), liked).find((each) => !before.has(each._id));
    note(`upvote ${like?.clientCreationDate}`, 'said');
  }
};

/** What was begun is still there, and goes on. */
export const beginMessage: Deed = ({ store, chance, note, check, device, lessons }) => {
  const lesson = chance.pick(lessons);
  const name = nameOfBegunMessage(device, lesson);
  // Compares the stored text with the earlier notes, so it has to come before the writing replaces
  // that text.
  check(name, { text: store.getState().comment.begunMessages[lesson]?.text });
  const text = chance.happens(0.8) ? `begun at ${now()}` : '';
  store.dispatch(writeMessage(lesson, { text }));
  // An empty text is noted as undefined, the same value that the check reads where no message is
  // there.
  note(`${name} text`, text || undefined);
};

export const recommend: Deed = ({ store, chance, note, _id, colleague, lessons }) => {
  const lesson = chance.pick(lessons);
  store.dispatch(createLessonToShare(lesson, colleague));
  note(`share ${_id} to ${colleague}: ${lesson}`, 'sent');
};

export const rate: Deed = ({ store, chance, note, _id, lessons }) => {
  const lesson = chance.pick(lessons);
  // below(5) gives 0 to 4, so the stars run from 1 to 5.
  const stars = 1 + chance.below(5);
  store.dispatch(queueLessonRating(createStarRating({ _id }, { _id: lesson }, stars)));
  note(nameOfRating(_id, lesson), stars);
};

export const suggest: Deed = ({ store, chance, note, lessons }) => {
  const question = { type: 'simple' as const, title: 'Which drill for tiles?' };
  const { clientId } = store.dispatch(createLessonSuggestion(question, { _id: chance.pick(lessons) }));
  note(`suggestion ${clientId}`, 'made');
};

export const readBadge: Deed = ({ store, chance, note, badges }) => {
  const badge = chance.pick(badges);
  store.dispatch(markBadgeAsRead(badge));
  note(`badge ${badge}`, 'seen');
};
