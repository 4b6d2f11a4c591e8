/*
 * Lists groups as cards, of which the chosen one is coloured and carries a clear mark. The list
 * holds no choice of its own: it compares ids with the group it was given and reports presses to
 * its owner. Each card counts its members from the record and its contents from the store. Styles
 * for the list itself are passed through, while `itemStyle` goes to the cards.
 */
import { getNbrOfUserInGroup } from '@meridane/core/groups/members';
import type { UserGroupRecord } from '@meridane/core/groups/records';
import { getNbrOfWidgetInGroupFeed } from '@meridane/core/timeline/feed';
import { getTimelineActionsWithVirtuals } from '@meridane/core/timeline/selectors';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { OpacityTouchable } from '../buttons/OpacityTouchable';
import { SECONDARY_TEXT_COLOR } from '../design/colors';
import { ELEVATION_STYLES } from '../elevation/elevation';
import { LessonsIcon, PeopleIcon } from '../icons/icons';
import { LongList } from '../lists/LongList';
import { useAppSelector } from '../state/hooks';
import { Text } from '../text/Text';
import { ClearMark } from './ClearMark';
import type { GroupChoice } from './groupChoice';

/**
 * Null stands for no group, here as in the other choosers.
 */
type OnGroup = (group: UserGroupRecord | null) => void;

/**
 * The owner must hand the new choice back as `selectedGroup`, or the cards stay as they were.
 */
interface GroupChooserListProps extends GroupChoice {
  readonly selectedGroup?: UserGroupRecord | null;
  /** Gets nothing when the chosen group is pressed. */
  readonly onItemPress: OnGroup;
  readonly itemStyle?: StyleProp<ViewStyle>;
  readonly style?: StyleProp<ViewStyle>;
  readonly contentContainerStyle?: StyleProp<ViewStyle>;
}

/**
 * Selection is compared by `_id`, so a fresh copy of the same record still counts as chosen.
 * Handled taps persist, so with the keyboard open after a search, a press on a card still reaches
 * it instead of only closing the keyboard.
 */
export const GroupChooserList = ({
  groups,
  design,
  selectedGroup,
  onItemPress,
  itemStyle,
  ...list
}: GroupChooserListProps) => (
  <LongList
    {...list}
    data={groups}
    keyExtractor={({ _id }) => _id}
    bounces={false}
    overScrollMode="never"
    keyboardShouldPersistTaps="handled"
    initialNumToRender={10}
    maxToRenderPerBatch={5}
    renderItem={({ item }) => (
      <GroupChooserItem
        group={item}
        isSelected={item._id === selectedGroup?._id}
        onPress={onItemPress}
        design={design}
        style={itemStyle}
      />
    )}
  />
);

interface GroupChooserItemProps extends Pick<GroupChoice, 'design'> {
  readonly group: UserGroupRecord;
  readonly isSelected: boolean;
  readonly onPress: OnGroup;
  readonly style?: StyleProp<ViewStyle>;
}

/**
 * The whole card is one button; the clear mark is only drawn on it and has no press of its own.
 * Pressing the chosen card sends null, pressing another sends its group, so the callback never has
 * to compare the two.
 */
function GroupChooserItem({ group, isSelected, onPress, design, style }: GroupChooserItemProps) {
  const { mainColor, mainColorText } = design;
  // Reads the store per card, because the count depends on the timeline as well as on this group's
  // id.
  const entries = useAppSelector((state) =>
    getNbrOfWidgetInGroupFeed(getTimelineActionsWithVirtuals(state), group._id),
  );
  // For the icons and figures. The title differs when not chosen: it then takes the main colour,
  // which is the background of a chosen card.
  const color = isSelected ? mainColorText : SECONDARY_TEXT_COLOR;
  return (
    <OpacityTouchable
      accessibilityRole="radio"
      aria-checked={isSelected}
      onPress={() => onPress(isSelected ? null : group)}
      style={[styles.card, isSelected && { backgroundColor: mainColor }, style]}
    >
      <View style={styles.texts}>
        <Text numberOfLines={2} style={[styles.title, { color: isSelected ? mainColorText : mainColor }]}>
          {group.title}
        </Text>
        <View style={styles.figures}>
          <PeopleIcon fill={color} style={styles.icon} />
          <Text style={[styles.figure, { color }]}>{`${getNbrOfUserInGroup(group)} users`}</Text>
          <LessonsIcon fill={color} style={styles.icon} />
          <Text style={[styles.figure, { color }]}>{`${entries} contents`}</Text>
        </View>
      </View>
      {isSelected && <ClearMark design={design} />}
    </OpacityTouchable>
  );
}

/**
 * `texts` takes the width that is left, so the clear mark sits at the right edge and a long title
 * wraps within two lines.
 */
const styles = StyleSheet.create({
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    marginVertical: 6,
    padding: 14,
    borderRadius: 4,
    backgroundColor: 'white',
    ...ELEVATION_STYLES.lvl3,
  },
  texts: { flex: 1, gap: 6 },
  title: { fontSize: 15, fontWeight: 'bold' },
  figures: { flexDirection: 'row', alignItems: 'center', gap: 5 },
  icon: { width: 14, height: 14 },
  figure: { marginRight: 12, fontSize: 12 },
});
