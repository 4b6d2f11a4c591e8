/*
 * Shows when a synchronisation was last needed and last succeeded, and to debug users also the
 * last error. The values come from functions of the core, not from selectors, so a change in them
 * redraws nothing. They are therefore copied into local state, at the first render and again at
 * each focus.
 */
import {
  getLastNeedSyncDate,
  getLastSuccessSyncDate,
  getLastSyncError,
} from '@meridane/core/sync/synchronisation';
import { isDebugUser } from '@meridane/core/users/standing';
import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { MUTED_TEXT_COLOR } from '../../../components/design/colors';
import { useTranslation } from '../../../components/i18n/useTranslation';
import { useAppSelector } from '../../../components/state/hooks';
import { Text } from '../../../components/text/Text';
import { errorText } from './errorText';

/**
 * Gives a new object at each call, so setting it as state leads to a new render even where the
 * times are the same.
 */
const read = () => ({
  tried: getLastNeedSyncDate(),
  succeeded: getLastSuccessSyncDate(),
  error: getLastSyncError(),
});

/** The store doesn't hold these times: they are read whenever the page comes into view. */
export function LastSynchronisation() {
  const t = useTranslation();
  const isDebug = useAppSelector(({ userProfile }) => isDebugUser(userProfile));
  const [{ tried, succeeded, error }, setLast] = useState(read);
  // The callback must stay the same between renders. A new one would run the effect again, which
  // sets a new object, which renders again, without end. The empty list is right because `read`
  // and `setLast` never change.
  useFocusEffect(useCallback(() => setLast(read()), []));
  return (
    <View style={styles.lines}>
      <Text style={styles.line}>{`${t('global-user:parameters.lastSyncDate')} ${tried}`}</Text>
      <Text style={styles.line}>{`${t('global-user:parameters.lastSuccessSyncDate')} ${succeeded}`}</Text>
      {isDebug && !!error && (
        <Text numberOfLines={6} style={styles.line}>
          {errorText(error)}
        </Text>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  lines: { width: '100%', maxWidth: 600, gap: 4 },
  line: { fontSize: 12, color: MUTED_TEXT_COLOR, textAlign: 'center' },
});
