import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { LinkButton } from '../../../components/buttons/LinkButton';
import { TEXT_COLOR } from '../../../components/design/colors';
import { useTranslation } from '../../../components/i18n/useTranslation';
import { SectionTitle } from '../../../components/text/SectionTitle';

interface WidgetTitleProps {
  readonly title: string;
  readonly additionalText?: string;
  readonly barColor: string;
  /** Without it there is no link. */
  readonly onSeeAll?: () => void;
  readonly linkText?: string;
  readonly style?: StyleProp<ViewStyle>;
}

export function WidgetTitle({ onSeeAll, linkText, style, ...titles }: WidgetTitleProps) {
  const t = useTranslation();
  const text = linkText ?? t('global-user:seeAll');
  return (
    <View style={[styles.row, style]}>
      <SectionTitle {...titles} containerStyle={styles.title} />
      {onSeeAll && (
        <LinkButton
          text={text}
          textColor={TEXT_COLOR}
          accessibilityLabel={`${text}, ${titles.title}`}
          onPress={onSeeAll}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: 12,
    marginBottom: 12,
  },
  title: { flexShrink: 1 },
});
