import { memo } from 'react';
import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';
import { FAINT_COLOR, SECONDARY_TEXT_COLOR, TEXT_COLOR } from '../design/colors';
import type { IconComponent } from '../icons/iconProps';
import { AccentBar } from './AccentBar';
import { Text } from './Text';

interface SectionTitleProps {
  readonly title?: string;
  /** Follows the title, in the bar's colour. */
  readonly titleEnd?: string;
  readonly subtitle?: string;
  readonly additionalText?: string;
  /** Stands before the additional text. */
  readonly IconAdditional?: IconComponent;
  readonly barColor?: string;
  readonly titleColor?: string;
  readonly subtitleColor?: string;
  readonly additionalTextColor?: string;
  readonly titleStyle?: StyleProp<TextStyle>;
  readonly subtitleStyle?: StyleProp<TextStyle>;
  readonly additionalTextStyle?: StyleProp<TextStyle>;
  readonly barStyle?: StyleProp<ViewStyle>;
  readonly containerStyle?: StyleProp<ViewStyle>;
  readonly additionalIconStyle?: StyleProp<ViewStyle>;
}

/** The title above a block of a page. */
export const SectionTitle = memo(function SectionTitle({
  title,
  titleEnd,
  subtitle,
  additionalText,
  IconAdditional,
  barColor,
  titleColor = TEXT_COLOR,
  subtitleColor = SECONDARY_TEXT_COLOR,
  additionalTextColor = FAINT_COLOR,
  titleStyle,
  subtitleStyle,
  additionalTextStyle,
  barStyle,
  containerStyle,
  additionalIconStyle,
}: SectionTitleProps) {
  return (
    <View style={[styles.row, containerStyle]}>
      <AccentBar
        barColor={barColor}
        barBaseStyle={subtitle ? styles.barOfTwo : styles.bar}
        barStyle={barStyle}
      />
      <View style={styles.texts}>
        <Text
          accessibilityRole="header"
          style={[subtitle ? styles.titleOfTwo : styles.title, { color: titleColor }, titleStyle]}
        >
          {title}
          {!!titleEnd && <Text style={{ color: barColor }}> {titleEnd}</Text>}
        </Text>
        {!!subtitle && (
          <Text style={[styles.subtitle, { color: subtitleColor }, subtitleStyle]}>{subtitle}</Text>
        )}
        {!!additionalText && (
          <View style={styles.additional}>
            {IconAdditional && <IconAdditional fill={barColor} style={[styles.icon, additionalIconStyle]} />}
            <Text style={[styles.additionalText, { color: additionalTextColor }, additionalTextStyle]}>
              {additionalText}
            </Text>
          </View>
        )}
      </View>
    </View>
  );
});

const styles = StyleSheet.create({
  row: { flexDirection: 'row' },
  bar: { height: 22 },
  barOfTwo: { height: 26 },
  texts: { flexShrink: 1 },
  title: { fontSize: 20, lineHeight: 22, fontWeight: 'bold' },
  titleOfTwo: { fontSize: 16, lineHeight: 19, fontWeight: 'bold' },
  subtitle: { fontSize: 16, lineHeight: 19 },
  additional: { flexDirection: 'row', alignItems: 'center', marginTop: 2 },
  icon: { width: 14, height: 14, marginRight: 4 },
  additionalText: { flexShrink: 1, fontSize: 12 },
});
