import { alpha } from '@meridane/core/design/colors';
import { getTipContent, getTipCoverImageUrl, getTipTitle } from '@meridane/core/tips/display';
import type { TipRecord } from '@meridane/core/tips/records';
import { LinearGradient } from 'expo-linear-gradient';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { RatioBox } from '../../../components/cards/RatioBox';
import { FADE_TO_WHITE, SECONDARY_TEXT_COLOR, TEXT_COLOR } from '../../../components/design/colors';
import { useTranslation } from '../../../components/i18n/useTranslation';
import { plainText } from '../../../components/markdown/tree';
import { ClampedText } from '../../../components/text/ClampedText';
import { Text } from '../../../components/text/Text';
import { NewsCoverImage } from '../../../components/tips/NewsCoverImage';
import type { FeedWidgetProps } from './WidgetCard';

interface NewsTipProps extends Pick<FeedWidgetProps, 'design'> {
  readonly tip: TipRecord;
}

/** An article is written in markdown, whose signs would stand in the excerpt. */
const excerptOf = (tip: TipRecord): string => plainText(getTipContent(tip) ?? '');

const Cover = ({ tip, design, style }: NewsTipProps & { readonly style?: StyleProp<ViewStyle> }) => (
  <RatioBox ratio={2} style={[styles.cover, { backgroundColor: alpha(design.mainColor, 0.15) }, style]}>
    <NewsCoverImage imageUrl={getTipCoverImageUrl(tip)} style={StyleSheet.absoluteFill} />
  </RatioBox>
);

/** The beginning of an information tip, below its cover. */
export const NewsTipContent = ({ tip, design }: NewsTipProps) => (
  <View style={styles.column}>
    <Cover tip={tip} design={design} />
    <Text style={styles.title}>{getTipTitle(tip)}</Text>
    <View style={styles.excerpt}>
      <Text style={styles.text}>{excerptOf(tip)}</Text>
      <LinearGradient colors={FADE_TO_WHITE} style={styles.fade} />
    </View>
  </View>
);

/** The same beside its cover. */
export function NewsTipContentLarge({ tip, design }: NewsTipProps) {
  const t = useTranslation();
  return (
    <View style={styles.row}>
      <Cover tip={tip} design={design} style={styles.largeCover} />
      <View style={[styles.column, styles.beside]}>
        <Text style={[styles.title, styles.largeTitle]}>{getTipTitle(tip)}</Text>
        <ClampedText numberOfLines={4} lineHeight={21} style={styles.largeText}>
          {excerptOf(tip)}
        </ClampedText>
        <Text style={[styles.seeAll, { color: design.mainColor }]}>{t('global-user:seeAll')}</Text>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  column: { gap: 8 },
  row: { flexDirection: 'row', alignItems: 'flex-start', gap: 24 },
  beside: { flex: 1 },
  cover: { borderRadius: 5, overflow: 'hidden' },
  largeCover: { width: 365 },
  title: { fontSize: 16, fontWeight: 'bold', color: TEXT_COLOR },
  largeTitle: { fontSize: 18 },
  excerpt: { minHeight: 32, maxHeight: 96, overflow: 'hidden' },
  // The fade lies over this room while the text is short, and over its last lines once it is cut.
  text: { paddingBottom: 16, fontSize: 13, lineHeight: 16, color: SECONDARY_TEXT_COLOR },
  largeText: { fontSize: 15, color: SECONDARY_TEXT_COLOR },
  fade: { position: 'absolute', left: 0, right: 0, bottom: 0, height: 25 },
  seeAll: { fontSize: 15, textDecorationLine: 'underline' },
});
