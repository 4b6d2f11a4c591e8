/*
 * Checks what a learner sees of tips: how one tip is displayed, how lists are filtered, sorted and
 * grouped, how moods are counted, and where a viewing goes on. The selectors are called directly
 * on plain state objects, which small helpers lay over the initial state, so a case names just the
 * fields that matter to it. The cases share no store. What they do share is the locale of dayjs,
 * which one of them switches and a hook sets back.
 */
import dayjs from 'dayjs';
import { afterEach, describe, expect, it } from 'vitest';
import '../i18n/dates';
import { initialState, type RootState } from '../state/rootState';
import { getInitialIndexForTip, getTipsQuestionAnswer, isTipLikedByUser } from './activeTips';
import {
  getTipCoverImageUrl,
  getTipFormatedCreationDate,
  getTipNotionImageUrl,
  getTipQuestion,
  getTipsAuthor,
  getTipVideoDuration,
} from './display';
import {
  getMoodNumber,
  getTipsAllMoodsMetrics,
  getTipsMostUsedMoodType,
  getTipsNumberOfMoods,
  hasMoodOnTips,
} from './moods';
import type { ActiveTipsRecord, TipRecord, TipsMetricAction } from './records';
import {
  getFilteredTips,
  getTip,
  getTipCategories,
  getTipsListByCategories,
  getTipsListSortByDate,
  getTipsUserMetrics,
} from './selectors';

/**
 * The cid doubles as the name of the page, so a list sorted by title can be checked by its cids.
 */
const tip = (cid: string, fields: Partial<TipRecord> = {}): TipRecord => ({
  cid,
  notion: { name: cid },
  ...fields,
});
const cidsOf = (tips: readonly TipRecord[]) => tips.map(({ cid }) => cid);

/**
 * The links between sell and its two sub-categories are given in both directions, so lookups going
 * up and lookups going down agree.
 */
const categories = {
  sell: { _id: 'sell', name: 'sell', _childIds: ['shop', 'web'] },
  shop: { _id: 'shop', name: 'shop', _parentIds: ['sell'] },
  web: { _id: 'web', name: 'web', _parentIds: ['sell'] },
  Care: { _id: 'Care', name: 'Care' },
};

/**
 * The changes are spread last and replace whole slices. A caller that alters one field must
 * therefore spread the initial slice itself, as the filter and mood cases do.
 */
function stateOf(tips: readonly TipRecord[], changes: Partial<RootState> = {}): RootState {
  return {
    ...initialState,
    tips: { ...initialState.tips, tips: Object.fromEntries(tips.map((each) => [each.cid, each])) },
    categories: { ...initialState.categories, categories },
    ...changes,
  };
}

