import type { Design } from '@meridane/core/design/records';
import type { MaybePerson } from '@meridane/core/users/person';
import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';
import { useTranslation } from '../i18n/useTranslation';
import { Text } from '../text/Text';
import { UserProfilePicture } from './UserProfilePicture';

interface PointsBadgeProps {
  readonly points: number;
  readonly design: Pick<Design, 'mainColor'>;
  readonly profile?: MaybePerson;
  /** Puts a small picture of the profile before the points. */
  readonly showProfilePic?: boolean;
  readonly backgroundColor?: string;
  readonly textColor?: string;
  readonly style?: StyleProp<ViewStyle>;
  readonly textStyle?: StyleProp<TextStyle>;
}

/** A pill with a number of points. */
export function PointsBadge({
  points,
  design,
  profile,
  showProfilePic = false,
  backgroundColor = 'rgba(255,255,255,0.8)',
  textColor,
  style,
  textStyle,
}: PointsBadgeProps) {
  const t = useTranslation();
  return (
    <View style={[styles.pill, showProfilePic && styles.withPicture, { backgroundColor }, style]}>
      {showProfilePic && <UserProfilePicture profile={profile} size={24} />}
      <Text numberOfLines={1} style={[styles.points, { color: textColor ?? design.mainColor }, textStyle]}>
        {points} {t('global-user:pointShort', { count: points })}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  pill: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 6,
    paddingHorizontal: 10,
    paddingVertical: 3,
    borderRadius: 16,
    overflow: 'hidden',
  },
  withPicture: { paddingLeft: 3 },
  points: { fontSize: 14, fontWeight: 'bold' },
});
