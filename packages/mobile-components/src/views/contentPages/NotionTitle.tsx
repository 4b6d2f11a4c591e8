import { getNotionName } from '@meridane/core/lessons/content/notion';
import { StyleSheet, View } from 'react-native';
import { PAGE_COLOR } from '../../components/design/colors';
import { Text } from '../../components/text/Text';
import type { PageProps } from './pageProps';

export const TitleBand = ({ title, color }: { readonly title: string | null; readonly color: string }) => (
  <View style={styles.band}>
    {!!title && (
      <Text accessibilityRole="header" style={[styles.title, { color }]}>
        {title}
      </Text>
    )}
  </View>
);

/** The name of a page, above its content. */
export const NotionTitle = ({ notion, design }: Pick<PageProps, 'notion' | 'design'>) => (
  <TitleBand title={getNotionName(notion)} color={design.mainColor} />
);

const styles = StyleSheet.create({
  band: { width: '100%', paddingHorizontal: 15, paddingVertical: 20, backgroundColor: PAGE_COLOR },
  title: { fontSize: 18, fontWeight: 'bold', letterSpacing: -0.2, textTransform: 'uppercase' },
});
