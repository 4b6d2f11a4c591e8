import { hideSearch } from '@meridane/core/filters/actions';
import { openMenu } from '../../navigation/actions';
import { useTranslation } from '../i18n/useTranslation';
import { useAppDispatch, useAppSelector } from '../state/hooks';
import { countInMenu } from './menuCounts';

/** What every button that opens the side menu says and does, and how much waits behind it. */
export function useMenuButton() {
  const t = useTranslation();
  const dispatch = useAppDispatch();
  const count = useAppSelector(countInMenu);
  const button = {
    accessibilityLabel: t('global-user:menu-bar.title') + (count > 0 ? `, ${count}` : ''),
    testID: 'menu.button',
    onPress: () => {
      dispatch(hideSearch());
      dispatch(openMenu());
    },
  };
  return { count, button };
}
