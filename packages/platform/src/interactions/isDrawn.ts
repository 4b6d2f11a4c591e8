import { AppState } from 'react-native';

/** Whether frames come at all: in the background there are none. */
export const isDrawn = (): boolean => AppState.currentState === 'active';
