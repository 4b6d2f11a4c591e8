import { useEffect } from 'react';
import { Animated, StyleSheet, View } from 'react-native';
import { useAnimationValue } from '../../../components/animation/instanceValues';
import { OpacityTouchable } from '../../../components/buttons/OpacityTouchable';
import { useDesign } from '../../../components/design/useDesign';
import { useTranslation } from '../../../components/i18n/useTranslation';
import { Text } from '../../../components/text/Text';

const TABS = ['ByGroup', 'ByCapsule'] as const;
export type RankingTab = (typeof TABS)[number];

interface SegmentsProps {
  readonly current: RankingTab;
  readonly onChoose: (tab: RankingTab) => void;
}

/** The tab bar: its filling slides to the chosen half. */
export function Segments({ current, onChoose }: SegmentsProps) {
  const t = useTranslation();
  const { mainColor, mainColorText } = useDesign();
  const position = useAnimationValue(0);
  useEffect(() => {
    Animated.timing(position, {
      toValue: TABS.indexOf(current),
      duration: 150,
      useNativeDriver: false,
    }).start();
  }, [position, current]);
  const left = position.interpolate({ inputRange: [0, 1], outputRange: ['0%', '50%'] });
  return (
    <View accessibilityRole="tablist" style={[styles.bar, { borderColor: mainColor }]}>
      <Animated.View style={[styles.filling, { left, backgroundColor: mainColor }]} />
      {TABS.map((tab) => (
        <OpacityTouchable
          key={tab}
          accessibilityRole="tab"
          aria-selected={tab === current}
          onPress={() => onChoose(tab)}
          style={styles.segment}
        >
          <Text
            numberOfLines={1}
            style={[styles.label, { color: tab === current ? mainColorText : mainColor }]}
          >
            {t(`global-user:ranking.${tab}`)}
          </Text>
        </OpacityTouchable>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  bar: {
    width: '100%',
    height: 40,
    flexDirection: 'row',
    borderWidth: 2,
    borderRadius: 20,
    overflow: 'hidden',
  },
  filling: { position: 'absolute', top: 0, bottom: 0, width: '50%' },
  segment: { flex: 1, paddingHorizontal: 8, alignItems: 'center', justifyContent: 'center' },
  label: { fontSize: 14, fontWeight: '600' },
});
