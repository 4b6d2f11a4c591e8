import type { ComponentType } from 'react';
import type { RouteName } from '../navigation/routes';
import type { ScreenProps } from '../navigation/screenProps';
import { Challenge } from '../views/challenge/Challenge';
import { HomeContentTab } from '../views/home/HomeContentTab';
import { ChapterContentScreen } from '../views/lesson/ChapterContentScreen';
import { LessonSummary } from '../views/lesson/LessonSummary';
import { LessonEndQuizz, LessonEntryQuizz } from '../views/lesson/quizzScreens';
import { ChangePassword } from '../views/login/account/ChangePassword';
import { CreateAccount } from '../views/login/account/CreateAccount';
import { LoginExternal } from '../views/login/account/LoginExternal';
import { editionLogin } from '../views/login/buildLoginScreen';
import { ViewTipPage } from '../views/tips/ViewTipPage';
import { ViewTipsCategory } from '../views/tips/ViewTipsCategory';
import { ViewTipsPage } from '../views/tips/ViewTipsPage';
import { EditTipsListRoot } from '../views/tipsEditor/EditTipsListRoot';
import {
  InformationTipContentScreen,
  TipContentStepScreen,
  TipsEditQuizzScreen,
} from '../views/tipsEditor/stepScreens';
import { TipsEditAddTimeline } from '../views/tipsEditor/TipsEditAddTimeline';
import { getOverride } from './editionOverrides';

/**
 * The screen of each page: one line for a new one. A page without a line shows a placeholder; the pages inside it open
 * all the same. Modules are loaded when their screen first shows.
 */
export const SCREENS: { readonly [K in RouteName]?: () => ComponentType<ScreenProps<K>> } = {
  Content: () => HomeContentTab,
  Login: () => getOverride('Login') ?? editionLogin(),
  LoginExternal: () => getOverride('LoginExternal') ?? LoginExternal,
  CreateAccount: () => getOverride('CreateAccount') ?? CreateAccount,
  ChangePassword: () => getOverride('ChangePassword') ?? ChangePassword,
  LessonSummary: () => LessonSummary,
  LessonEntryQuizz: () => LessonEntryQuizz,
  LessonContent: () => ChapterContentScreen,
  LessonEndQuizz: () => LessonEndQuizz,
  Challenge: () => Challenge,
  ViewTipsPage: () => ViewTipsPage,
  ViewTipsCategory: () => ViewTipsCategory,
  ViewTipPage: () => ViewTipPage,
  TipsEditList: () => EditTipsListRoot,
  TipsEditListMenu: () => EditTipsListRoot,
  TipsEditAddTimeline: () => TipsEditAddTimeline,
  TipsEditQuizz: () => TipsEditQuizzScreen,
  TipsEditContent: () => TipContentStepScreen,
  content: () => InformationTipContentScreen,
  quizz: () => TipsEditQuizzScreen,
};
