/*
 * Fills the screen while a live lesson is paused: the lesson's title, a pause icon and a card with
 * two translated texts, one below the other on the design's main colour. It keeps no state and
 * offers nothing to press, so leaving it is up to whoever renders it.
 */
import { StyleSheet, View } from 'react-native';
import { SECONDARY_TEXT_COLOR } from '../../../components/design/colors';
import { useDesign } from '../../../components/design/useDesign';
import { useTranslation } from '../../../components/i18n/useTranslation';
import { Text } from '../../../components/text/Text';
import { PauseIcon } from '../icons';
import type { LiveScreenProps } from '../room/liveSession';

export function LivePauseScreen({ lesson }: LiveScreenProps) {
  const t = useTranslation();
  const { mainColor, mainColorText } = useDesign();
  return (
    <View style={[styles.screen, { backgroundColor: mainColor }]}>
      <View style={styles.band}>
        <Text style={[styles.title, { color: mainColorText }]}>{lesson.title}</Text>
      </View>
      <View style={styles.band}>
        <PauseIcon fill2={mainColor} style={styles.icon} />
      </View>
      <View style={styles.band}>
        <View style={styles.card}>
          <Text style={[styles.title, { color: mainColor }]}>
            {t('global-user:liveCapsuleQuizzInPauseTitle')}.
          </Text>
          <Text style={styles.text}>{t('global-user:liveCapsuleQuizzInPause')}</Text>
        </View>
      </View>
    </View>
  );
}

/**
 * The three bands have `flex: 1`, so they split the height equally whatever they hold: 600 points
 * give 200 to each. That keeps the icon in the middle of the screen even when a long title wraps.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, paddingHorizontal: 20 },
  band: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  title: { fontSize: 18, fontWeight: 'bold', textAlign: 'center' },
  icon: { width: 75, height: 75 },
  card: { width: '100%', maxWidth: 420, padding: 20, gap: 6, borderRadius: 10, backgroundColor: 'white' },
  text: { fontSize: 15, textAlign: 'center', color: SECONDARY_TEXT_COLOR },
});
