/*
 * Stacks an avatar picture above its number of points, both centred. It reads nothing from the
 * store: avatar, points and colour come from the caller, and the three optional styles are applied
 * last so that they override the defaults.
 */
import type { Design } from '@meridane/core/design/records';
import type { AvatarRecord } from '@meridane/core/users/avatarRecords';
import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';
import { AvatarImage } from '../../../components/avatars/AvatarImage';
import { round } from '../../../components/avatars/round';
import { useTranslation } from '../../../components/i18n/useTranslation';
import { Text } from '../../../components/text/Text';

interface AvatarPointsLabelProps {
  readonly avatar: AvatarRecord;
  /**
   * Zero hides the text. The test is written as a comparison because `points &&` would leave a
   * bare 0 in the View, and React Native throws on a number outside a Text.
   */
  readonly points: number;
  /**
   * Only the main colour is needed, so a caller may pass a small object instead of a full design.
   */
  readonly design: Pick<Design, 'mainColor'>;
  readonly imageStyle?: StyleProp<ViewStyle>;
  readonly textStyle?: StyleProp<TextStyle>;
  readonly style?: StyleProp<ViewStyle>;
}

export function AvatarPointsLabel({
  avatar,
  points,
  design,
  imageStyle,
  textStyle,
  style,
}: AvatarPointsLabelProps) {
  const t = useTranslation();
  return (
    <View style={[styles.column, style]}>
      <AvatarImage avatar={avatar} style={[round(90), imageStyle]} />
      {points !== 0 && (
        <Text style={[styles.points, { color: design.mainColor }, textStyle]}>
          {`${points} ${t('global-user:pointShort', { count: points })}`}
        </Text>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  column: { alignItems: 'center', gap: 6 },
  points: { fontSize: 13, fontWeight: 'bold' },
});
