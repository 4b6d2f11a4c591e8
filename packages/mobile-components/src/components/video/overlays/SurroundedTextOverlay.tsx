import { standsOut } from '@meridane/core/design/mixing';
import { getOverlayLayoutValue } from '@meridane/core/tips/film/overlays';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { OpacityTouchable } from '../../buttons/OpacityTouchable';
import { TEXT_COLOR } from '../../design/colors';
import { Text } from '../../text/Text';
import { atBottom } from './overlayLayouts';
import { OverlayFrame, type OverlayProps, OverlayText } from './parts';

/** Each word on a white box of its own. While it is being typed, the text is a plain input. */
export function SurroundedTextOverlay(props: OverlayProps) {
  const { overlay, design, onEditTextChange } = props;
  const [shown, setShown] = useState<'input' | 'focusedInput' | 'words'>(
    onEditTextChange ? 'input' : 'words',
  );
  const text = getOverlayLayoutValue(overlay);
  // Many designs write in white on their second colour.
  const color = standsOut(design.secondaryColorText, 'white') ? design.secondaryColorText : TEXT_COLOR;
  const words = !!text && <Words text={text} color={color} />;
  const input = (
    <OverlayText
      of={props}
      color={design.secondaryColorText}
      placeholderColor="white"
      fontSize={19}
      lineHeight={23}
      autoFocus={shown === 'focusedInput'}
      // Without a word there would be nothing to press.
      onBlur={() => setShown(text ? 'words' : 'input')}
    />
  );
  const editable =
    shown === 'words' ? (
      <OpacityTouchable onPress={() => setShown('focusedInput')}>{words}</OpacityTouchable>
    ) : (
      input
    );
  return (
    <OverlayFrame of={props} style={atBottom}>
      {onEditTextChange ? editable : words}
    </OverlayFrame>
  );
}

/** Each with its place in the row, since two may be alike. */
const placed = (text: string, separator: RegExp) =>
  text.split(separator).map((piece, place) => ({ piece, place }));

const Words = ({ text, color }: { readonly text: string; readonly color: string }) => (
  <View accessible accessibilityRole="text" style={styles.lines}>
    {placed(text, /\r\n|\r|\n/).map(({ piece: line, place: row }) => (
      <View key={row} style={styles.line}>
        {placed(line.trim(), /[ \t]+/).map(({ piece: word, place }, _, { length }) => (
          <Text
            key={place}
            style={[styles.word, { color }, place === 0 && styles.first, place === length - 1 && styles.last]}
          >
            {word}
          </Text>
        ))}
      </View>
    ))}
  </View>
);

const styles = StyleSheet.create({
  lines: { gap: 1 },
  line: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center' },
  word: {
    minHeight: 27,
    marginVertical: 4,
    paddingVertical: 3,
    paddingHorizontal: 2,
    fontSize: 19,
    lineHeight: 21,
    fontWeight: 'bold',
    textAlign: 'center',
    backgroundColor: 'white',
  },
  first: { paddingLeft: 6 },
  last: { paddingRight: 6 },
});