describe('a tip', () => {
  it('is signed by its author', () => {
    const authors = [
      { firstname: 'Ann', lastname: 'Lee' },
      { firstname: 'Ann' },
      { alias: 'al', lastname: 'Lee' },
    ];
    expect(authors.map((author) => getTipsAuthor(tip('a', { author })))).toEqual(['Ann Lee', 'Ann', 'al']);
    expect(getTipsAuthor(null)).toBe('');
  });

  it('shows its video’s cover, or the picture of its page', () => {
    const notion = {
      video: [{ coverImageUrl: 'cover' }],
      icons: [{ type: 'original' as const, url: 'far', localUrl: 'near' }],
    };
    // A tip without a type counts as a video here and shows the video's cover. The information tip
    // passes over the same cover for its icon, and the third argument makes it skip the local copy
    // for the address on the server.
    expect(getTipCoverImageUrl(tip('a', { notion }), 'mobile')).toBe('cover');
    const information = tip('b', { notion, tipsType: 'information' });
    expect(getTipCoverImageUrl(information, 'mobile')).toBe('near');
    expect(getTipCoverImageUrl(information, 'mobile', true)).toBe('far');
    expect(getTipNotionImageUrl(tip('c'))).toBeNull();
  });

  it('lasts as long as the server says, else as its parts do', () => {
    const part = { cid: 'p', assetId: 'a', startPos: 0, endPos: 700, duration: 700 };
    const lasting = (duration?: number) =>
      tip('a', { notion: { video: [{ videoMetaData: { duration, timeline: [part, part] } }] } });
    // A duration of 0 is an answer and is kept. A missing one falls back to the parts, 700 + 700 =
    // 1400. A tip without video, or no tip at all, gives 0.
    expect([lasting(0), lasting(), tip('b'), null].map(getTipVideoDuration)).toEqual([0, 1400, 0, 0]);
  });

  it('is dated in the language of the moment', () => {
    // The time has no zone, so it is read as local time and shows noon wherever the test runs.
    const dated = tip('a', { createdAt: '2026-03-09T12:00:00' });
    expect(getTipFormatedCreationDate(dated)).toBe('March 9, 2026 12:00 PM');
    dayjs.locale('fr');
    // The same record must give another text after the switch, so a result remembered by the tip
    // alone would fail here.
    expect(getTipFormatedCreationDate(dated)).toBe('9 mars 2026 12:00');
    expect(getTipFormatedCreationDate(tip('b'))).toBeNull();
  });
  // The locale is global to dayjs. As a hook this runs even if an expectation has failed, so
  // French cannot leak into later cases.
  afterEach(() => {
    dayjs.locale('en');
  });

  it('may have nothing at all', () => {
    expect(getTipQuestion(tip('a'))).toBeNull();
    expect(getTip(initialState, 'unknown')).toBeUndefined();
    // An id without a known category is dropped and leaves no gap in the result.
    expect(getTipCategories(stateOf([]), tip('a', { _categoryIds: ['shop', 'gone'] }))).toEqual([
      categories.shop,
    ]);
  });
});

// The note has the latest date but is no video, so it shows which lists leave such tips out. The
// lost tip names a category that the state lacks.
describe('lists of tips', () => {
  const old = tip('old', { createdAt: '2026-01-01', _categoryIds: ['shop', 'web'], views: 9 });
  const young = tip('young', { createdAt: '2026-02-01', _categoryIds: ['web', 'Care'], views: 2 });
  const lost = tip('lost', { createdAt: '2026-01-15', _categoryIds: ['gone'] });
  const note = tip('A note', { createdAt: '2026-03-01', _categoryIds: ['shop'], tipsType: 'information' });
  const state = stateOf([old, young, lost, note]);

  it('hold the videos, the newest first', () => {
    expect(cidsOf(getTipsListSortByDate(state))).toEqual(['young', 'lost', 'old']);
  });

  it('show a tip once under each root category, unknown ones last', () => {
    const groups = getTipsListByCategories(state);
    // The old tip is filed under shop and web, which both lead up to sell, yet stands there once.
    // The young one reaches two roots, sell by way of web and Care directly, and stands under
    // both.
    expect(groups.map(({ categoryId, list }) => [categoryId, cidsOf(list)])).toEqual([
      ['Care', ['young']],
      ['sell', ['young', 'old']],
      ['others', ['lost']],
    ]);
    // A new state object with the same slices must give the identical array, so the result may
    // depend on the slices but not on the state around them.
    expect(getTipsListByCategories({ ...state })).toBe(groups);
  });

  // No filter and an empty one give nothing, while a category of null counts as a choice and gives
  // all tips by title. Choosing sell also finds tips filed under its sub-categories. By views the
  // order is 9, 2, then the note, whose missing count ranks as 0.
  it.each([
    [undefined, []],
    [{}, []],
    [{ categoryId: null }, ['A note', 'lost', 'old', 'young']],
    [{ categoryId: 'sell' }, ['A note', 'old', 'young']],
    [{ categoryId: 'sell', social: 'most-viewed' }, ['old', 'young', 'A note']],
  ])('obey the filters %o', (catalog, expected) => {
    const appContextNatif = { ...initialState.appContextNatif, filters: { catalog } };
    expect(cidsOf(getFilteredTips({ ...state, appContextNatif }, 'catalog'))).toEqual(expected);
  });
});

