import { SHOW_TIPS_VALIDATION_MODAL } from '../state/actionTypes';

export const showTipsValidationModal = () => ({ type: SHOW_TIPS_VALIDATION_MODAL, value: true }) as const;

export const hideTipsValidationModel = () => ({ type: SHOW_TIPS_VALIDATION_MODAL, value: false }) as const;
