/*
 * Describes what one firm's edition sets on top of the defaults: the login page, the app's names,
 * and a design with menu, home page and options. What differs between firms comes from FIRM, such
 * as ids, pictures and login addresses; the rest is written here. At the start the boot dispatches
 * memberConfig as the design, unless a logged user has a stored one under the same _id. MENU has
 * to name each page but the excluded one, so a new page fails the type check until it is decided
 * here. An entry with false stays in the list as a hidden item.
 */
import type { ImageList } from '@meridane/core/common/images';
import type { EditionConfig } from '@meridane/core/config/records';
import type { MenuPageName } from '@meridane/mobile-components/frame/menu/menuPages';
import { SERVER_ADDRESS } from '../serverAddress';
import { DEFAULT_CONFIG } from './defaultConfig';
import { FIRM } from './firm';

/**
 * Serves as the design's main colour and as the colour of the login page's three actions. The boot
 * tests expect this very value, so a change here needs one there.
 */
const BLUE = '#00a0be';

/**
 * The constant assertion keeps the names as literal types instead of plain strings. A name added
 * here gives one more entry in companyLogo.
 */
const LOGO_SIZES = ['original', 'site', 'site-low-res', 'mobile', 'small'] as const;
/**
 * All sizes lead to the same picture: a firm with a logo gets five entries, from original to
 * small, that differ only in their type. Without a logo the list is empty, instead of holding five
 * entries that have no picture to show.
 */
const companyLogo: ImageList = FIRM.logo ? LOGO_SIZES.map((type) => ({ type, url: FIRM.logo })) : [];

/** The side menu's entries, and whether they show. Managers get that of their team from their organisation. */
const MENU: { readonly [Name in Exclude<MenuPageName, 'TeamManagement'>]: boolean } = {
  main: true,
  Rankings: true,
  Progression: true,
  Forum: true,
  BattleList: true,
  AuthorList: true,
  TipsEditList: false,
  SuggestContent: false,
  Settings: true,
  Scanner: false,
  LiveSessionList: true,
};

/** The app as one client firm has it. Its own configuration on the server takes over once the user is logged in. */
export const EDITION_CONFIG: EditionConfig = {
  overrides: {
    loginConfig: {
      type: 'saml',
      allowOutsiderLogin: true,
      cguOnLoginPage: false,
      alternateLogins: [],
      validateFields: [],
      loginColor: BLUE,
      createColor: BLUE,
      passwordColor: BLUE,
      outsiderStyle: {
        btnStyle: { backgroundColor: 'transparent', borderWidth: 2, borderColor: 'white' },
        btnTextStyle: { color: 'white' },
      },
      insiderStyle: {},
      samlLoginUrl: FIRM.samlLoginUrl,
      oauthLoginUrl: FIRM.oauthLoginUrl,
      webAppUrl: SERVER_ADDRESS,
    },
  },
  appConfig: {
    appName: 'kavrimo-webapp-pro',
    appFlavour: 'kavrimo-meridane',
    appDisplayName: 'meridane',
    _memberConfigId: FIRM.configurationId,
  },
  memberConfig: {
    _id: FIRM.configurationId,
    _memberId: DEFAULT_CONFIG._ownerMemberId,
    design: {
      name: FIRM.name,
      mainColor: BLUE,
      mainColorText: '#ffffff',
      secondaryColor: '#ff783c',
      secondaryColorText: '#ffffff',
      menuItems: Object.entries(MENU).map(([name, isShown]) => ({
        _id: `menu-${name}`,
        name,
        hidden: !isShown,
        isVisibleConditions: [],
      })),
      backgroundImageUrl: FIRM.background,
      profileEditionConfig: { editableFields: ['alias', 'photo'] },
      companyLogo,
      svgLogo: '',
      translations: [],
      devices: {},
      baseline: 'meridane',
      message: 'Bienvenue sur meridane, votre plateforme digitale de formation !',
      icoFilePath: FIRM.logo,
      forumDisabled: true,
      isLiveModuleEnabled: false,
      isTipsModuleEnabled: false,
      isFluxEnabled: false,
      areUsersAllowedTocreateGroups: false,
      tipsCreationGroupRestrictions: null,
      tipsCreationRequireModerationGroupList: [],
      tipsRequireValidation: true,
      tipsOnlyAllowedInCommunities: false,
      rankingDisabled: false,
      catalogDisabled: true,
      displayLessonAuthor: false,
      suggestQuizzDisabled: false,
      offlineCacheSize: 200,
      videoSettings: { autoPlay: true },
      canUserShareCapsules: true,
      homeConfig: {
        lessonCarousel: { active: true, blocList: ['lesson-featured'], position: 1 },
        tips: {
          active: false,
          position: 5,
          tipsWidgetGroupRestrictions: FIRM.tipGroups,
        },
        lessonFeatured: { active: false },
        currentLiveSessions: { active: true },
        rankingSmall: { active: false },
        globalStatsSmall: { active: false },
        authorSmall: { active: false },
        catalog: { active: false, position: 2, thumbnail: [] },
        authors: { active: false, position: 3, orderMode: 'bestRating' },
        tracks: { active: true, position: 4 },
        recommendedTracks: { active: false },
        interactions: { active: false, position: 5 },
        categories: { active: false, position: 2 },
      },
      memberOptions: [
        'enterprise',
        'user-statistics',
        'barcode-scan',
        'featurePreview',
        'certificate',
        'diagnostic',
        'beta-stats',
        'sirh',
        'scratch-card',
        'podcast',
      ],
    },
  },
};
