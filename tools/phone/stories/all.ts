/** What happens between one start of a played phone and the end of the app's process. */
import { existsSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import type { readLog } from '../../../app/state/persistence/logText';
import { maya } from '../../../server/src/content/people';
import { isIos, play } from '../arguments';
import { folders, screen } from '../device';
import type { Bundle } from '../modules';
import { followPushes, startByPush } from '../push';
import { closeScreenAndReturn, replaceFirstScreen, replaceScreen } from '../roots';
import { appears } from '../surface';
import { downloadUpdate, handedOver, setAppState } from '../system';
import { type App, appOf } from './app';
import { fetchDocument } from './bytes';
import { expectBuiltTables, homeAppearsIn, switchTo } from './languages';
import { playToTheEnd, readLessons, shareLesson } from './lessons';
import {
  addLogins,
  expectGoogle,
  logInByGoogle,
  logInByPassword,
  logOut,
  offerGoogle,
  signOn,
  tryBirthday,
} from './logins';
import { askForSupport, joinByScan, openEachPage, swipeBack, swipeInSheet, tryCode } from './menu';
import { beforeTheApp, firstLogin, restart } from './speed';
import { changePicture, filmTip, loseApp, publishTip } from './tips';

interface Story {
  readonly hasPushAccount?: boolean;
  /** For its figures: the engine counts no calls meanwhile, which takes time and keeps all code that has run. */
  readonly isMeasured?: boolean;
  /** Called before the bundle runs. */
  readonly before?: (bundle: Bundle) => void;
  readonly play: (bundle: Bundle) => Promise<void>;
}

const OTHER_LANGUAGE = play.language === 'en' ? 'de' : 'en';

const kept = () => readFileSync(join(play.disk, 'documents/persistStore/persist-root'), 'utf8');

/** Right after the first data have come. The phone may end the app meanwhile. */
async function leaveForAMoment({ exported, state }: App): Promise<void> {
  const last = () => Object.keys(state().lessonsPrivate.lessonsPrivate).at(-1);
  const lesson = await appears(last, 'Lessons');
  setAppState('background');
  const read = exported<typeof readLog>('readLog');
  await appears(() => {
    const stored = JSON.stringify(read(kept(), null)) ?? '';
    return stored.includes(maya.login) && stored.includes(lesson);
  }, 'The user and the data on the disk');
  setAppState('active');
}

/** Whether the app knows of downloads, and all of them are on the disk. */
function areDownloaded({ state }: App): boolean {
  const files = Object.values(state().offlineFiles.files);
  const isThere = (name: string) => existsSync(join(play.disk, 'documents/offline', name));
  return files.length > 0 && files.every(({ localFileName }) => isThere(localFileName));
}

export const STORIES: Readonly<Record<string, Story>> = {
  /** Leaves a logged-in learner on the disk, with the draft of a tip and another language than the phone's. */
  learn: {
    hasPushAccount: true,
    before: offerGoogle,
    async play(bundle) {
      folders.areApart = !isIos;
      if (!isIos) await replaceFirstScreen();
      await expectGoogle(!isIos);
      await logInByPassword(maya);
      const app = appOf(bundle.exported);
      await leaveForAMoment(app);
      await replaceScreen(() => homeAppearsIn(play.language));
      await appears(() => screen.lock === 'upright', 'The new screen upright');
      await readLessons(app);
      await playToTheEnd(app);
      await shareLesson(app);
      await filmTip(app);
      expectBuiltTables(bundle, [play.language]);
      await switchTo(bundle, OTHER_LANGUAGE);
      await appears(
        () => new RegExp(`preferredLocale\\W+${OTHER_LANGUAGE}\\b`).test(kept()),
        'The language on the disk',
      );
      if (!isIos) await loseApp(app);
    },
  },

  /** On the disk that `learn` has left. */
  return: {
    before: () => startByPush(isIos),
    async play(bundle) {
      await followPushes(isIos, bundle.exported);
      await homeAppearsIn(OTHER_LANGUAGE);
      const app = appOf(bundle.exported);
      if (!isIos) {
        await closeScreenAndReturn();
        await homeAppearsIn(OTHER_LANGUAGE);
        await app.isAt('Content');
      }
      const fromDatabase = () => Object.keys(app.state().lessonsChapters.displayedLessons);
      await appears(() => fromDatabase().length > 0, 'The chapters that the phone has kept');
      await appears(() => areDownloaded(app), 'The downloads');
      expectBuiltTables(bundle, [OTHER_LANGUAGE]);
      await switchTo(bundle, 'el');
      expectBuiltTables(bundle, [OTHER_LANGUAGE, 'el']);
      await switchTo(bundle, play.language);
      await publishTip(app);
      if (!isIos) await changePicture(app, true);

      downloadUpdate();
      const comeBack = () => {
        setAppState('background');
        setAppState('active');
      };
      await app.openFromMenu('Progression');
      await app.isAt('Progression');
      comeBack();
      await app.goHome();
      if (handedOver.includes('reload')) throw new Error('The update has closed an open page');
      await appears(() => {
        comeBack();
        return !isIos || handedOver.includes('reload');
      }, 'The update');
    },
  },

  firstLogin: { isMeasured: true, before: beforeTheApp, play: firstLogin },
  /** On the disk that `firstLogin` has left. */
  restart: { isMeasured: true, before: beforeTheApp, play: restart },

  /** In an edition with more ways to log in. */
  visit: {
    before: addLogins,
    async play(bundle) {
      await tryBirthday();
      await logInByGoogle(maya);
      const app = appOf(bundle.exported);
      await joinByScan(app);
      await changePicture(app);
      await logOut(app);
      await signOn('manager');
      await openEachPage(app);
      await tryCode(app);
      await (isIos ? swipeBack(app) : swipeInSheet(app));
      await askForSupport();
      await fetchDocument(app);
    },
  },
};
