import { consoleModules } from '@meridane/core/console/modules';
import { prepareRestart } from '@meridane/mobile-components/frame/restartForUpdate';
import { initialize } from '@meridane/platform/crashReporting';
import { withUpdates } from '@meridane/platform/updates';
import { registerRootComponent } from 'expo';
import { AppRegistry } from 'react-native';
import { App } from './App';
import { oneAtATime } from './boot/oneAtATime';
import { withGallery } from './withGallery';
// The licences of the packages ask to be shipped with them.
import './assets/notices.txt';

initialize();

const Root = oneAtATime(withUpdates(withGallery(App), prepareRestart));
AppRegistry.registerComponent('Meridane', () => Root);
// The generated native projects and the page start it under the toolkit's own name.
registerRootComponent(Root);

/** Brings the management console into the bundle. None of its modules runs before the first call. */
export const loadConsole = () => consoleModules;
