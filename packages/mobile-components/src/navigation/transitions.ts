import { largeScreen } from '@meridane/core/context/layout';
import { isMotionReduced } from '@meridane/platform/motion';
import { CardStyleInterpolators, type StackNavigationOptions } from '@react-navigation/stack';
import type { RouteName } from './routes';

const inTime = { animation: 'timing', config: { duration: 200 } } as const;

/** Every screen draws its own header. */
const plain: StackNavigationOptions = {
  headerShown: false,
  cardShadowEnabled: false,
  cardOverlayEnabled: false,
  // In a browser a page would grow with its content, and scroll as a whole in place of its own scroller.
  cardStyle: { flex: 1 },
  transitionSpec: { open: inTime, close: inTime },
};

const slideFromTheSide: StackNavigationOptions = { ...plain, animation: 'slide_from_right' };
const slideFromBelow: StackNavigationOptions = {
  ...plain,
  animation: 'slide_from_bottom',
  // Android's own sheet only fades in.
  cardStyleInterpolator: CardStyleInterpolators.forVerticalIOS,
};

/** A swipe back stays what it is, and lets the page fade under the finger. */
const unlessReduced = (slide: StackNavigationOptions): StackNavigationOptions =>
  isMotionReduced()
    ? { ...slide, cardStyleInterpolator: ({ current }) => ({ cardStyle: { opacity: current.progress } }) }
    : slide;
const fromTheSide = () => unlessReduced(slideFromTheSide);
const fromBelow = () => unlessReduced(slideFromBelow);

/** How pages of a lesson and of a chapter follow each other. */
export const buildTransitionConfig = (): StackNavigationOptions =>
  largeScreen() ? fromBelow() : fromTheSide();

/** The page under it stays where it is, and in view. */
const seeThrough: StackNavigationOptions = {
  ...plain,
  presentation: 'transparentModal',
  animation: 'fade',
  gestureEnabled: false,
};

const COMING_FROM_BELOW: readonly RouteName[] = ['LessonsForGroup', 'LessonList'];

/** Whether the page under it stays in view. */
export const isSeeThrough = (page: string | undefined): boolean => page === 'LessonStart';

/** How a page opens over the home page. */
export function buildTransitionConfigCustom(page: RouteName): StackNavigationOptions {
  if (isSeeThrough(page)) return seeThrough;
  return COMING_FROM_BELOW.includes(page) ? fromBelow() : fromTheSide();
}

const OVER_THE_TIMELINE: readonly RouteName[] = ['TipsEditOverlay', 'TipsEditInsert', 'TipsEditTimeline'];

/** How a page of the tips editor opens. A swipe there moves what is being edited, never the page. */
export const tipsEditorTransition = (page: RouteName): StackNavigationOptions => ({
  ...(OVER_THE_TIMELINE.includes(page) ? fromBelow() : fromTheSide()),
  gestureEnabled: false,
});

/** The old page fades away while the new one appears. */
export const crossFade: StackNavigationOptions = {
  ...plain,
  animation: 'fade',
  gestureEnabled: false,
  cardStyleInterpolator: ({ current, next }) => ({
    cardStyle: {
      opacity: next
        ? next.progress.interpolate({ inputRange: [0, 1], outputRange: [1, 0] })
        : current.progress,
    },
  }),
};
