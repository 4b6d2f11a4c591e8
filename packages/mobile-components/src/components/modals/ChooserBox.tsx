import { searchEqual } from '@meridane/core/recordTexts/search';
import { type ReactElement, useState } from 'react';
import {
  Animated,
  FlatList,
  KeyboardAvoidingView,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native';
import { OpacityTouchable } from '../buttons/OpacityTouchable';
import { useDesign } from '../design/useDesign';
import { SearchField } from '../fields/SearchField';
import { useTranslation } from '../i18n/useTranslation';
import { CloseIcon } from '../icons/CloseIcon';
import { Text } from '../text/Text';
import { ModalLayer } from './ModalLayer';
import { Overlay } from './Overlay';
import { useModalMoves } from './useModalMoves';

interface ChooserBoxProps<Entry, Choice> {
  readonly entries: readonly Entry[];
  readonly keyOf: (entry: Entry) => string;
  /** What the search looks through. */
  readonly nameOf: (entry: Entry) => string | undefined;
  readonly draw: (entry: Entry, index: number, choose: (choice: Choice) => void) => ReactElement;
  readonly maxWidth: number;
  /** With it the box has a head and a cross, and its rows reach from edge to edge. */
  readonly title?: string;
  readonly rowsStyle?: StyleProp<ViewStyle>;
  /** Called once the box has closed, as `onClose` is. */
  readonly onChoose?: (choice: Choice) => void;
  readonly onClose?: () => void;
}

/** More entries than this get a search field. */
const MAX_WITHOUT_SEARCH = 15;

/** A list in a box, to look through or to choose one entry from. */
export function ChooserBox<Entry, Choice>({
  entries,
  keyOf,
  nameOf,
  draw,
  maxWidth,
  title,
  rowsStyle,
  onChoose,
  onClose,
}: ChooserBoxProps<Entry, Choice>) {
  const t = useTranslation();
  const { mainColor } = useDesign();
  const [search, setSearch] = useState('');
  const { opacity, translateY, close } = useModalMoves({
    fade: { duration: 275 },
    slide: { duration: 225, from: 100 },
  });
  const dismiss = () => close(onClose);
  const choose = (choice: Choice) => close(() => onChoose?.(choice));
  const found = entries.filter((entry) => searchEqual(nameOf(entry), search));
  return (
    <ModalLayer label={title ?? t('global-user:chooseItemPlaceholder')} onBack={dismiss}>
      <Overlay opacity={opacity} onPress={dismiss} label={t('global-user:close')} />
      <KeyboardAvoidingView behavior="padding" style={[styles.place, !!title && styles.roomy]}>
        <Animated.View
          style={[
            styles.box,
            title ? styles.titled : styles.plain,
            { maxWidth, opacity, transform: [{ translateY }] },
          ]}
        >
          {!!title && (
            <View style={styles.head}>
              <Text accessibilityRole="header" numberOfLines={1} style={styles.title}>
                {title}
              </Text>
              <OpacityTouchable
                accessibilityLabel={t('global-user:close')}
                onPress={dismiss}
                style={styles.close}
              >
                <CloseIcon fill={mainColor} style={styles.cross} />
              </OpacityTouchable>
            </View>
          )}
          {entries.length > MAX_WITHOUT_SEARCH && (
            <SearchField
              value={search}
              onChange={setSearch}
              onReset={() => setSearch('')}
              style={title ? styles.titledSearch : styles.search}
            />
          )}
          <FlatList
            tabIndex={0}
            data={found}
            keyExtractor={keyOf}
            renderItem={({ item, index }) => draw(item, index, choose)}
            keyboardShouldPersistTaps="handled"
            style={[styles.list, !!title && styles.titledList]}
            contentContainerStyle={rowsStyle}
          />
        </Animated.View>
      </KeyboardAvoidingView>
    </ModalLayer>
  );
}

const styles = StyleSheet.create({
  place: { flex: 1, alignItems: 'center', justifyContent: 'center', pointerEvents: 'box-none' },
  roomy: { margin: 16 },
  box: { height: '95%', maxHeight: 500, borderRadius: 12, backgroundColor: 'white' },
  plain: { width: '95%', justifyContent: 'center', paddingHorizontal: 20, paddingVertical: 16 },
  titled: { width: '100%', paddingTop: 20, overflow: 'hidden' },
  head: { height: 40, paddingLeft: 22, paddingRight: 56 },
  title: { fontSize: 18, lineHeight: 26, fontWeight: 'bold', color: 'black' },
  close: { position: 'absolute', top: -9, right: 6, padding: 14 },
  cross: { width: 16, height: 16 },
  titledSearch: { width: 'auto', marginHorizontal: 16, marginBottom: 10 },
  titledList: { flexGrow: 1 },
  search: { marginBottom: 12 },
  list: { flexGrow: 0, flexShrink: 1, height: 400 },
});
