import type { Thunk } from '@meridane/core/state/store';
import * as navigationService from './navigationService';

export const goBack = (): Thunk => () => navigationService.goBack();
