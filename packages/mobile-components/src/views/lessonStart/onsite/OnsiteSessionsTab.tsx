/*
 * Renders the sample sessions as one group per place: a heading line, then a row with the date,
 * the head count and the code of each session. The data comes straight from SESSIONS, so the
 * component takes no props and reads no state. The enrol bar follows the scroller instead of
 * sitting inside it, so it stays put while the list moves.
 */
import { StyleSheet, View } from 'react-native';
import { DIVIDER_COLOR } from '../../../components/design/colors';
import { ReadingScroller } from '../../../components/layout/ReadingScroller';
import { CodeIcon, DateIcon, EnrolBar, Fact, PeopleIcon, PlaceIcon } from './parts';
import { SESSIONS } from './samples';

export const OnsiteSessionsTab = () => (
  <>
    <ReadingScroller contentContainerStyle={styles.content}>
      {SESSIONS.map(({ place, sessions }) => (
        <View key={place}>
          <Fact Icon={PlaceIcon} text={place} textStyle={styles.place} />
          {sessions.map(({ date, people, code }) => (
            <View key={code} style={styles.row}>
              <Fact Icon={DateIcon} text={date} style={styles.wide} />
              <Fact Icon={PeopleIcon} text={String(people)} style={styles.narrow} />
              <Fact Icon={CodeIcon} text={code} style={styles.wide} />
            </View>
          ))}
        </View>
      ))}
    </ReadingScroller>
    <EnrolBar />
  </>
);

/**
 * A row splits its width 2 : 1.2 : 2, so the columns line up from one row to the next whatever
 * their text.
 */
const styles = StyleSheet.create({
  content: { padding: 16, gap: 16 },
  place: { fontSize: 15, fontWeight: 'bold' },
  row: { height: 36, flexDirection: 'row', borderBottomWidth: 1, borderBottomColor: DIVIDER_COLOR },
  wide: { flex: 2 },
  narrow: { flex: 1.2 },
});
