import { StyleSheet, View } from 'react-native';
import { BORDER_COLOR, MUTED_TEXT_COLOR, TEXT_COLOR } from '../../../components/design/colors';
import { useTranslation } from '../../../components/i18n/useTranslation';
import { ThinProgressBar } from '../../../components/progress/ThinProgressBar';
import { Text } from '../../../components/text/Text';

interface SubtrackHeaderProps {
  readonly name?: string;
  readonly nbAchieved: number;
  readonly nbTotal: number;
}

function Count({ nbAchieved, nbTotal }: SubtrackHeaderProps) {
  const t = useTranslation();
  return (
    <View style={styles.count}>
      <Text style={styles.grey}>
        <Text style={styles.achieved}>{nbAchieved}</Text> {t('global-user:track.on')} {nbTotal}
      </Text>
      <Text style={styles.grey}>{t('global-user:track.completedCapsule', { count: nbAchieved })}</Text>
    </View>
  );
}

/** Above the rows of one part of a track. */
export const SubtrackHeader = (props: SubtrackHeaderProps) => (
  <View style={styles.row}>
    <Text accessibilityRole="header" numberOfLines={2} style={[styles.left, styles.name]}>
      {props.name}
    </Text>
    <Count {...props} />
  </View>
);

/** Above its cards on large screens. */
export function SubtrackHeaderLarge({
  mainColor,
  ...props
}: SubtrackHeaderProps & { readonly mainColor: string }) {
  const { name, nbAchieved, nbTotal } = props;
  return (
    <View style={[styles.row, styles.largeRow]}>
      <View style={styles.left}>
        <Text accessibilityRole="header" numberOfLines={1} style={[styles.largeName, { color: mainColor }]}>
          {name}
        </Text>
        <ThinProgressBar
          label={name}
          progress={Math.ceil(Math.min((100 * nbAchieved) / nbTotal, 100)) || 0}
          barColor={mainColor}
          containerStyle={styles.bar}
        />
      </View>
      <Count {...props} />
    </View>
  );
}

const styles = StyleSheet.create({
  row: {
    height: 60,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    borderBottomWidth: 1,
    borderBottomColor: BORDER_COLOR,
  },
  largeRow: { height: 75, marginBottom: 16 },
  left: { flex: 1 },
  name: { fontSize: 15, fontWeight: 'bold', color: TEXT_COLOR },
  largeName: { fontSize: 18, fontWeight: 'bold' },
  bar: { width: 135, height: 8, marginTop: 8 },
  count: { alignItems: 'flex-end' },
  grey: { fontSize: 12, color: MUTED_TEXT_COLOR },
  achieved: { fontSize: 20, color: MUTED_TEXT_COLOR },
});
