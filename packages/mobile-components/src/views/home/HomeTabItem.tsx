import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { OpacityTouchable } from '../../components/buttons/OpacityTouchable';
import { NEWS_COLOR } from '../../components/design/colors';
import { useTranslation } from '../../components/i18n/useTranslation';
import type { IconComponent } from '../../components/icons/iconProps';
import { Text } from '../../components/text/Text';
import type { HomeTab } from './homeTabs';

interface HomeTabItemProps {
  readonly routeName: HomeTab;
  readonly Icon: IconComponent;
  readonly mainColor: string;
  readonly isActive: boolean;
  /** For the header of a desktop. */
  readonly isLarge?: boolean;
  readonly showSeparator?: boolean;
  /** Something new waits there. */
  readonly showPastille?: boolean;
  readonly onPress: (routeName: HomeTab) => void;
  readonly style?: StyleProp<ViewStyle>;
}

const GREY = '#CACFD0';

/** The tabs of a phone share its width equally, and cut what is longer: that takes two lines. */
const LONGEST_LINE = 14;
const inLines = (label: string) => (label.length > LONGEST_LINE ? label.replace(' ', '\n') : label);

export function HomeTabItem({
  routeName,
  Icon,
  mainColor,
  isActive,
  isLarge = false,
  showSeparator = false,
  showPastille = false,
  onPress,
  style,
}: HomeTabItemProps) {
  const t = useTranslation();
  const color = isActive ? mainColor : GREY;
  const label = t(`global-user:home.navigationTabs.${routeName}`);
  return (
    <>
      <OpacityTouchable
        accessibilityRole="tab"
        accessibilityLabel={showPastille ? `${label}, ${t('global-user:home.hasNews')}` : label}
        aria-selected={isActive}
        onPress={() => onPress(routeName)}
        style={[isLarge ? styles.largeTab : styles.tab, style]}
      >
        <View style={[styles.content, { gap: isLarge ? 6 : 4 }]}>
          <Icon fill={color} style={isLarge ? styles.largeIcon : styles.icon} />
          <Text numberOfLines={2} style={[styles.label, isLarge && styles.largeLabel, { color }]}>
            {isLarge ? label : inLines(label)}
          </Text>
          {showPastille && <View style={styles.pastille} />}
        </View>
        {isActive && <View style={[styles.bar, { backgroundColor: mainColor }]} />}
      </OpacityTouchable>
      {showSeparator && <View style={styles.separator} />}
    </>
  );
}

const styles = StyleSheet.create({
  tab: { flex: 1, height: 40, paddingHorizontal: 2, alignItems: 'center', justifyContent: 'center' },
  largeTab: {
    height: 50,
    paddingHorizontal: 20,
    flexShrink: 1,
    alignItems: 'center',
    justifyContent: 'center',
  },
  content: { maxWidth: '100%', flexDirection: 'row', alignItems: 'center' },
  icon: { width: 14, height: 14 },
  largeIcon: { width: 20, height: 20 },
  label: { flexShrink: 1, fontSize: 12, fontWeight: 'bold' },
  largeLabel: { fontSize: 15 },
  pastille: {
    position: 'absolute',
    top: -4,
    right: -12,
    width: 9,
    height: 9,
    borderRadius: 4.5,
    backgroundColor: NEWS_COLOR,
  },
  bar: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 0,
    height: 3,
    borderTopLeftRadius: 3,
    borderTopRightRadius: 3,
  },
  separator: { width: 1, height: 15, backgroundColor: GREY },
});
