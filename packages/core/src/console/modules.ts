import * as authoringChapterFields from '../authoring/chapterFields';
import * as authoringFactories from '../authoring/factories';
import * as authoringLanguageContents from '../authoring/languageContents';
import * as authoringLanguages from '../authoring/languages';
import * as authoringChapterReport from '../authoring/quality/chapterReport';
import * as authoringLessonReport from '../authoring/quality/lessonReport';
import * as authoringQuestionChecks from '../authoring/quality/questionChecks';
import * as authoringQuestionReport from '../authoring/quality/questionReport';
import * as authoringQuizReport from '../authoring/quality/quizReport';
import * as authoringValidity from '../authoring/validity';
import { userCategoriesUrl } from '../categories/endpoints';
import * as userGroupsMembers from '../groups/members';
import { saveFcmToken } from '../notifications/thunks';
import { updateEmail, updateProfile } from '../session/account';
import * as tipsConsoleTable from '../tips/consoleTable';
import * as tipsMemberThunks from '../tips/memberThunks';
import { matchSearchValue } from '../tracks/lists';
import { getUserDisplayImage } from '../users/pictures';
import * as authorisationsEndpoints from './authorisations/endpoints';
import * as authorisationsThunks from './authorisations/thunks';
import * as categoriesCategories from './categories/categories';
import * as categoriesEndpoints from './categories/endpoints';
import * as categoriesFetches from './categories/fetches';
import * as categoriesSelectors from './categories/selectors';
import * as categoriesThunks from './categories/thunks';
import * as configEdits from './config/edits';
import * as configEndpoints from './config/endpoints';
import * as configGroupMappingEdits from './config/groupMappingEdits';
import * as configGroupMappings from './config/groupMappings';
import * as configHomeWidgets from './config/homeWidgets';
import * as configOptions from './config/options';
import * as configSelectors from './config/selectors';
import * as configSettings from './config/settings';
import * as configThunks from './config/thunks';
import * as creatorGroupsEndpoints from './creatorGroups/endpoints';
import * as creatorGroupsSelectors from './creatorGroups/selectors';
import * as creatorGroupsThunks from './creatorGroups/thunks';
import * as creatorGroupsTree from './creatorGroups/tree';
import * as creatorGroupsTreeEdits from './creatorGroups/treeEdits';
import * as cursusesEndpoints from './cursuses/endpoints';
import * as cursusesThunks from './cursuses/thunks';
import * as editorCards from './editor/cards';
import { reorderList } from './editor/changes';
import * as editorChapters from './editor/chapters';
import * as editorEndpoints from './editor/endpoints';
import * as editorFetches from './editor/fetches';
import * as editorLocalLesson from './editor/localLesson';
import * as editorPageOrder from './editor/pageOrder';
import * as editorPages from './editor/pages';
import * as editorPlacing from './editor/placing';
import * as editorSaving from './editor/saving';
import * as editorSettings from './editor/settings';
import * as editorUploads from './editor/uploads';
import * as historyAutosave from './history/autosave';
import * as historyEndpoints from './history/endpoints';
import * as historyThunks from './history/thunks';
import * as lessonsDiscussions from './lessons/discussions';
import * as lessonsFilters from './lessons/filters';
import * as lessonsLists from './lessons/lists';
import * as lessonsSelectors from './lessons/selectors';
import * as mediaEndpoints from './media/endpoints';
import * as mediaPictures from './media/pictures';
import * as mediaRecords from './media/records';
import * as mediaThunks from './media/thunks';
import * as mediaUploads from './media/uploads';
import * as notificationsEndpoints from './notifications/endpoints';
import * as notificationsThunks from './notifications/thunks';
import * as profileEdits from './profile/edits';
import * as profileEndpoints from './profile/endpoints';
import * as profileOptions from './profile/options';
import * as profileThunks from './profile/thunks';
import * as quizEditorDiagnostics from './quizEditor/diagnostics';
import * as quizEditorGaps from './quizEditor/gaps';
import * as quizEditorQuestions from './quizEditor/questions';
import * as quizEditorQuestionTypes from './quizEditor/questionTypes';
import * as quizEditorQuizzes from './quizEditor/quizzes';
import * as quizEditorSwipeCards from './quizEditor/swipeCards';
import * as rightsAccount from './rights/account';
import * as rightsAnimation from './rights/animation';
import * as rightsAnimationSelectors from './rights/animationSelectors';
import * as rightsDiffusion from './rights/diffusion';
import * as rightsDiffusionSelectors from './rights/diffusionSelectors';
import * as rightsEdition from './rights/edition';
import * as rightsEditionSelectors from './rights/editionSelectors';
import * as rightsOptions from './rights/options';
import * as rightsProfiles from './rights/profiles';
import * as rightsStatistics from './rights/statistics';
import * as rightsStatisticsSelectors from './rights/statisticsSelectors';
import * as startUp from './startUp';
import * as statisticsEndpoints from './statistics/endpoints';
import * as statisticsThunks from './statistics/thunks';
import * as suggestionsEndpoints from './suggestions/endpoints';
import * as suggestionsThunks from './suggestions/thunks';
import * as tracksEndpoints from './tracks/endpoints';
import * as tracksSelectors from './tracks/selectors';
import * as tracksStatsTable from './tracks/statsTable';
import * as tracksThunks from './tracks/thunks';
import * as tracksTracks from './tracks/tracks';
import * as tracksTracksTable from './tracks/tracksTable';
import * as userGroupsEndpoints from './userGroups/endpoints';
import * as userGroupsThunks from './userGroups/thunks';

