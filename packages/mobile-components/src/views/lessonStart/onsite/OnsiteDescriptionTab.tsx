/*
 * Shows the description tab of an onsite lesson as a scrolling column with an enrolment bar
 * beneath it. The title and the stars come from the lesson; place, date, facts and description
 * come from the TRAINING sample and are the same for every lesson. `Fact` draws each pairing of an
 * icon with a text.
 */
import { StyleSheet, View } from 'react-native';
import { MUTED_TEXT_COLOR, SECONDARY_TEXT_COLOR } from '../../../components/design/colors';
import { DurationIcon } from '../../../components/icons/icons';
import { ReadingScroller } from '../../../components/layout/ReadingScroller';
import { Text } from '../../../components/text/Text';
import { type LessonProps, LessonStars, LessonTitle } from '../card/LessonHeading';
import { CodeIcon, DateIcon, EnrolBar, Fact, PeopleIcon, PlaceIcon } from './parts';
import { TRAINING } from './samples';

/**
 * Built once at load, since TRAINING is a constant. Data that differs per lesson would have to be
 * put together inside the component.
 */
const FACTS = [
  { label: 'Durée', Icon: DurationIcon, text: `${TRAINING.hours} h` },
  { label: 'Inscrits', Icon: PeopleIcon, text: String(TRAINING.people) },
  { label: 'Identifiant', Icon: CodeIcon, text: TRAINING.code },
];

/**
 * `EnrolBar` stands outside the scroller, so it stays in view however long the text is. In the row
 * of facts the label is taken out as key and caption, and what remains is exactly the props of
 * `Fact`; labels must therefore differ.
 */
export const OnsiteDescriptionTab = ({ lesson }: LessonProps) => (
  <>
    <ReadingScroller contentContainerStyle={styles.content}>
      <LessonTitle lesson={lesson} />
      <View style={[styles.row, styles.apart]}>
        <Fact Icon={PlaceIcon} text={TRAINING.place} />
        <Fact Icon={DateIcon} text={TRAINING.date} />
      </View>
      <View style={styles.row}>
        {FACTS.map(({ label, ...fact }) => (
          <View key={label} style={styles.labelled}>
            <Text style={styles.label}>{label}</Text>
            <Fact {...fact} />
          </View>
        ))}
      </View>
      <LessonStars lesson={lesson} />
      <Text style={[styles.text, styles.underlined]}>Afficher les places disponibles</Text>
      <Text style={styles.text}>{TRAINING.text}</Text>
    </ReadingScroller>
    <EnrolBar />
  </>
);

const styles = StyleSheet.create({
  content: { padding: 16, gap: 16 },
  row: { flexDirection: 'row', justifyContent: 'center' },
  apart: { gap: 24 },
  labelled: { flex: 1, alignItems: 'center', gap: 4 },
  label: { fontSize: 11, color: MUTED_TEXT_COLOR },
  text: { fontSize: 14, lineHeight: 20, textAlign: 'center', color: SECONDARY_TEXT_COLOR },
  underlined: { textDecorationLine: 'underline' },
});
