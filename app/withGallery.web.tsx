import { initI18n } from '@meridane/core/i18n/setup';
import { setStore } from '@meridane/core/state/store';
import { WindowHost } from '@meridane/mobile-components/components/modals/WindowHost';
import { ModalHost } from '@meridane/mobile-components/frame/ModalHost';
import { type ComponentType, lazy, Suspense, useState } from 'react';
import { GestureHandlerRootView } from 'react-native-gesture-handler';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { Provider } from 'react-redux';
import { configureStore } from './state/configureStore';
import { buildReducers } from './state/reducers';

/** The gallery of controls stands at this address, for those who build screens. */
const ADDRESS = /^\/gallery(\/|$)/;

/** Below it, the login screen as other editions have it. */
const LOGINS = '/gallery/login/';

const Gallery = lazy(() =>
  location.pathname.startsWith(LOGINS)
    ? import('@meridane/mobile-components/views/login/LoginVariants')
    : import('@meridane/mobile-components/components/gallery/Gallery'),
);

function startStore() {
  const store = configureStore()(buildReducers());
  setStore(store);
  // Lengths of time have their wording from the table of the language, as in the app.
  initI18n().subscribe();
  return store;
}

/** A state of its own, so that nothing shown there changes what the app has stored. */
function GalleryApp() {
  const [store] = useState(startStore);
  return (
    <Provider store={store}>
      <GestureHandlerRootView>
        <SafeAreaProvider>
          <WindowHost>
            <Suspense>
              <Gallery />
            </Suspense>
            <ModalHost />
          </WindowHost>
        </SafeAreaProvider>
      </GestureHandlerRootView>
    </Provider>
  );
}

export const withGallery = (App: ComponentType): ComponentType =>
  ADDRESS.test(location.pathname) ? GalleryApp : App;
