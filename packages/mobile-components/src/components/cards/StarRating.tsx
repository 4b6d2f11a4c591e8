/*
 * Shows a rating as a row of stars, or lets the user choose one. With `disabled` the row is a
 * picture with one label, drawn by `StarRow`, or star by star if `starStyle` is given. Otherwise
 * each star is a radio button that reports its position; the component keeps no rating itself, so
 * the stars change only when a new `rating` comes in.
 */
import { memo } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Pressable } from '../buttons/Pressable';
import { INACTIVE_COLOR } from '../design/colors';
import { StarIcon, StarRow } from '../icons/StarIcon';
import { createNumberArray } from './grid';

interface StarRatingProps {
  readonly rating?: number | null;
  readonly nbrOfStars?: number;
  readonly starSize?: number;
  readonly fullStarColor?: string;
  readonly emptyStarColor?: string;
  /** Only shows the rating. */
  readonly disabled?: boolean;
  /**
   * Goes to the icon itself when disabled, else to the pressable around it.
   */
  readonly starStyle?: StyleProp<ViewStyle>;
  readonly style?: StyleProp<ViewStyle>;
  /** Gets the star's position, from 1. */
  readonly onPress?: (position: number) => void;
}

/** A rating in whole stars, and the field to give one. */
export const StarRating = memo(function StarRating({
  rating,
  nbrOfStars = 5,
  starSize = 40,
  fullStarColor,
  emptyStarColor = INACTIVE_COLOR,
  disabled = false,
  starStyle,
  style,
  onPress,
}: StarRatingProps) {
  // 3.5 fills four stars and 3.4 three; null, undefined and NaN fill none.
  const nbrOfFullStars = Math.round(rating || 0);
  const size = { width: starSize, height: starSize };
  const spoken = (position: number) => `${position}/${nbrOfStars}`;

  // Positions count from 1 while the index counts from 0, so that index 2 reports 3. Only the star
  // at the rounded rating is checked, though those before it are filled as well; with a rating of
  // 0 none is.
  const drawStar = (index: number) => {
    const position = index + 1;
    const star = (
      <StarIcon
        key={position}
        fill={position <= nbrOfFullStars ? fullStarColor : emptyStarColor}
        style={disabled ? [size, starStyle] : size}
      />
    );
    if (disabled) return star;
    return (
      <Pressable
        key={position}
        accessibilityRole="radio"
        aria-checked={position === nbrOfFullStars}
        accessibilityLabel={spoken(position)}
        onPress={() => onPress?.(position)}
        style={[size, starStyle]}
      >
        {star}
      </Pressable>
    );
  };
  // A rating of zero gets neither label nor image role, so that "0/5" is not read out for
  // something unrated.
  const label = disabled && nbrOfFullStars > 0 ? spoken(nbrOfFullStars) : undefined;
  return (
    <View
      accessibilityRole={disabled ? (label ? 'image' : undefined) : 'radiogroup'}
      accessibilityLabel={label}
      style={[styles.row, style]}
    >
      {/* Lists are full of ratings that nobody can press: one drawing does for all their stars. */}
      {disabled && !starStyle ? (
        <StarRow
          count={nbrOfStars}
          full={nbrOfFullStars}
          size={starSize}
          fullColor={fullStarColor}
          emptyColor={emptyStarColor}
        />
      ) : (
        createNumberArray(nbrOfStars).map(drawStar)
      )}
    </View>
  );
});

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center' },
});