/**
 * Every module of the console by subject and file, with what it shares with the learner's domains.
 * The bundler takes only what the entry reaches, and it reaches the console through this table. Import it by name and
 * use it inside a function: anything else would run all these modules at the app's start.
 */
export const consoleModules = {
  rights: {
    account: { ...rightsAccount, getUserDisplayImage },
    options: rightsOptions,
    profiles: rightsProfiles,
    edition: rightsEdition,
    editionSelectors: rightsEditionSelectors,
    diffusion: rightsDiffusion,
    diffusionSelectors: rightsDiffusionSelectors,
    animation: rightsAnimation,
    animationSelectors: rightsAnimationSelectors,
    statistics: rightsStatistics,
    statisticsSelectors: rightsStatisticsSelectors,
  },
  config: {
    options: configOptions,
    selectors: configSelectors,
    settings: configSettings,
    homeWidgets: configHomeWidgets,
    groupMappings: configGroupMappings,
    groupMappingEdits: configGroupMappingEdits,
    edits: configEdits,
    endpoints: configEndpoints,
    thunks: configThunks,
  },
  creatorGroups: {
    tree: creatorGroupsTree,
    selectors: creatorGroupsSelectors,
    treeEdits: creatorGroupsTreeEdits,
    endpoints: creatorGroupsEndpoints,
    thunks: creatorGroupsThunks,
  },
  categories: {
    categories: categoriesCategories,
    selectors: categoriesSelectors,
    fetches: { ...categoriesFetches, userCategoriesUrl },
    endpoints: categoriesEndpoints,
    thunks: categoriesThunks,
  },
  lessons: {
    filters: lessonsFilters,
    discussions: lessonsDiscussions,
    selectors: lessonsSelectors,
    lists: lessonsLists,
  },
  tracks: {
    tracks: tracksTracks,
    selectors: tracksSelectors,
    tracksTable: { ...tracksTracksTable, matchSearchValue },
    statsTable: tracksStatsTable,
    endpoints: tracksEndpoints,
    thunks: tracksThunks,
  },
  editor: {
    endpoints: editorEndpoints,
    fetches: editorFetches,
    changes: { reorderList },
    localLesson: editorLocalLesson,
    settings: editorSettings,
    chapters: editorChapters,
    pages: editorPages,
    pageOrder: editorPageOrder,
    cards: editorCards,
    uploads: editorUploads,
    saving: editorSaving,
    placing: editorPlacing,
  },
  quizEditor: {
    quizzes: quizEditorQuizzes,
    questions: quizEditorQuestions,
    questionTypes: quizEditorQuestionTypes,
    gaps: quizEditorGaps,
    swipeCards: quizEditorSwipeCards,
    diagnostics: quizEditorDiagnostics,
  },
  authoring: {
    factories: authoringFactories,
    chapterFields: authoringChapterFields,
    languages: authoringLanguages,
    languageContents: authoringLanguageContents,
    validity: authoringValidity,
    lessonReport: authoringLessonReport,
    chapterReport: authoringChapterReport,
    quizReport: authoringQuizReport,
    questionReport: { ...authoringQuestionChecks, ...authoringQuestionReport },
  },
  tips: {
    consoleTable: tipsConsoleTable,
    memberThunks: tipsMemberThunks,
  },
  media: {
    records: mediaRecords,
    endpoints: mediaEndpoints,
    thunks: mediaThunks,
    uploads: mediaUploads,
    pictures: mediaPictures,
  },
  history: {
    endpoints: historyEndpoints,
    thunks: historyThunks,
    autosave: historyAutosave,
  },
  userGroups: {
    members: userGroupsMembers,
    endpoints: userGroupsEndpoints,
    thunks: userGroupsThunks,
  },
  profile: {
    edits: { ...profileEdits, updateEmail, updateProfile },
    options: profileOptions,
    endpoints: profileEndpoints,
    thunks: profileThunks,
  },
  authorisations: {
    endpoints: authorisationsEndpoints,
    thunks: authorisationsThunks,
  },
  notifications: {
    endpoints: notificationsEndpoints,
    thunks: { ...notificationsThunks, saveFcmToken },
  },
  statistics: {
    endpoints: statisticsEndpoints,
    thunks: statisticsThunks,
  },
  suggestions: {
    endpoints: suggestionsEndpoints,
    thunks: suggestionsThunks,
  },
  cursuses: {
    endpoints: cursusesEndpoints,
    thunks: cursusesThunks,
  },
  startUp,
};
