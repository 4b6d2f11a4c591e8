import { getMainContentWidth } from '@meridane/core/context/layout';
import { getNotionContent, getNotionImage, getNotionName } from '@meridane/core/lessons/content/notion';
import { PixelRatio } from 'react-native';
import { useAppSelector } from '../../../components/state/hooks';
import type { PageProps } from '../pageProps';
import { StandardPageBody } from '../StandardPageBody';

/** The small version of a picture is enough for so few pixels. */
function hasFewPixels(contentWidth: number): boolean {
  const width = Math.min(contentWidth, 601);
  return (width * PixelRatio.get() || width) < 500;
}

export function StandardPage({
  notion,
  design,
  isActive,
}: Pick<PageProps, 'notion' | 'design' | 'isActive'>) {
  const isSmall = useAppSelector(({ appContextNatif }) =>
    hasFewPixels(getMainContentWidth(appContextNatif.windowDimensions)),
  );
  return (
    <StandardPageBody
      isActive={isActive}
      design={design}
      title={getNotionName(notion)}
      content={getNotionContent(notion)}
      imageUrl={getNotionImage(notion, isSmall ? 'mobile' : 'site')}
      thumbnailImageUrl={getNotionImage(notion, 'mobile')}
    />
  );
}
