/*
 * Describes the sample organisation: its terms, design, menu and home page. One full configuration
 * is written out and listed as the only entry; `variant` derives others from it for single
 * accounts. It merges `design` one level deep, so a change of `mainColor` alone keeps the logo,
 * while a new `homeConfig`, `options` or other nested value replaces the old one whole. A variant
 * keeps the organisation's ids unless the changes name others.
 */
import { CONFIGURATION, ORGANISATION } from './ids';
import { picture } from './pictures';
import type { MemberConfiguration } from './types';

/**
 * The line breaks and blank lines are part of the text, and indenting the lines would put spaces
 * into it. `tosVersion` is set by hand further down and does not follow an edit made here.
 */
const terms = `Orlanta Learning – terms of use

1. This service is for people who work at Orlanta and its partner shops.
2. Your answers and progress are seen by you and your team leader.
3. Photos and videos that you share must show products and shelves, not customers.
4. You can ask for your data at learning@orlanta.example at any time.`;

/**
 * The order here is the order of `menuItems`. Each name also makes the item's id, as in
 * `menu-Forum`, so a name listed twice would give two items the same id.
 */
const menu = [
  'main',
  'Rankings',
  'Progression',
  'TeamManagement',
  'Forum',
  'BattleList',
  'AuthorList',
  'TipsEditList',
  'SuggestContent',
  'LiveSessionList',
  'Settings',
  'Scanner',
];

/** Everything that an organisation can have is switched on. */
const orlanta: MemberConfiguration = {
  _id: CONFIGURATION,
  _memberId: ORGANISATION,
  companyName: 'Orlanta',
  tosVersion: 2,
  tosContent: { en: terms },
  tosUrl: { en: '{media}/documents/personal-data.html' },
  securityLevel: 'NONE',
  support: { email: 'learning@orlanta.example' },
  nativeAppsInfos: { android: { version: '11.9.47' }, ios: { version: '11.9.47' } },
  options: ['enterprise', 'user-statistics', 'certificate', 'diagnostic', 'podcast', 'scratch-card'],
  design: {
    name: 'Orlanta',
    mainColor: '#00a0be',
    mainColorText: '#ffffff',
    secondaryColor: '#ff783c',
    secondaryColorText: '#ffffff',
    companyLogo: picture('logo'),
    backgroundImageUrl: '{media}/pictures/cover.png',
    baseline: 'Orlanta Learning',
    message: 'Good to see you. What will you try today?',
    translations: [],
    menuItems: menu.map((name) => ({ name, _id: `menu-${name}`, hidden: false, isVisibleConditions: [] })),
    profileEditionConfig: { editableFields: ['alias', 'photo'] },
    devices: {},
    forumDisabled: false,
    rankingDisabled: false,
    suggestQuizzDisabled: false,
    isFluxEnabled: true,
    isLiveModuleEnabled: true,
    isTipsModuleEnabled: true,
    tipsCreationGroupRestrictions: null,
    tipsCreationRequireModerationGroupList: [],
    tipsRequireValidation: false,
    tipsOnlyAllowedInCommunities: false,
    catalogDisabled: false,
    displayLessonAuthor: true,
    canUserShareCapsules: true,
    offlineCacheSize: 200,
    videoSettings: { autoPlay: true },
    memberOptions: [
      'enterprise',
      'user-statistics',
      'barcode-scan',
      'certificate',
      'diagnostic',
      'podcast',
      'lxp',
    ],
    homeConfig: {
      lessonCarousel: {
        active: true,
        position: 1,
        blocList: ['lesson-best-rating', 'lesson-most-view'],
      },
      currentLiveSessions: { active: true },
      lessonFeatured: { active: true },
      catalog: { active: true, position: 2, thumbnail: [] },
      authors: { active: true, position: 3, orderMode: 'bestRating' },
      tracks: { active: true, position: 4 },
      recommendedTracks: { active: true },
      tips: { active: true, position: 5, tipsWidgetGroupRestrictions: [] },
      interactions: { active: true, position: 6 },
      categories: { active: true, position: 2 },
      rankingSmall: { active: true },
      globalStatsSmall: { active: true },
      authorSmall: { active: true },
    },
  },
};

/**
 * Variants do not enter this list by themselves. `orlanta` is not exported, so other modules reach
 * it through this array or through `variant`.
 */
export const configurations: MemberConfiguration[] = [orlanta];

/** The firm's configuration with some changes, for one account. Its design is changed key by key. */
export const variant = (changes: Partial<MemberConfiguration>): MemberConfiguration => ({
  ...orlanta,
  ...changes,
  design: { ...orlanta.design, ...changes.design },
});
