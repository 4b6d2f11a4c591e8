/** A walk through the app's pages in any language. A new page is a stop here. */
import type { MenuRoute } from '@meridane/mobile-components/navigation/navigators';
import { toolDuel } from '@meridane/server/content/additions/battles';
import { keyMachine, returns, teamPlayer } from '@meridane/server/content/additions/results';
import { quizzedTip } from '@meridane/server/content/additions/tipsToWatch';
import { roses } from '@meridane/server/content/lessons/roses';
import { flatten } from '@meridane/translations/check';
import { EXTRAS } from '@meridane/translations/extras/tables';
import type { TableCode, TranslationPath } from '@meridane/translations/table';
import { TABLES } from '@meridane/translations/tables';
import type { Page } from 'playwright-core';
import { expectPage, openLesson, showStartPage } from './lessons';

type Actions = typeof meridane.actions;

export function travellerOn(page: Page, code: TableCode, look: (stop: string) => Promise<void>) {
  const texts = new Map([...flatten(TABLES[code]()), ...flatten(EXTRAS[code]())]);
  const say = (key: TranslationPath) => String(texts.get(key)).trim();
  const control = (key: TranslationPath, role: 'button' | 'tab' = 'button') =>
    page.getByRole(role, { name: say(key) }).first();
  const text = (key: TranslationPath) => page.getByText(say(key)).filter({ visible: true }).first();
  return {
    page,
    press: (key: TranslationPath, role?: 'tab') => control(key, role).click(),
    act: <K extends keyof Actions>(name: K, ...values: Parameters<Actions[K]>) =>
      page.evaluate(
        ([name, values]) => void meridane.getDispatch()(Reflect.apply(meridane.actions[name], null, values)),
        [name, values] as [keyof Actions, unknown[]],
      ),
    /** Looks at the page, once it shows this text. */
    async stop(name: string, key?: TranslationPath) {
      if (key) await text(key).waitFor();
      await look(name);
    },
  };
}

export type Traveller = ReturnType<typeof travellerOn>;

interface Leg {
  /** A role of the sample; without one the leg starts at the login. */
  readonly as?: string;
  readonly walk: (traveller: Traveller) => Promise<void>;
}

/** A text that each page of the menu shows a manager. */
const MENU: Readonly<Record<MenuRoute, TranslationPath>> = {
  AppHomePage: 'lessonFeatured.title',
  Rankings: 'ranking.ByGroup',
  Progression: 'progress.badgesSectionsTitle',
  TeamManagement: 'team.users.Inactive',
  Notifications: 'header.forum',
  BattleList: 'battleMenu.inProgress',
  AuthorList: 'header.author',
  TipsEditListMenu: 'tipsEdit.types.all.own',
  SuggestContent: 'contentSuggest.selectLesson',
  LiveSessionListMenu: 'liveWidgetTitle',
  Settings: 'parameters.disconnect',
};

export const TOUR: Readonly<Record<string, Leg>> = {
  login: {
    async walk({ page, press, stop }) {
      await stop('welcome', 'login.outsiderButtonText');
      await press('login.outsiderButtonText');
      await page.getByRole('textbox').fill('somebody.new@example.com');
      await stop('address');
      await press('login.confirm');
      await page.locator('input[type=password]:visible').fill('abc');
      await stop('new account', 'login.accountCreateMessage');
    },
  },
  home: {
    as: 'learner',
    async walk({ page, press, act, stop }) {
      await stop('home', 'home.lessonsActive_plural');
      await press('home.navigationTabs.Flux', 'tab');
      await stop('feed', 'timelineWidgets.activity-tips-published.title');
      await press('home.navigationTabs.Explore', 'tab');
      await page.getByTestId('explore.list').waitFor();
      await stop('explore');
      await press('filters');
      await stop('filters', 'applyFilters');
      await press('applyFilters');
      await press('menu-bar.title');
      await stop('menu', 'menu-bar.header.ranking');
      await act('goToDrawerPage', 'TipsEditListMenu');
      await press('tipsEdit.newTip');
      await stop('kinds of tips', 'tipsEdit.types.information.create');
      await press('tipsEdit.types.information.create');
      await stop('tip editor', 'tipsEdit.content.addCategories');
    },
  },
  menu: {
    as: 'manager',
    async walk({ page, press, stop }) {
      for (const [name, text] of Object.entries(MENU)) {
        await press('menu-bar.title');
        await page.getByTestId(`menu.item.${name}`).click();
        await stop(name, text);
      }
    },
  },
  browsing: {
    as: 'learner',
    async walk({ press, act, stop }) {
      await stop('home again', 'home.lessonsActive_plural');
      await act('goToLessonSearch', 'nothing like it');
      await stop('search', 'search.noResults');
      await act('goToTrackRecommendedList');
      await stop('tracks');
      await act('goToViewTipsPage');
      await stop('tips');
      await act('goToViewTip', quizzedTip.cid);
      await stop('tip');
      await act('goToDrawerPage', 'BattleList');
      await press('battleMenu.completed', 'tab');
      await stop('battles that are over');
      await act('goToHome');
      await act('goToObjective');
      await stop('sprint', 'challenge.subtitle');
    },
  },
  lessons: {
    as: 'second learner',
    async walk({ page, press, act, stop }) {
      await showStartPage(page, keyMachine);
      await stop('locked lesson', 'scan.lessonNeedActivation');
      await showStartPage(page, returns);
      await stop('start page');
      await showStartPage(page, teamPlayer);
      await stop('finished lesson', 'lesson.startPage.standard.review');
      await act('goToMemorize');
      await stop('memorize', 'memorize.startSession');
      await press('memorize.startSession');
      await expectPage(page, 'MemorizeFollow');
      await stop('revision');
      await act('goToMemorizeFinish');
      await stop('revision result', 'memorize.success');
      await act('goToHome');
      await openLesson(page, roses._id);
      await stop('lesson');
      await press('comment.title');
      await stop('discussions');
      await page.getByRole('dialog').getByRole('button').first().click();
      await act('finishChallenge', { _id: roses._id });
      await stop('finish', 'lesson.finish.shareLesson');
    },
  },
  battle: {
    as: 'manager',
    async walk({ page, press, stop }) {
      await showStartPage(page, toolDuel);
      await stop('start of a battle', 'lesson.startPage.battle.start');
      await press('lesson.startPage.battle.start');
      await stop('opponents', 'lesson.battle.findOpponent.byName');
    },
  },
  team: {
    as: 'manager',
    async walk({ page, act, stop }) {
      await expectPage(page, 'Content');
      await act('goToTeamManagement');
      await stop('team', 'team.users.Inactive');
      await page.getByTestId('team.users.All').getByRole('button').first().click();
      await page.getByTestId('team.track').first().waitFor();
      await stop('report');
    },
  },
};
