import { addNotification, OWN_NOTICE } from '@meridane/core/context/notices';
import { t } from '@meridane/core/i18n/translate';
import type { Thunk } from '@meridane/core/state/store';
import { isChoiceLost } from '@meridane/platform/imagePicker';

/** Whoever was choosing a picture when the phone ended the app would wait for it. */
export const tellOfLostChoice = (): Thunk<Promise<void>> => async (dispatch) => {
  const isLost = await isChoiceLost().catch(() => false);
  if (isLost) dispatch(addNotification({ ...OWN_NOTICE, title: t('global-user:profile.picture.lost') }));
};
