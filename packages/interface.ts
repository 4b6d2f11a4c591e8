/**
 * What the packages offer to the management console and to other editions, and what neither the app nor a test uses. Nobody
 * imports from here: the list keeps these names from counting as dead code. All of `core/src/console/` belongs to it too.
 */
export { activitiesAlreadyCreated } from '@meridane/core/activity/selectors';
export { fetchUserActivities, setActivitySynced } from '@meridane/core/activity/thunks';
export {
  getAllQuizzFromLessonAsList,
  getContentPageAudioUrl,
  getContentPageFromIndex,
  getEntryQuizzQuestions,
  getNotionVideoType,
  getNotionVideoUrl,
  getQuizzDiagnosticAxes,
  getQuizzDiagnosticThemes,
  getQuizzQuestions,
  getSwipeCardsCards,
  getSwipeCardsChoices,
  isTipsVideo,
  notionContent,
  notionDraftContent,
  notionFlashCards,
  notionImages,
  notionName,
  notionVideos,
  questionChoices,
  quizzChoices,
  selectNotions,
  siteImgUrl,
  thumbnailImgUrl,
} from '@meridane/core/authoring/chapterFields';
export {
  getLessonDefaultLanguage,
  getLessonEditionMode,
  getLessonLanguages,
} from '@meridane/core/authoring/languageContents';
export {
  FLASHCARD_LARGE_SCREEN_MAX_LENGTH,
  getChapterWebContentUrlQualityReport,
} from '@meridane/core/authoring/quality/chapterReport';
export {
  areFlashCardValids,
  generalInfosCompleted,
  isSlideValid,
  LessonValidators,
  quizzAnswersImagesValid,
  quizzHasCorrectAnswer,
} from '@meridane/core/authoring/validity';
export {
  battleCurrentMaxScoreForUser,
  battleCurrentScoreForUser,
  isBattleConcludedForUser,
} from '@meridane/core/battles/outcome';
export { refreshBattles } from '@meridane/core/battles/thunks';
export { getRootCategoryId } from '@meridane/core/categories/categories';
export { getNumberOfCategories } from '@meridane/core/categories/selectors';
export { refreshUserCategories } from '@meridane/core/categories/thunks';
export { disableCache } from '@meridane/core/common/memo';
export { message } from '@meridane/core/design/design';
export { refreshAllDesign, refreshConfig } from '@meridane/core/design/thunks';
export {
  closeDiscussion,
  deleteDiscussionInCreation,
  pollOnDiscussionComments,
  showDiscussion,
} from '@meridane/core/discussions/thunks';
export { filterUserGroupsByCreatorGroup } from '@meridane/core/groups/groups';
export { buildActiveUsers } from '@meridane/core/groups/members';
export { getPreviewIconById, sortedUserGroups } from '@meridane/core/groups/selectors';
export { fetchUserGroup, refreshUserGroups } from '@meridane/core/groups/thunks';
export {
  isChapterEndQuizzCompleteSuccess,
  isChapterEntryQuizzSuccess,
  memoIsChapterCompleted,
  memoIsChapterSuccess,
} from '@meridane/core/lessons/chapterCompletion';
export { getNbCorrectAnswer, memoAllChaptersCompleted } from '@meridane/core/lessons/completion';
export {
  memoChapterHasEndQuizz,
  memoChapterHasEntryQuizz,
} from '@meridane/core/lessons/content/chapterQuizzes';
export { getNbFlashCards, getNbInfographies } from '@meridane/core/lessons/content/duration';
export {
  getEndQuizzQuestions,
  getEntryQuizzQuestions as getEntryQuizzQuestionsOfLesson,
  getValidChoicesForQuestion,
  hasAnyDiagnosticConfig,
  isDiagnosticInfosDefined,
  selectAxes,
} from '@meridane/core/lessons/content/lessonQuizzes';
export {
  getLessonNotion,
  getNotionType,
  getNotionVideoRatio,
  getNotionVideos,
} from '@meridane/core/lessons/content/notion';
export {
  chapterContent,
  chapterType,
  getNotionMainDescription,
  getNotionMainTitle,
  hasVideo,
  selectFlashCards,
  selectGenericVideoUrl,
  selectLibCastVideoUrl,
  selectScormContent,
  selectScormIndexName,
} from '@meridane/core/lessons/content/pages';
export {
  getChapterPageIcon,
  getNotionMainImage,
  getStandardPreview,
  memoGetChapterIcon,
  memoGetChapterPreview,
} from '@meridane/core/lessons/content/pictures';
export { lessonCreationDate } from '@meridane/core/lessons/display';
export {
  getCompletedLessons,
  selectLessonsFromGroup,
  selectLessonsFromTrack,
  selectLessonsFromTracks,
} from '@meridane/core/lessons/lists/filters';
export {
  getUserLessons,
  groupByDepartment,
  isLessonInOneOfDepartments,
} from '@meridane/core/lessons/lists/grouping';
export { lessonRankComparator } from '@meridane/core/lessons/lists/order';
export {
  getLessonTrackOrgaData,
  getRankFromTrackOrg,
  getSelectedSubTrackId,
  isLessonInOneOfUsersExistingTracks,
  isLessonInOneOfUsersTracks,
} from '@meridane/core/lessons/lists/trackPlacement';
export { hasFetchAnyLessons } from '@meridane/core/lessons/loading';
export { sortByNbCapsules, sortByUsername, sortedScoresGroups } from '@meridane/core/lessons/ranking';
export { unAchievedLessonSelector } from '@meridane/core/lessons/selectors';
export { refreshAllPrivateLessons } from '@meridane/core/lessons/thunks';
export { getLessonBarCodes, getLessonQrCodes, isLessonPrivate } from '@meridane/core/lessons/traits';
export {
  getIsCompletionValidatedForLessonCondition,
  getLessonVisibilityCompletionCapsules,
  lessonHasBeenScanned,
} from '@meridane/core/lessons/visibility';
export { LESSON_MEDIA_TAGS } from '@meridane/core/lessons/vocabulary';
export { selectLiveSessionsForLesson } from '@meridane/core/liveSessions/selectors';
export { fetchFileWithoutDispatch } from '@meridane/core/offline/downloads';
export { hasLocalPath } from '@meridane/core/offline/localPaths';
export { resetPomodoroSessionDuration, updatePomodoroSessionDuration } from '@meridane/core/progress/run';
export { refreshActiveLessons } from '@meridane/core/progress/thunks';
export { selectCommonDiagnosticAxis } from '@meridane/core/quizzes/diagnosticPatterns';
export { selectNormalizedPoints } from '@meridane/core/quizzes/imageMap';
export { getQuestionChoices } from '@meridane/core/quizzes/question';
export {
  getFirstQuizzQuestion,
  getQuestionAnswer,
  memoIsQuizzCompleted,
  quizzHasADiagnosticTheme,
} from '@meridane/core/quizzes/quiz';
export { RANDOM_MOD_MIN_QUESTIONS } from '@meridane/core/quizzes/records';
export { getNbRevisionPoints } from '@meridane/core/quizzes/validation';
export { matchSearchValueMemoized, searchEqualLangMatchMemoized } from '@meridane/core/recordTexts/search';
export { handlersAsPromise } from '@meridane/core/requests/handlers';
export { refreshScoresForGroup } from '@meridane/core/scores/thunks';
export { getScormOnlineBaseUrl } from '@meridane/core/scorm/framePage';
export { acceptTosVersion, emailAssociation, facebookLogin, mergeUser } from '@meridane/core/session/account';
export { createUser } from '@meridane/core/session/endpoints';
export { getIntegrationType, isForumEnabled, setAppVersion } from '@meridane/core/session/session';
export { getLessonEditionSocket, getLessonEditionSocketStatus } from '@meridane/core/session/sockets';
export { doFacebookLogin, doLogin, doLoginAdmin, doLoginLdap } from '@meridane/core/session/thunks';
export { refreshTimelineRules } from '@meridane/core/timeline/thunks';
export { getTipsDataTableData } from '@meridane/core/tips/consoleTable';
export { filterTipsByValidationStatus, filterTipsUnvalidated } from '@meridane/core/tips/editList';
export {
  getTipCropEndPos,
  getTipCropStartPos,
  getTipLanguageContents,
  getTipVideoOriginalDuration,
  getTipVideoOriginalUrl,
  removeTipLanguageContent,
} from '@meridane/core/tips/edits';
export { getAssetAtPos } from '@meridane/core/tips/film/assets';
export { getTipsSimpleOverlays, getTipVideoInsert } from '@meridane/core/tips/film/overlays';
export {
  getTimelinePartIdFromAssetId,
  getTipsFirstTimelinePart,
  getTipsTimelinePartIndex,
  isFirstTimelinePart,
  isTipsLastTimelinePart,
} from '@meridane/core/tips/film/timeline';
export { publishTip, unpublishTip } from '@meridane/core/tips/memberThunks';
export { getTipsListSortByViews } from '@meridane/core/tips/selectors';
export { refreshActiveTips, refreshTipsMetrics } from '@meridane/core/tips/thunks';
export { getFinishedUploadsForTip } from '@meridane/core/tips/uploads';
export { getNumberOfTracks } from '@meridane/core/tracks/selectors';
export { getSubTrack, subtracksHaveOrder } from '@meridane/core/tracks/subTracks';
export { refreshUserTracks } from '@meridane/core/tracks/thunks';
export { getAuthorScore } from '@meridane/core/users/authors';
export { getPointsForNextLevel } from '@meridane/core/users/avatarSelectors';
export { isAvatarWon } from '@meridane/core/users/avatars';
export { refreshAvatars, refreshProAvatars } from '@meridane/core/users/avatarThunks';
export { filterByCategory, getActiveLessonCategoryBadge } from '@meridane/core/users/badges';
export { fechUserBadge } from '@meridane/core/users/badgeThunks';
export { getDisplayName, getUserEmail } from '@meridane/core/users/names';
export { hasLoginAndPassword } from '@meridane/core/users/selectors';
export { getCurrentPoints, hasAvailableTime } from '@meridane/core/users/standing';
export { refreshUser, requestMergeAccount } from '@meridane/core/users/thunks';
export { Image, Text } from '@meridane/mobile-components/components/animation/animatable';
export { useAnimationValueXY } from '@meridane/mobile-components/components/animation/instanceValues';
export {
  canUseHover,
  isIE,
  isMobileSafari,
} from '@meridane/mobile-components/components/device/capabilities';
export { resetElevationStyle } from '@meridane/mobile-components/components/elevation/elevation';
export { LargeContainer } from '@meridane/mobile-components/components/layout/LargeContainer';
export { goToTeamManagement } from '@meridane/mobile-components/navigation/actions';
export { setParams, toggleMenu } from '@meridane/mobile-components/navigation/navigationService';
export { goToEditTipsNotion } from '@meridane/mobile-components/navigation/tipsActions';
export { isIE as isOldBrowser } from '@meridane/platform/device/browsers';
