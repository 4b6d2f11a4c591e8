/*
 * Runs the design selectors on hand-made states and checks which design is in force and what the
 * switches, the tips, the rules for shared phones and the login delay make of it. `stateWith` lays
 * stored designs, a selection and an override into the initial state, and `withDesign` shortens
 * that to a single design. The colour functions at the end need no state and are called directly.
 */
import { describe, expect, it } from 'vitest';
import { initialState, type RootState } from '../state/rootState';
import { alpha, takesWhite } from './colors';
import { getDesign, getLogo } from './design';
import { getNeedLoginDuration, isSharedDevice } from './devicePolicy';
import { getSetOfColor } from './mixing';
import { BASE_DESIGN, type DesignRecord, type DeviceType, type MemberConfigRecord } from './records';
import * as switches from './switches';

const config = (_id: string, design?: DesignRecord): MemberConfigRecord => ({ _id, _memberId: 'm', design });

interface Stored {
  readonly designs?: readonly MemberConfigRecord[];
  readonly selected?: string;
  readonly override?: DesignRecord;
}

/**
 * The designs become an object keyed by `_id`, and the last key counts as the last that came. Ids
 * that look like whole numbers would break this, as JavaScript sorts such keys first.
 */
const stateWith = ({ designs = [], selected, override }: Stored): RootState => ({
  ...initialState,
  appContext: { ...initialState.appContext, selectedDesign: selected },
  memberDesign: {
    allDesigns: Object.fromEntries(designs.map((design) => [design._id, design])),
    defaultDesign: override,
  },
});

const withDesign = (design: DesignRecord) => stateWith({ designs: [config('a', design)] });

/**
 * The type has to be `original`, the one that `getLogo` asks for.
 */
const logo = (url: string) => ({ companyLogo: [{ type: 'original', url }] }) as const;
const red = { mainColor: 'red', ...logo('red.png') };
const blue = { mainColor: 'blue', ...logo('blue.png') };

describe('the design in force', () => {
  // A selection is binding: the unknown `x` leads to the built-in design and not to the last
  // stored one. An entry that is a design itself is recognised by its own `mainColor`, and only
  // where nothing is selected.
  it.each<[string, Stored, string, string | null]>([
    ['the built-in one without any', {}, '#00b1d0', null],
    ['the one laid over it', { override: { mainColor: 'pink' } }, 'pink', null],
    ['the selected one', { designs: [config('r', red), config('b', blue)], selected: 'r' }, 'red', 'red.png'],
    [
      'the last one without a selection',
      { designs: [config('r', red), config('b', blue)] },
      'blue',
      'blue.png',
    ],
    ['a stored design itself', { designs: [{ ...config('r'), ...red }] }, 'red', 'red.png'],
    [
      'the built-in one for an unknown selection',
      { designs: [config('r', red)], selected: 'x' },
      '#00b1d0',
      null,
    ],
    ['the built-in one for a configuration without any', { designs: [config('r')] }, '#00b1d0', null],
  ])('is %s', (_case, stored, mainColor, logoUrl) => {
    const state = stateWith(stored);
    expect(getDesign(state).mainColor).toBe(mainColor);
    expect(getLogo(state)).toBe(logoUrl);
    // The copy is a new object with the same parts. The selector has to return the very same
    // design for it, or whoever compares by reference would see a change.
    expect(getDesign({ ...state })).toBe(getDesign(state));
  });

  it('has colours even where the organisation left them out', () => {
    // An empty text counts as a missing colour. Only the four colours are filled in from the
    // built-in design, whereas an override is laid over the whole of it.
    expect(getDesign(withDesign({ name: 'plain', mainColor: '' }))).toEqual({
      name: 'plain',
      mainColor: BASE_DESIGN.mainColor,
      mainColorText: BASE_DESIGN.mainColorText,
      secondaryColor: BASE_DESIGN.secondaryColor,
      secondaryColorText: BASE_DESIGN.secondaryColorText,
    });
  });
});

