import { IMAGES } from '../common/imageShapes';
import { byKey, needed, oneOf, type ShapeOf } from '../common/shape';
import type { DesignRecord, HomeConfig, HomeWidget, MemberConfigRecord, TextByLocale } from './records';

const TEXT_OR_FLAG = oneOf('text', 'flag');

export const TEXT_BY_LOCALE: ShapeOf<TextByLocale> = oneOf('text', byKey('text'));

const WIDGET = { active: 'flag', position: 'number' } satisfies ShapeOf<HomeWidget>;

const HOME: ShapeOf<HomeConfig> = {
  lessonCarousel: { ...WIDGET, blocList: ['text'] },
  tips: { ...WIDGET, tipsWidgetGroupRestrictions: ['text'] },
  catalog: { ...WIDGET, thumbnail: ['anything'] },
  authors: { ...WIDGET, orderMode: 'text' },
  lessonFeatured: WIDGET,
  currentLiveSessions: WIDGET,
  rankingSmall: WIDGET,
  globalStatsSmall: WIDGET,
  authorSmall: WIDGET,
  tracks: WIDGET,
  recommendedTracks: WIDGET,
  interactions: WIDGET,
  categories: WIDGET,
};

const DESIGN: ShapeOf<DesignRecord> = {
  name: 'text',
  mainColor: 'text',
  mainColorText: 'text',
  secondaryColor: 'text',
  secondaryColorText: 'text',
  mainContentText: 'text',
  thirdColor: 'text',
  thirdColorText: 'text',
  companyLogo: IMAGES,
  backgroundImageUrl: 'text',
  svgLogo: 'text',
  avatarQuestionSvg: 'text',
  img: 'text',
  icoFilePath: 'text',
  baseline: 'text',
  message: 'text',
  translations: oneOf([{ locale: needed('text'), value: 'anything' }], byKey('anything')),
  menuItems: [
    {
      _id: 'text',
      name: needed('text'),
      hidden: 'flag',
      isVisibleConditions: ['anything'],
      label: 'text',
      link: 'text',
      icon: 'anything',
      _blank: 'flag',
    },
  ],
  homeConfig: HOME,
  memberOptions: ['text'],
  profileEditionConfig: { editableFields: ['text'] },
  devices: { type: 'text', needLoginDuration: 'number', needIdentityCheckDuration: 'number' },
  forumDisabled: TEXT_OR_FLAG,
  rankingDisabled: TEXT_OR_FLAG,
  suggestQuizzDisabled: TEXT_OR_FLAG,
  catalogDisabled: TEXT_OR_FLAG,
  isFluxEnabled: 'flag',
  isLiveModuleEnabled: 'flag',
  isTipsModuleEnabled: 'flag',
  tipsCreationGroupRestrictions: ['text'],
  tipsCreationRequireModerationGroupList: ['text'],
  tipsRequireValidation: 'flag',
  tipsOnlyAllowedInCommunities: 'flag',
  canUserShareCapsules: 'flag',
  displayLessonAuthor: 'flag',
  areUsersAllowedTocreateGroups: 'flag',
  videoSettings: { autoPlay: 'flag' },
  offlineCacheSize: 'number',
};

export const SUPPORT: ShapeOf<NonNullable<MemberConfigRecord['support']>> = { email: 'text' };

export const MEMBER_CONFIG: ShapeOf<MemberConfigRecord> = {
  _id: needed('text'),
  _memberId: needed('text'),
  companyName: 'text',
  email: 'text',
  support: SUPPORT,
  nativeAppsInfos: {
    android: { version: 'text', storeUrl: 'text' },
    ios: { version: 'text', storeUrl: 'text' },
  },
  tosVersion: 'number',
  tosContent: TEXT_BY_LOCALE,
  securityLevel: 'text',
  options: ['text'],
  design: DESIGN,
};
