import {
  createMaterialTopTabNavigator,
  type MaterialTopTabNavigationOptions,
} from '@react-navigation/material-top-tabs';
import type { ReactElement } from 'react';
import { useReducedMotion } from '../../components/animation/useReducedMotion';
import { CLIPPED } from '../../components/layout/clipped';
import { Unreachable } from '../../components/layout/Unreachable';
import { useHasFocus } from '../../components/state/useHasFocus';
import type { RouteParams } from '../../navigation/routes';
import { type EditorStep, INFORMATION_STEPS, VIDEO_STEPS } from './steps/steps';
import { TipsEditStepsHeader } from './steps/TipsEditStepsHeader';

const Tabs = createMaterialTopTabNavigator<RouteParams>();

const OPTIONS: MaterialTopTabNavigationOptions = {
  lazy: true,
  swipeEnabled: false,
  sceneStyle: { backgroundColor: 'white' },
};

/** The keyboard must not find the fields of a step that lies beside the one in view. */
const Step = ({ children }: { readonly children: ReactElement }) => (
  <Unreachable when={!useHasFocus()}>{children}</Unreachable>
);

interface Pages {
  /** One for each step. */
  readonly children: readonly ReactElement[];
}

const StepTabs = ({ steps, children }: Pages & { readonly steps: readonly EditorStep[] }) => (
  <Tabs.Navigator
    style={CLIPPED}
    screenOptions={{ ...OPTIONS, animationEnabled: !useReducedMotion() }}
    screenLayout={({ children: page }) => <Step>{page}</Step>}
    tabBar={({ state }) => <TipsEditStepsHeader steps={steps} stepName={state.routes[state.index].name} />}
  >
    {children}
  </Tabs.Navigator>
);

/** Film, question and content of a video tip. */
export const TipsEditSteps = ({ children }: Pages) => <StepTabs steps={VIDEO_STEPS}>{children}</StepTabs>;

/** Content and question of an information tip. */
export const InformationTipSteps = ({ children }: Pages) => (
  <StepTabs steps={INFORMATION_STEPS}>{children}</StepTabs>
);
