/*
 * Keeps the part of the state about the chosen organisation's configuration, its support and terms
 * texts, the app's start parameters, and which help, comments or discussion are open. Fetched
 * configurations and a choice by hand both go through selectConfig, while a login or a new account
 * brings support and terms through takeSupportAndTerms. Most other handlers just write what their
 * action carries. A logout throws away nearly all of it, and the last line registers how the slice
 * is restored.
 */
import { recordsWith, without } from '@meridane/core/common/collection';
import { replaceWith } from '@meridane/core/common/merge';
import type { ChosenMember } from '@meridane/core/design/records';
import type { SupportAndTerms } from '@meridane/core/state/actions/context';
import {
  CHOOSE_EDIT_DISCUSSION,
  CLOSE_COMMENTS,
  CLOSE_DISCUSSION,
  CREATE_USER,
  DISMISS_AVATAR_EVOLUTION,
  DISMISS_QUIZZ_HELP,
  DISPLAY_QUIZZ_HELP,
  FETCH_USER_CONFIG,
  FETCH_USER_PROFILE,
  HIDE_DISPLAY_CGUS,
  INIT_APP_VERSION,
  INIT_INTEGRATION_ID,
  INIT_INTEGRATION_TYPE,
  INIT_IS_EDITION_PREVIEW,
  LOGIN,
  LOGOUT,
  REPLY_DISCUSSION_ACTIVE,
  SELECT_DESIGN,
  SELECT_MEMBER_CONFIG,
  SEND_CREATE_DISCUSSION,
  SHOW_COMMENTS,
  SHOW_DISPLAY_CGUS,
  SHOW_TIPS_VALIDATION_MODAL,
  START_ADD_DISCUSSION,
  UPDATE_MERGE_ACCOUNT_SEEN_DATA,
} from '@meridane/core/state/actionTypes';
import { WORK_SETTLED } from '@meridane/core/state/appActionTypes';
import { reject, resolve } from '@meridane/core/state/lifecycle';
import { type AppContextState, initialAppContext } from '@meridane/core/state/slices/appContext';
import { change, restoreSlice } from '../conventions';
import { sliceReducer } from '../sliceReducer';

/**
 * Copies the details of the chosen configuration to the top of the slice next to its id. They are
 * a copy, so they change only when a configuration is selected again, which each successful fetch
 * does if it finds one to select.
 */
const selectConfig = (state: AppContextState, config: ChosenMember): AppContextState =>
  change(state, {
    selectedConfigId: config._memberId,
    supportInfos: config.support,
    appsInfos: config.nativeAppsInfos,
    tosVersion: config.tosVersion,
    tosContent: config.tosContent,
  });

/**
 * Support is replaced by each answer, but the terms only when the answer has a version. The four
 * terms fields then change together, so that a version never stands beside the text of another;
 * without a version, the earlier terms stay.
 */
const takeSupportAndTerms = (state: AppContextState, answer: SupportAndTerms): AppContextState => {
  const supported = { ...state, supportInfos: answer.support };
  if (!answer.tosVersion) return supported;
  const { tosVersion, tosContent, tosUrl, legalMentionsUrl } = answer;
  return { ...supported, tosVersion, tosContent, tosUrl, legalMentionsUrl };
};

/**
 * An action type may stand only once in this list, counting those inside arrays: sliceReducer
 * throws on the second, as soon as this module is loaded.
 */
