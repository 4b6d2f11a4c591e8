/*
 * Hands the state of the tips to UnlessFailed, along with fetchTips as the request that belongs to
 * it, and gives it the message for an empty list as content.
 */
import { getMissingTipsStatus } from '@meridane/core/tips/selectors';
import { fetchTips } from '@meridane/core/tips/thunks';
import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { SECONDARY_TEXT_COLOR } from '../../../components/design/colors';
import { UnlessFailed } from '../../../components/errors/UnlessFailed';
import { useTranslation } from '../../../components/i18n/useTranslation';
import { useAppSelector } from '../../../components/state/hooks';
import { Text } from '../../../components/text/Text';

/** Stands where there is no tip to show, and tells when that is not known yet. */
export function MissingTips({ children }: { readonly children?: ReactNode }) {
  const t = useTranslation();
  // Children replace the default sentence. Only null and undefined bring it back, so a child that
  // is false would leave the place blank.
  return (
    <UnlessFailed status={useAppSelector(getMissingTipsStatus)} request={fetchTips}>
      {children ?? <Text style={styles.none}>{t('global-user:tips.none')}</Text>}
    </UnlessFailed>
  );
}

const styles = StyleSheet.create({
  none: {
    marginTop: 40,
    paddingHorizontal: 16,
    fontSize: 16,
    textAlign: 'center',
    color: SECONDARY_TEXT_COLOR,
  },
});
