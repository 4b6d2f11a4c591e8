import { useIsFocused } from '@react-navigation/native';
import { type ComponentType, useEffect, useRef, useState } from 'react';
import { PAGE_COLOR } from '../components/design/colors';
import { ErrorBoundary } from '../components/errors/ErrorBoundary';
import { FailureNotice } from '../components/errors/FailureNotice';
import { Page } from '../components/frames/Page';
import { MenuOrBackHeader } from '../components/headers/MenuOrBackHeader';
import { type Navigator, ROOT } from '../navigation/navigators';
import type { RouteName } from '../navigation/routes';
import type { ScreenProps } from '../navigation/screenProps';
import { isHomeTab } from '../views/home/homeTabs';

interface FailedPageProps {
  readonly name: RouteName;
  readonly params?: object;
  readonly parent: Navigator;
  readonly retry: () => void;
}

/** Keeps the way out of a page that failed to draw. Opening the page again tries again. */
function FailedPage({ name, params, parent, retry }: FailedPageProps) {
  const isFocused = useIsFocused();
  const [failedParams] = useState(params);
  const wasLeft = useRef(false);
  useEffect(() => {
    if (!isFocused) wasLeft.current = true;
    else if (wasLeft.current || params !== failedParams) retry();
  }, [isFocused, params, failedParams, retry]);

  return (
    <Page color={PAGE_COLOR}>
      {parent !== ROOT && !isHomeTab(name) && (
        <ErrorBoundary>
          <MenuOrBackHeader title="" showMenuButton={parent.kind === 'drawer' || name === parent.bottom} />
        </ErrorBoundary>
      )}
      <FailureNotice onRetry={retry} offersLogout={name === 'Main'} />
    </Page>
  );
}

/** A failure while drawing the screen costs its own page only. */
export const guarded =
  <K extends RouteName>(Screen: ComponentType<ScreenProps<K>>, name: K, parent: Navigator) =>
  (props: ScreenProps<K>) => (
    <ErrorBoundary
      fallback={(retry) => (
        <FailedPage name={name} params={props.route.params} parent={parent} retry={retry} />
      )}
    >
      <Screen {...props} />
    </ErrorBoundary>
  );
