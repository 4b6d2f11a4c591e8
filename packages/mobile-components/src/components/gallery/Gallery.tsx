/*
 * Draws the gallery page: a header of links and, under it, a section for the chosen family or for
 * the whole table of families. The choice is read from the browser's address on every render, so
 * no state is kept here and following a link is what changes the view. Data runs downward: a
 * family's `controls` function receives the current design and returns controls by name, each
 * control holds its states by name, and those names end up as headings and captions on the cards.
 */
import { getPhone } from '@meridane/platform/device';
import { StyleSheet, View } from 'react-native';
import { colors, MUTED_TEXT_COLOR, TEXT_COLOR } from '../design/colors';
import { LAYERS } from '../design/layers';
import { useDesign } from '../design/useDesign';
import { ELEVATION_STYLES } from '../elevation/elevation';
import { ReadingScroller } from '../layout/ReadingScroller';
import { Text } from '../text/Text';
import { families } from './families';
import type { Family, States } from './family';
import { Link } from './Link';

/**
 * The keys are compared with what `getPhone()` returns and are also written into the `?phone=`
 * address, so they must keep that spelling; the values are just labels. An address made of a query
 * alone keeps the path, so switching the phone stays on the same family.
 */
const PHONES = { android: 'Android', ios: 'iOS' } as const;

/** Every shared control in its states. The first part of the address may name one family. */
export default function Gallery() {
  // biome-ignore lint/style/noRestrictedGlobals: the gallery is only in the browser's bundle
  const [, , name = ''] = location.pathname.split('/');
  // `/gallery/tips` splits into an empty part, 'gallery' and 'tips', so the name is 'tips'. Plain
  // `/gallery` has no third part and finds no family; then, as for a mistyped 'tip', the whole
  // table is shown and All is the marked link.
  const chosen = families[name];
  const shown = chosen ? [chosen] : Object.values(families);
  return (
    <View role="main" style={styles.page}>
      <View style={styles.header}>
        <View style={styles.top}>
          <Text accessibilityRole="header" style={styles.title}>
            Controls
          </Text>
          <View style={styles.links}>
            {Object.entries(PHONES).map(([phone, label]) => (
              <Link key={phone} to={`?phone=${phone}`} isHere={phone === getPhone()}>
                {label}
              </Link>
            ))}
          </View>
        </View>
        <View style={styles.links}>
          <Link to="/gallery" isHere={!chosen}>
            All
          </Link>
          {Object.entries(families).map(([path, { title }]) => (
            <Link key={path} to={`/gallery/${path}`} isHere={path === name}>
              {title}
            </Link>
          ))}
        </View>
      </View>
      <ReadingScroller contentContainerStyle={styles.content}>
        {shown.map((family) => (
          <FamilySection key={family.title} {...family} />
        ))}
      </ReadingScroller>
    </View>
  );
}

/**
 * `controls` runs as a plain function inside this render, so a sample that needs hooks has to be a
 * component of its own. The elements are rebuilt on each render, but the names serve as keys, so
 * samples keep their state while their names stay the same.
 */
function FamilySection({ title, ground, controls }: Family) {
  const design = useDesign();
  return (
    <View style={styles.family}>
      <Text accessibilityRole="header" style={styles.familyTitle}>
        {title}
      </Text>
      <View style={styles.cards}>
        {Object.entries(controls(design)).map(([name, states]) => (
          <ControlCard key={name} name={name} states={states} ground={ground} />
        ))}
      </View>
    </View>
  );
}

interface ControlCardProps extends Pick<Family, 'ground'> {
  readonly name: string;
  readonly states: States;
}

/**
 * Without a `ground` the second style entry is `false`, which React Native ignores, so the grey of
 * `styles.control` stays. With a ground of 'white' the later entry wins over the grey.
 */
const ControlCard = ({ name, states, ground }: ControlCardProps) => (
  <View style={styles.card}>
    <Text style={styles.name}>{name}</Text>
    <View style={styles.states}>
      {Object.entries(states).map(([state, control]) => (
        <View key={state} style={styles.state}>
          <View style={[styles.control, !!ground && { backgroundColor: ground }]}>{control}</View>
          <Text style={styles.caption}>{state}</Text>
        </View>
      ))}
    </View>
  </View>
);

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: '#f4f6f8' },
  header: {
    gap: 12,
    paddingHorizontal: 20,
    paddingVertical: 14,
    backgroundColor: 'white',
    zIndex: LAYERS.raised,
    ...ELEVATION_STYLES.lvl2,
  },
  top: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  title: { fontSize: 22, fontWeight: '700', color: TEXT_COLOR },
  links: { flexDirection: 'row', flexWrap: 'wrap', gap: 6 },
  content: { width: '100%', maxWidth: 1240, alignSelf: 'center', padding: 16, gap: 32 },
  family: { gap: 14 },
  familyTitle: { fontSize: 18, fontWeight: '700', color: TEXT_COLOR, marginTop: 6 },
  cards: { flexDirection: 'row', flexWrap: 'wrap', gap: 14 },
  card: {
    flexGrow: 1,
    maxWidth: '100%',
    padding: 16,
    gap: 12,
    borderRadius: 10,
    backgroundColor: 'white',
    ...ELEVATION_STYLES.lvl1,
  },
  name: { fontFamily: 'monospace', fontSize: 14, fontWeight: '700', color: colors.darkText },
  states: { flexDirection: 'row', flexWrap: 'wrap', gap: 12, flexGrow: 1 },
  state: { gap: 6, maxWidth: '100%' },
  /** Grey, so that white controls and shadows show. */
  control: {
    flexGrow: 1,
    minHeight: 72,
    padding: 14,
    borderRadius: 8,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: '#f1f4f6',
  },
  caption: { fontSize: 12, color: MUTED_TEXT_COLOR, textAlign: 'center' },
});