export const appContext = sliceReducer(initialAppContext, (on) => {
  on(FETCH_USER_CONFIG, (state) => change(state, { fetchConfigLoading: true }));
  // A failed fetch only lowers the loading flag; the configurations and the selection from before
  // stay in use.
  on(reject(FETCH_USER_CONFIG), (state) => change(state, { fetchConfigLoading: false }));
  on(resolve(FETCH_USER_CONFIG), (state, { payload }) => {
    const { currentConfig } = payload;
    const allConfigs = recordsWith('_memberId', payload.allConfigs);
    const fetched = change(state, {
      allConfigs: replaceWith(state.allConfigs, allConfigs),
      fetchConfigLoading: false,
    });
    // The earlier choice wins as long as it is still in the answer, and its fresh record is taken.
    // With 'b' selected and 'a' and 'b' fetched, 'b' stays. If 'b' is gone, currentConfig is next,
    // and then a configuration that is the only one. With several left and no currentConfig,
    // nobody is chosen for the user and the selected fields stay as they were.
    const selected =
      allConfigs.find(({ _memberId }) => _memberId === state.selectedConfigId) ??
      currentConfig ??
      (allConfigs.length === 1 ? allConfigs[0] : undefined);
    // Builds on `fetched`, not on `state`; otherwise the new list and the lowered loading flag
    // would be lost.
    return selected ? selectConfig(fetched, selected) : fetched;
  });
  on(SELECT_MEMBER_CONFIG, (state, { newConfig }) => selectConfig(state, newConfig));
  on(SELECT_DESIGN, (state, { designId }) => change(state, { selectedDesign: designId }));
  on([resolve(LOGIN), resolve(CREATE_USER)], (state, { payload }) => takeSupportAndTerms(state, payload));

  on(INIT_APP_VERSION, (state, { appVersion }) => change(state, { appVersion }));
  on(INIT_INTEGRATION_TYPE, (state, { integrationType }) => change(state, { integrationType }));
  on(INIT_INTEGRATION_ID, (state, { integrationId }) => change(state, { integrationId }));
  on(INIT_IS_EDITION_PREVIEW, (state, { isEditionPreview }) => change(state, { isEditionPreview }));

  on(SHOW_DISPLAY_CGUS, (state) => change(state, { displayCgus: true }));
  on(HIDE_DISPLAY_CGUS, (state) => change(state, { displayCgus: false }));
  on(SHOW_TIPS_VALIDATION_MODAL, (state, { value }) => change(state, { showPublishTipsModal: value }));
  on(DISPLAY_QUIZZ_HELP, (state) => change(state, { lessonTutorial: true }));
  on(DISMISS_QUIZZ_HELP, (state) => change(state, { lessonTutorialDismissed: true }));
  on(DISMISS_AVATAR_EVOLUTION, (state, { points }) => change(state, { dismissedAvatar: points }));
  on(UPDATE_MERGE_ACCOUNT_SEEN_DATA, (state) => change(state, { mergeOfferDismissed: true }));
  // A newly fetched profile makes the earlier dismissal void.
  on(resolve(FETCH_USER_PROFILE), (state) => change(state, { mergeOfferDismissed: undefined }));

  // Starting without a discussion stores null. The question that CHOOSE_EDIT_DISCUSSION opens is
  // closed here as well.
  on(START_ADD_DISCUSSION, (state, { discussion }) =>
    change(state, { chooseEditDiscussion: false, discussionInCreation: discussion?._id ?? null }),
  );
  on(CHOOSE_EDIT_DISCUSSION, (state) => change(state, { chooseEditDiscussion: true }));
  on(REPLY_DISCUSSION_ACTIVE, (state, { discussionId }) =>
    change(state, { activeReplyingDiscussionId: discussionId }),
  );
  on(resolve(SEND_CREATE_DISCUSSION), (state, { payload, originalData }) => {
    // Once the server has answered, the discussion goes by the id in the payload, so references to
    // the id it was sent with must follow. If 'x' was sent and came back as '42', a
    // discussionInCreation of 'x' becomes '42', while a reply open on '7' stays on '7'.
    const sent = (id: string | null | undefined) => (id === originalData._id ? payload._id : id);
    return change(state, {
      discussionInCreation: sent(state.discussionInCreation),
      activeReplyingDiscussionId: sent(state.activeReplyingDiscussionId),
    });
  });
  on(SHOW_COMMENTS, (state, { lessonId, notionId }) =>
    change(state, { showComments: { _lessonId: lessonId, _notionId: notionId } }),
  );
  // Takes the field out altogether instead of emptying it. If it wasn't there, sliceReducer finds
  // the same fields and keeps the old object. CLOSE_DISCUSSION is also handled in appContextNatif,
  // which drops its own two fields.
  on([CLOSE_COMMENTS, CLOSE_DISCUSSION], ({ showComments: _, ...state }) => state);
  on(WORK_SETTLED, (state, { keys }) =>
    change(state, { organisationsOfWork: without(state.organisationsOfWork ?? {}, keys) }),
  );

  // Only these two fields outlive the session. A field added to the slice is forgotten at logout
  // unless it is named here, too.
  on(LOGOUT, ({ tosVersion, appVersion }) => ({ ...initialAppContext, tosVersion, appVersion }));
  restoreSlice(on, 'appContext', initialAppContext, { displayCgus: false, lessonTutorial: null });
});
