/*
 * Turns a list of category badges into rows with a name on the left and a progress bar on the
 * right, under an optional heading. It reads no state: the caller chooses the categories, their
 * order and how many to pass. The heading and the bars share the design's main colour.
 */
import type { Design } from '@meridane/core/design/records';
import type { CategoryBadges } from '@meridane/core/users/badges';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { TEXT_COLOR } from '../../../components/design/colors';
import { ThinProgressBar } from '../../../components/progress/ThinProgressBar';
import { SectionTitle } from '../../../components/text/SectionTitle';
import { Text } from '../../../components/text/Text';

interface CategoryProgressListProps {
  readonly categoryBadges: readonly CategoryBadges[];
  readonly title?: string;
  /**
   * Only the main colour is required, so a caller can pass a whole design or just an object with
   * that one field.
   */
  readonly design: Pick<Design, 'mainColor'>;
  readonly containerStyle?: StyleProp<ViewStyle>;
}

/** A bar for each category, which a hundred badges fill; nothing without badges. */
export function CategoryProgressList({
  categoryBadges,
  title,
  design,
  containerStyle,
}: CategoryProgressListProps) {
  // The heading goes along with the rows, so an empty list leaves neither a lone title nor the
  // container's margins.
  if (categoryBadges.length === 0) return null;
  return (
    <View style={containerStyle}>
      {!!title && (
        <SectionTitle
          title={title}
          barColor={design.mainColor}
          titleStyle={styles.title}
          containerStyle={styles.above}
        />
      )}
      {categoryBadges.map(({ categoryId, category, progress }) => (
        <View key={categoryId} accessible style={styles.row}>
          <Text numberOfLines={1} style={styles.name}>
            {category.name}
          </Text>
          <ThinProgressBar
            label={category.name}
            progress={progress}
            barColor={design.mainColor}
            containerStyle={styles.bar}
          />
        </View>
      ))}
    </View>
  );
}

/**
 * Name and bar take half of the row each, which keeps the bars aligned whatever the length of the
 * names. A long name is cut to one line, while the bar's label still gets it in full.
 */
const styles = StyleSheet.create({
  above: { marginBottom: 8 },
  title: { fontSize: 18 },
  row: { height: 28, flexDirection: 'row', alignItems: 'center' },
  name: { width: '50%', paddingRight: 10, fontSize: 14, color: TEXT_COLOR },
  bar: { width: '50%', height: 12 },
});