describe('moods', () => {
  const liked = tip('a', { metrics: { likes: 4, usefulls: 1 } });
  // The server knows of one usefull by this learner; the actions given here are still waiting on
  // top of that.
  const pressed = (...actions: readonly Omit<TipsMetricAction, 'tipsId'>[]) =>
    stateOf([liked], {
      tipsMetrics: {
        ...initialState.tipsMetrics,
        metrics: { a: { usefull: 1, like: 0 } },
        actions: { a: actions.map((action) => ({ ...action, tipsId: 'a' })) },
      },
    });

  it('show as pressed last, one at a time, before the server knows', () => {
    const like = { type: 'ADD_MOOD', moodType: 'like' } as const;
    expect(getTipsUserMetrics(pressed(), 'a')).toEqual({ usefull: 1, like: 0 });
    const moods = getTipsUserMetrics(pressed(like), 'a');
    // Pressing like also takes the earlier usefull back, as a learner has one mood at a time.
    expect(moods).toEqual({ usefull: 0, like: 1 });
    // The learner's own mood is added to the tip's total: 4 + 1 = 5 likes and 1 + 0 = 1 usefull, 6
    // together.
    expect(getMoodNumber(liked, moods, 'like')).toBe(5);
    expect(getTipsAllMoodsMetrics(liked, moods)).toEqual({ usefull: 1, like: 5 });
    expect(getTipsNumberOfMoods(liked, moods)).toBe(6);
    // The order of the actions counts: the removal comes last and wins over the press before it.
    const taken = getTipsUserMetrics(pressed(like, { ...like, type: 'REMOVE_MOOD' }), 'a');
    expect(hasMoodOnTips(taken, 'like')).toBe(false);
    expect(getTipsUserMetrics(initialState, 'a')).toEqual({ usefull: 0, like: 0 });
    expect(getTipsUserMetrics(initialState, null)).toBeNull();
  });

  it('are summed up by the most frequent one', () => {
    const moods = { usefull: 1, like: 0 };
    expect(getTipsMostUsedMoodType(liked, moods)).toBe('like');
    // One like on the tip stands against the learner's own usefull, and the tie goes to usefull.
    // Below, metrics without any count give undefined, whereas a tip without metrics gives null.
    expect(getTipsMostUsedMoodType(tip('b', { metrics: { likes: 1 } }), moods)).toBe('usefull');
    expect(getTipsMostUsedMoodType(tip('b', { metrics: {} }), { usefull: 0, like: 0 })).toBeUndefined();
    expect(getTipsMostUsedMoodType(tip('b'), moods)).toBeNull();
  });
});

describe('a viewing', () => {
  const record = (fields: Partial<ActiveTipsRecord>): ActiveTipsRecord => ({
    clientId: 'c',
    _tipsId: 't',
    ...fields,
  });
  // The queued record lies in a slice of its own beside the persisted one, under the same tip id.
  const viewed = (persisted: ActiveTipsRecord, queued?: ActiveTipsRecord) =>
    stateOf([], {
      tipsActive: { tipsActivePersisted: { t: persisted }, tipsActive: queued ? { t: queued } : {} },
    });

  it('goes on where the learner left off', () => {
    const shown = { _questionId: 'q', startTimeStamp: 1 };
    const answered = { ...shown, values: [0], endTimeStamp: 2 };
    // A question that was shown but not answered is gone back to at 1, an answered one leads on to
    // 2, and a completed viewing starts again at 0.
    const index = (fields: Partial<ActiveTipsRecord>) => getInitialIndexForTip(viewed(record(fields)), 't');
    expect(index({})).toBe(0);
    expect(index({ answers: [shown] })).toBe(1);
    expect(index({ answers: [answered] })).toBe(2);
    expect(index({ answers: [answered], completion: 100 })).toBe(0);
    expect(getInitialIndexForTip(initialState, 't')).toBe(0);
    expect(getTipsQuestionAnswer({ _id: 'q' }, record({ answers: [answered] }))).toBe(answered);
    expect(getTipsQuestionAnswer({ _id: 'q' }, record({ answers: [shown] }))).toBeNull();
  });

  it('counts as changed on the device', () => {
    expect(isTipLikedByUser(viewed(record({ liked: false }), record({ liked: true })), 't')).toBe(true);
    // The queued record lacks the field, and the persisted like does not show through: for this
    // question the queued record stands in for the persisted one.
    expect(isTipLikedByUser(viewed(record({ liked: true }), record({})), 't')).toBe(false);
  });
});
