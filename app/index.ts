import { initialize } from '@meridane/platform/crashReporting';
import { withUpdates } from '@meridane/platform/updates';
import { registerRootComponent } from 'expo';
import { AppRegistry } from 'react-native';
import { App } from './App';
import { withGallery } from './withGallery';

initialize();

const Root = withUpdates(withGallery(App));
AppRegistry.registerComponent('Meridane', () => Root);
// The generated native projects and the page start it under the toolkit's own name.
registerRootComponent(Root);
