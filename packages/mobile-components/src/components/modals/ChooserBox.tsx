import { type ReactElement, useState } from 'react';
import { Animated, FlatList, KeyboardAvoidingView, StyleSheet } from 'react-native';
import { SearchField } from '../fields/SearchField';
import { useTranslation } from '../i18n/useTranslation';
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
  /** Called once the box has closed, as `onClose` is. */
  readonly onChoose?: (choice: Choice) => void;
  readonly onClose?: () => void;
}

/** More entries than this get a search field. */
const MAX_WITHOUT_SEARCH = 15;

/** A list in a box, from which one entry is chosen. */
export function ChooserBox<Entry, Choice>({
  entries,
  keyOf,
  nameOf,
  draw,
  maxWidth,
  onChoose,
  onClose,
}: ChooserBoxProps<Entry, Choice>) {
  const t = useTranslation();
  const [search, setSearch] = useState('');
  const { opacity, translateY, close } = useModalMoves({
    fade: { duration: 275 },
    slide: { duration: 225, from: 100 },
  });
  const dismiss = () => close(onClose);
  const choose = (choice: Choice) => close(() => onChoose?.(choice));
  const wanted = search.toLowerCase();
  const found = wanted ? entries.filter((entry) => nameOf(entry)?.toLowerCase().includes(wanted)) : entries;
  return (
    <ModalLayer label={t('global-user:chooseItemPlaceholder')} onBack={dismiss}>
      <Overlay opacity={opacity} onPress={dismiss} label={t('global-user:close')} />
      <KeyboardAvoidingView behavior="padding" style={styles.place}>
        <Animated.View style={[styles.box, { maxWidth, opacity, transform: [{ translateY }] }]}>
          {entries.length > MAX_WITHOUT_SEARCH && (
            <SearchField
              value={search}
              onChange={setSearch}
              onReset={() => setSearch('')}
              style={styles.search}
            />
          )}
          <FlatList
            data={found}
            keyExtractor={keyOf}
            renderItem={({ item, index }) => draw(item, index, choose)}
            keyboardShouldPersistTaps="handled"
            style={styles.list}
          />
        </Animated.View>
      </KeyboardAvoidingView>
    </ModalLayer>
  );
}

const styles = StyleSheet.create({
  place: { flex: 1, alignItems: 'center', justifyContent: 'center', pointerEvents: 'box-none' },
  box: {
    width: '95%',
    height: '95%',
    maxHeight: 500,
    justifyContent: 'center',
    paddingHorizontal: 20,
    paddingVertical: 16,
    borderRadius: 12,
    backgroundColor: 'white',
  },
  search: { marginBottom: 12 },
  list: { flexGrow: 0, flexShrink: 1, height: 400 },
});
