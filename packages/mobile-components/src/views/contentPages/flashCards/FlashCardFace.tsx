import { memo } from '@meridane/core/common/memo';
import { getFlashCardBackImage, getFlashCardFrontImage } from '@meridane/core/lessons/content/pictures';
import type { FlashCard } from '@meridane/core/lessons/records';
import { ScrollView, StyleSheet, View } from 'react-native';
import { Pressable } from '../../../components/buttons/Pressable';
import { ElevatedCard } from '../../../components/cards/ElevatedCard';
import { RatioBox } from '../../../components/cards/RatioBox';
import { EMPTY_COLOR } from '../../../components/design/colors';
import { useTranslation } from '../../../components/i18n/useTranslation';
import { MDRender } from '../../../components/markdown/MDRender';
import type { MarkdownStyles } from '../../../components/markdown/styles';
import { CachedImage } from '../../../components/pictures/CachedImage';
import { Text } from '../../../components/text/Text';
import type { PageProps } from '../pageProps';

interface FlashCardFaceProps extends Pick<PageProps, 'design' | 'isActive'> {
  readonly card: FlashCard;
  readonly isBack: boolean;
  readonly onPress: () => void;
}

const SMALL = { fontSize: 14, lineHeight: 17, letterSpacing: -0.1 } as const;

/** Answers are longer than questions. */
const backStyle = memo(
  (color: string): Partial<MarkdownStyles> => ({
    heading1: { fontSize: 18, fontWeight: 'bold', lineHeight: 22 },
    strong: { ...SMALL, fontWeight: 'bold', color },
    listOrderedItemIcon: { ...SMALL, fontWeight: 'bold', color, minWidth: 25, marginTop: 5 },
    text: SMALL,
  }),
);

/** One side of a card. Screen readers turn it by its legend, which leaves them the links and sounds in its text. */
export function FlashCardFace({ card, isBack, design, isActive, onPress }: FlashCardFaceProps) {
  const t = useTranslation();
  const getImage = isBack ? getFlashCardBackImage : getFlashCardFrontImage;
  const image = getImage(card);
  return (
    <ElevatedCard elevation={5} style={styles.card}>
      <ScrollView contentContainerStyle={styles.grows}>
        <Pressable accessible={false} tabIndex={-1} onPress={onPress} style={styles.grows}>
          {!!image && (
            <RatioBox ratio={2}>
              <CachedImage url={image} thumbnailUrl={getImage(card, 'mobile')} style={styles.image} />
            </RatioBox>
          )}
          <View style={[styles.text, !image && styles.centred]}>
            <MDRender
              design={design}
              text={(isBack ? card.backContent : card.frontContent)?.text}
              isActive={isActive}
              renderStyle={isBack ? backStyle(design.mainColor) : undefined}
            />
          </View>
        </Pressable>
      </ScrollView>
      <Pressable accessibilityRole="button" onPress={onPress}>
        <Text style={[styles.legend, { color: design.mainColor }]}>
          {t(`global-user:lesson.chapter.flashCards.${isBack ? 'backLegend' : 'frontLegend'}`)}
        </Text>
      </Pressable>
    </ElevatedCard>
  );
}

const styles = StyleSheet.create({
  card: { flex: 1, padding: 0 },
  grows: { flexGrow: 1 },
  image: { flex: 1, borderTopLeftRadius: 5, borderTopRightRadius: 5, backgroundColor: EMPTY_COLOR },
  text: { flexGrow: 1, padding: 16 },
  centred: { justifyContent: 'center' },
  legend: { padding: 14, fontSize: 12, textAlign: 'center' },
});
