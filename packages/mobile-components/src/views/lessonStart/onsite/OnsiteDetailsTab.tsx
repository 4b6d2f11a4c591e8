/*
 * Shows the details tab of an onsite lesson, filled entirely from the TRAINING sample and fixed
 * texts, which is why it takes no lesson. Rows of labelled items come first, then a divider, the
 * speakers and a row of buttons. The same sample item is repeated over the rows, so the numbers
 * mapped over serve as keys and nothing else.
 */
import Download from 'lucide-react-native/icons/download';
import Share from 'lucide-react-native/icons/share-2';
import { StyleSheet, View } from 'react-native';
import { ActionButton } from '../../../components/buttons/ActionButton';
import { TEXT_COLOR } from '../../../components/design/colors';
import { useDesign } from '../../../components/design/useDesign';
import { lineIcon } from '../../../components/icons/lineIcon';
import { ReadingScroller } from '../../../components/layout/ReadingScroller';
import { Text } from '../../../components/text/Text';
import { TRAINING } from './samples';

/**
 * The names of the fields match the props of `ActionButton`, which lets an entry be spread into
 * it. The icons are made here and not during a render, so their component types stay the same.
 * `text` is also the key and must be unique.
 */
const ACTIONS = [
  { text: 'Download', Icon: lineIcon(Download) },
  { text: 'Partager', Icon: lineIcon(Share) },
];

export function OnsiteDetailsTab() {
  const { mainColor } = useDesign();
  // One sample speaker fills both speaker rows.
  const { title, name, email } = TRAINING.speaker;
  return (
    <ReadingScroller contentContainerStyle={styles.content}>
      {[1, 2, 3].map((row) => (
        <View key={row} style={styles.row}>
          <Item label="Code formation" lines={[TRAINING.code]} />
          <Item label="Compatibilité" lines={['Ordinateur et tablette']} />
        </View>
      ))}
      <View style={styles.divider} />
      {[1, 2].map((speaker) => (
        <View key={speaker} style={styles.row}>
          <Item label={title} lines={[name, email]} />
        </View>
      ))}
      <View style={styles.row}>
        {ACTIONS.map((action) => (
          <ActionButton
            key={action.text}
            {...action}
            textColor={mainColor}
            textStyle={styles.action}
            btnStyle={styles.item}
          />
        ))}
      </View>
    </ReadingScroller>
  );
}

/**
 * A bold label in the main colour with its lines beneath. Each line is its own key, so one item
 * can't hold the same line twice. Label and lines are cut to a single row of text, which keeps
 * neighbouring items level.
 */
function Item({ label, lines }: { readonly label: string; readonly lines: readonly string[] }) {
  const { mainColor } = useDesign();
  return (
    <View style={styles.item}>
      <Text numberOfLines={1} style={[styles.line, styles.label, { color: mainColor }]}>
        {label}
      </Text>
      {lines.map((line) => (
        <Text key={line} numberOfLines={1} style={styles.line}>
          {line}
        </Text>
      ))}
    </View>
  );
}

/**
 * `item` serves both the labelled items and the buttons: `flex: 1` divides a row equally, so two
 * items get half each and a lone speaker the full width.
 */
const styles = StyleSheet.create({
  content: { padding: 16, gap: 18 },
  row: { flexDirection: 'row' },
  item: { flex: 1, paddingHorizontal: 0 },
  line: { fontSize: 13, lineHeight: 19, textAlign: 'center', color: TEXT_COLOR },
  label: { fontWeight: 'bold' },
  divider: { height: 1, backgroundColor: '#D9D9D9' },
  action: { fontSize: 13, fontWeight: 'bold', textTransform: 'uppercase' },
});
