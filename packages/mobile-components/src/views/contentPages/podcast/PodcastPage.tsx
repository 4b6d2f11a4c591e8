import {
  getNotionAudioDuration,
  getNotionAudioUrl,
  getNotionImage,
  getNotionName,
} from '@meridane/core/lessons/content/notion';
import { StyleSheet, View } from 'react-native';
import type { PageProps } from '../pageProps';
import { PodcastPlayer } from './PodcastPlayer';

/** One long sound. The phone has one track player, so only the page in view holds it. */
export const PodcastPage = ({
  notion,
  design,
  isActive,
}: Pick<PageProps, 'notion' | 'design' | 'isActive'>) => (
  <View style={styles.page}>
    {isActive && (
      <PodcastPlayer
        design={design}
        title={getNotionName(notion)}
        audioUrl={getNotionAudioUrl(notion)}
        audioDuration={(getNotionAudioDuration(notion) ?? 0) / 1000}
        coverImageUrl={getNotionImage(notion, 'site')}
      />
    )}
  </View>
);

const styles = StyleSheet.create({ page: { flex: 1, width: '100%', padding: 16 } });
