/*
 * Shows a long list of rows that can be pulled down to refresh. Pulling raises a counter and
 * switches the refreshing state on; nothing here switches it off by itself, so the button below
 * the list has to be pressed to end it. The line on top shows how many refreshes and row presses
 * have arrived.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { ActionButton } from '../buttons/ActionButton';
import { OpacityTouchable } from '../buttons/OpacityTouchable';
import { createNumberArray } from '../cards/grid';
import { DIVIDER_COLOR, PLAIN_BUTTON_COLOR } from '../design/colors';
import { LongList } from '../lists/LongList';
import { Text } from '../text/Text';
import type { Family } from './family';

const ROWS = createNumberArray(2000);
/**
 * Used twice, for the height that the list is told and for the height of the row itself. If they
 * differed, positions reckoned from the row height would drift further off with every row.
 */
const ROW_HEIGHT = 44;

function PulledList() {
  const [refreshes, setRefreshes] = useState(0);
  const [presses, setPresses] = useState(0);
  const [isRefreshing, setRefreshing] = useState(false);
  // The two setters are batched into one render. The new state goes back to the list through
  // isRefreshing, which stays true for as long as nobody presses the button. Row presses use the
  // updater form instead, so a row drawn some renders ago still adds to the current count.
  const refresh = () => {
    setRefreshes(refreshes + 1);
    setRefreshing(true);
  };
  return (
    <View style={styles.frame}>
      <Text>{`Refreshes: ${refreshes}, presses: ${presses}`}</Text>
      <LongList
        testID="gallery.longList"
        data={ROWS}
        keyExtractor={String}
        rowHeight={ROW_HEIGHT}
        topInset={10}
        header={<Text style={styles.header}>Pull me down</Text>}
        renderItem={({ item }) => (
          <OpacityTouchable onPress={() => setPresses((count) => count + 1)} style={styles.row}>
            <Text>{`Row ${item + 1}`}</Text>
          </OpacityTouchable>
        )}
        onRefresh={refresh}
        isRefreshing={isRefreshing}
        style={styles.list}
      />
      <ActionButton
        text="End the refresh"
        bgColor={PLAIN_BUTTON_COLOR}
        onPress={() => setRefreshing(false)}
      />
    </View>
  );
}

export const lists: Family = {
  title: 'Long lists',
  controls: () => ({ 'LongList, PullToRefresh': { '2,000 rows': <PulledList /> } }),
};

/**
 * React Native counts border and padding within the height, so a row of 44 keeps 44 - 24 - 1 = 19
 * for its text.
 */
const styles = StyleSheet.create({
  frame: { width: 280, height: 380, gap: 10 },
  list: { backgroundColor: 'white' },
  header: { padding: 12, fontWeight: 'bold' },
  row: { height: ROW_HEIGHT, padding: 12, borderTopWidth: 1, borderTopColor: DIVIDER_COLOR },
});