it('reads switches that the server sends as texts, and widgets that are on without an entry', () => {
  // The text `false` is truthy in JavaScript, so a plain truth test would take the ranking for
  // disabled.
  const state = withDesign({ forumDisabled: 'true', rankingDisabled: 'false', homeConfig: { tracks: {} } });
  expect([switches.isForumActive(state), switches.isRankingActive(state)]).toEqual([false, true]);
  // Without an entry the lesson carousel is on but the live sessions are off; the empty entry for
  // tracks leaves them off too.
  expect([
    switches.isWidgetLessonCarouselActive(state),
    switches.isWidgetTracksActive(state),
    switches.isWidgetLiveSessionActive(state),
  ]).toEqual([true, false, false]);
});

it('keeps tips to the groups that may see or make them', () => {
  const design = (groups: string[]) => ({
    isTipsModuleEnabled: true,
    tipsCreationGroupRestrictions: groups,
    homeConfig: { catalog: {}, tips: { active: true, tipsWidgetGroupRestrictions: groups } },
  });
  const shown = (groups: string[]) => {
    const state = {
      ...withDesign(design(groups)),
      userGroups: { ...initialState.userGroups, userGroups: { mine: { _id: 'mine' } } },
    };
    return [switches.isTipsModuleEnabled(state), switches.isMenuTipsEnabled(state)];
  };
  // An empty list restricts nobody, and one group in common is enough.
  expect(shown([])).toEqual([true, true]);
  expect(shown(['mine', 'other'])).toEqual([true, true]);
  expect(shown(['other'])).toEqual([false, false]);
});

// Null means that the user has not said anything, so the type decides. An explicit false wins even
// over `shared`, while a personal phone ignores the choice, and a missing type counts as personal.
it.each<[DeviceType | undefined, boolean | null, boolean]>([
  [undefined, true, false],
  ['personal', true, false],
  ['mixed', null, false],
  ['mixed', true, true],
  ['shared', null, true],
  ['shared', false, false],
])('a phone of type %s whose user says %s is shared: %s', (type, choice, shared) => {
  const state = withDesign({ devices: { type } });
  const appContextNatif = { ...state.appContextNatif, isSharedDevice: choice };
  expect(isSharedDevice({ ...state, appContextNatif })).toBe(shared);
});

it('waits an hour for the login when the organisation gives no number', () => {
  // Parsing gets a text past the type check, as an answer from the server could. It is not
  // converted: the result is the default hour, not 60000.
  const devices = JSON.parse('{ "needLoginDuration": "60000" }');
  expect(getNeedLoginDuration(withDesign({ devices }))).toBe(3_600_000);
});

it('computes with colours, also with one that cannot be read', () => {
  // An opacity of 0 counts as not given and becomes a tenth.
  expect(alpha('#ff0000', 0)).toBe('rgba(255, 0, 0, 0.1)');
  // What can't be read is replaced by the built-in main colour, #00b1d0, which is 0, 177, 208.
  expect(alpha('no colour', 0.5)).toBe('rgba(0, 177, 208, 0.5)');
  expect(alpha('rgb(255, 0, 0)', 0)).toBe(alpha('red', 0));
  // The two greys lie on either side of the limit of 3: white has a contrast of about 3.03 on the
  // first and 2.995 on the second.
  expect(['#949494', '#959595', 'navy', 'white'].map(takesWhite)).toEqual([true, false, true, false]);
  expect(getSetOfColor(['#ff0000', '#0000ff'], 3)).toHaveLength(3);
  // A single colour is the first one given, not a mixture from the middle of the scale.
  expect(getSetOfColor(['#ff0000', '#0000ff'], 1)).toEqual(['#ff0000']);
  expect(getSetOfColor(['#ff0000'], 2)).toEqual(['#ff0000', '#ff0000']);
});
