import type { Design } from '@meridane/core/design/records';
import { memo } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import defaultPicture from '../../assets/images/imagepardefault-lesson.jpg';
import { RatioBox } from '../../components/cards/RatioBox';
import { EMPTY_COLOR } from '../../components/design/colors';
import { ReadingScroller } from '../../components/layout/ReadingScroller';
import { useLowScreen } from '../../components/layout/useLowScreen';
import { MDRender } from '../../components/markdown/MDRender';
import { CachedImage } from '../../components/pictures/CachedImage';
import { TitleBand } from './NotionTitle';

interface StandardPageBodyProps {
  readonly design: Design;
  readonly isActive?: boolean;
  readonly title?: string | null;
  /** In markdown. */
  readonly content?: string | null;
  readonly imageUrl?: string | null;
  readonly thumbnailImageUrl?: string | null;
  readonly style?: StyleProp<ViewStyle>;
  readonly contentContainerStyle?: StyleProp<ViewStyle>;
}

/** A wide picture, a title and a text that scroll together. */
export const StandardPageBody = memo(function StandardPageBody({
  design,
  isActive,
  title,
  content,
  imageUrl,
  thumbnailImageUrl,
  style,
  contentContainerStyle,
}: StandardPageBodyProps) {
  const isLow = useLowScreen();
  return (
    <ReadingScroller style={[styles.page, style]} contentContainerStyle={contentContainerStyle}>
      {/* On a phone on its side, the title stays in view. */}
      <RatioBox ratio={isLow ? 5 : 2} style={styles.picture}>
        <CachedImage
          url={imageUrl}
          thumbnailUrl={thumbnailImageUrl}
          placeHolderImage={defaultPicture}
          style={StyleSheet.absoluteFill}
        />
      </RatioBox>
      {!!title && <TitleBand title={title} color={design.mainColor} />}
      <View style={styles.text}>
        <MDRender design={design} text={content} isActive={isActive} />
      </View>
    </ReadingScroller>
  );
});

const styles = StyleSheet.create({
  page: { flex: 1, width: '100%' },
  picture: { width: '100%', overflow: 'hidden', backgroundColor: EMPTY_COLOR },
  text: { padding: 15 },
});
