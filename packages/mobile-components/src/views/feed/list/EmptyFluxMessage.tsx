import type { UserGroupRecord } from '@meridane/core/groups/records';
import { StyleSheet, View } from 'react-native';
import Svg, { Circle, G, Path, Rect } from 'react-native-svg';
import { ElevatedCard } from '../../../components/cards/ElevatedCard';
import { SECONDARY_TEXT_COLOR, TEXT_COLOR } from '../../../components/design/colors';
import { useDesign } from '../../../components/design/useDesign';
import { useTranslation } from '../../../components/i18n/useTranslation';
import { Text } from '../../../components/text/Text';

interface EmptyFluxMessageProps {
  readonly currentGroup?: UserGroupRecord;
  readonly postInCommunityAllowed: boolean;
}

export function EmptyFluxMessage({ currentGroup, postInCommunityAllowed }: EmptyFluxMessageProps) {
  const t = useTranslation();
  const message = currentGroup ? 'emptyFluxMessageInGroup' : 'emptyFluxMessage';
  return (
    <View style={styles.column}>
      <Text accessibilityRole="header" style={styles.title}>
        {t(`global-user:timelineWidgets.${message}.title`, { groupName: currentGroup?.title ?? '' })}
      </Text>
      {postInCommunityAllowed && (
        <Text style={styles.description}>{t(`global-user:timelineWidgets.${message}.description`)}</Text>
      )}
      <ElevatedCard elevation={3} style={styles.card}>
        <NoDataPicture />
      </ElevatedCard>
    </View>
  );
}

/** Cards that nobody has filled in yet. */
function NoDataPicture() {
  const { mainColor } = useDesign();
  return (
    <Svg width={200} height={172} viewBox="0 0 200 172">
      <Circle cx={100} cy={86} r={80} fill={mainColor} opacity={0.08} />
      {[1, 0.6, 0.3].map((opacity, row) => (
        <G key={opacity} opacity={opacity} transform={`translate(${row % 2 ? 42 : 22} ${20 + 46 * row})`}>
          <Rect width={136} height={38} rx={8} fill="white" stroke={mainColor} strokeWidth={2} />
          <Circle cx={21} cy={19} r={10} fill={mainColor} opacity={0.55} />
          <Path
            d="M42 14h76M42 25h46"
            stroke={mainColor}
            strokeWidth={5}
            strokeLinecap="round"
            opacity={0.25}
          />
        </G>
      ))}
    </Svg>
  );
}

const styles = StyleSheet.create({
  column: {
    marginTop: 150,
    alignItems: 'center',
    alignSelf: 'center',
    maxWidth: 460,
    paddingHorizontal: 30,
    gap: 10,
  },
  title: { marginTop: 10, fontSize: 18, fontWeight: 'bold', textAlign: 'center', color: TEXT_COLOR },
  description: { fontSize: 14, lineHeight: 20, textAlign: 'center', color: SECONDARY_TEXT_COLOR },
  card: { width: 'auto', marginTop: 14 },
});
