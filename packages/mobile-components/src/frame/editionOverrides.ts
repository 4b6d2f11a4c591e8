import type { EditionOverrides } from '@meridane/core/config/records';
import { getCurrentState } from '@meridane/core/state/store';
import type { ComponentType, ReactNode } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import type { ContainerProps, ScreenProps } from '../navigation/screenProps';

interface AreaProps {
  readonly children: ReactNode;
}

interface AreaWrapperProps extends AreaProps {
  readonly style: StyleProp<ViewStyle>;
}

declare module '@meridane/core/config/records' {
  interface EditionOverrides {
    readonly Login?: ComponentType<ScreenProps<'Login'>>;
    readonly LoginExternal?: ComponentType<ScreenProps<'LoginExternal'>>;
    readonly CreateAccount?: ComponentType<ScreenProps<'CreateAccount'>>;
    readonly ChangePassword?: ComponentType<ScreenProps<'ChangePassword'>>;
    /** All that a logged-in user sees. */
    readonly MainContainer?: ComponentType<ContainerProps<'Main'>>;
    /** Gives what surrounds the side menu and its pages. */
    readonly getLoggedArea?: (wrapper?: ComponentType<AreaWrapperProps>) => ComponentType<AreaProps>;
    /** Lays out the pages and what lies over them; a plain view unless told. */
    readonly loggedAreaWrapper?: ComponentType<AreaWrapperProps>;
  }
}

/** What the edition that runs puts in the place of a part of the app, or nothing. */
export const getOverride = <K extends keyof EditionOverrides>(part: K): EditionOverrides[K] =>
  getCurrentState().appParams.parameters.overrides?.[part];
