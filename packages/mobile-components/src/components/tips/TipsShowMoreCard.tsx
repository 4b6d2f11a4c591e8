import type { Design } from '@meridane/core/design/records';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { OpacityTouchable } from '../buttons/OpacityTouchable';
import { ELEVATION_STYLES } from '../elevation/elevation';
import { useTranslation } from '../i18n/useTranslation';
import { EyeIcon } from '../icons/icons';
import { Text } from '../text/Text';

interface TipsShowMoreCardProps {
  readonly design: Pick<Design, 'mainColorText'>;
  readonly remainingItems: number;
  readonly categoryName?: string;
  readonly onPress?: () => void;
  readonly style?: StyleProp<ViewStyle>;
}

/** Closes a row of tips with the number of those that it leaves out. */
export function TipsShowMoreCard({
  design: { mainColorText },
  remainingItems,
  categoryName,
  onPress,
  style,
}: TipsShowMoreCardProps) {
  const t = useTranslation();
  const color = { color: mainColorText };
  return (
    <OpacityTouchable onPress={onPress} style={[styles.card, style]}>
      <View style={styles.center}>
        <View style={[styles.ring, { borderColor: mainColorText }]}>
          <EyeIcon fill={mainColorText} style={styles.eye} />
        </View>
        <Text numberOfLines={2} style={[styles.text, styles.bold, color]}>
          {remainingItems} tips
        </Text>
        <Text style={[styles.text, color]}>{t('global-user:tips.showMore.additional')}</Text>
        {!!categoryName && (
          <>
            <Text style={[styles.text, color]}>{t('global-user:tips.showMore.onTheme')}</Text>
            <Text numberOfLines={1} style={[styles.text, styles.bold, color]}>
              {categoryName}
            </Text>
          </>
        )}
      </View>
      <View style={styles.bar}>
        <Text style={styles.showAll}>{t('global-user:showMore')}</Text>
      </View>
    </OpacityTouchable>
  );
}

const styles = StyleSheet.create({
  card: { borderRadius: 5, backgroundColor: '#6C7278', ...ELEVATION_STYLES.lvl1 },
  center: { flex: 1, alignItems: 'center', justifyContent: 'center', padding: 8 },
  ring: { marginBottom: 8, padding: 6, borderWidth: 4, borderRadius: 32 },
  eye: { width: 20, height: 20 },
  text: { fontSize: 14, textAlign: 'center' },
  bold: { fontWeight: 'bold' },
  bar: {
    height: 30,
    alignItems: 'center',
    justifyContent: 'center',
    borderBottomLeftRadius: 4,
    borderBottomRightRadius: 4,
    backgroundColor: 'white',
  },
  showAll: { fontWeight: 'bold', color: '#6C7278' },
});
