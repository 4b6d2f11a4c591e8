import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { OpacityTouchable } from '../../../components/buttons/OpacityTouchable';
import { TEXT_COLOR } from '../../../components/design/colors';
import { useDesign } from '../../../components/design/useDesign';
import { useTranslation } from '../../../components/i18n/useTranslation';
import { RingImage } from '../../../components/icons/RingImage';
import { UserSilhouetteIcon } from '../../../components/icons/UserSilhouetteIcon';
import { Text } from '../../../components/text/Text';
import { PlayCircleIcon, TrianglePanel } from '../parts/icons';
import { lighter } from '../parts/look';

interface ModeRowProps {
  readonly picture: ReactNode;
  readonly mode: string;
  readonly color: string;
  readonly textColor: string;
  readonly playSize: number;
}

function ModeRow({ picture, mode, color, textColor, playSize }: ModeRowProps) {
  const t = useTranslation();
  return (
    <View style={styles.row}>
      {picture}
      <View style={styles.texts}>
        <Text style={[styles.play, { color: textColor }]}>{t('global-user:lesson.battle.play')}</Text>
        <Text numberOfLines={2} style={[styles.mode, { color: textColor }]}>
          {mode}
        </Text>
      </View>
      <PlayCircleIcon fill={color} style={{ width: playSize, height: playSize }} />
    </View>
  );
}

/** What the finder pushes out when the screen opens. It is only looked at: nothing is left to choose by a press. */
export function BattleMode() {
  const t = useTranslation();
  const { mainColor, secondaryColor } = useDesign();
  return (
    <View aria-hidden style={[styles.all, { backgroundColor: lighter(mainColor) }]}>
      <ModeRow
        picture={<RingImage style={styles.picture} />}
        mode={t('global-user:lesson.battle.battle')}
        color={mainColor}
        textColor={mainColor}
        playSize={100}
      />
      <TrianglePanel fill={lighter(secondaryColor)} style={styles.slant} />
    </View>
  );
}

export function SoloModeButton({ onPress }: { readonly onPress: () => void }) {
  const t = useTranslation();
  const { secondaryColor } = useDesign();
  return (
    <View style={[styles.all, { backgroundColor: lighter(secondaryColor) }]}>
      <OpacityTouchable onPress={onPress} style={styles.all}>
        <ModeRow
          picture={<UserSilhouetteIcon fill={secondaryColor} style={styles.picture} />}
          mode={t('global-user:lesson.battle.soloMode')}
          color={secondaryColor}
          textColor={TEXT_COLOR}
          playSize={60}
        />
      </OpacityTouchable>
    </View>
  );
}

const styles = StyleSheet.create({
  all: { flex: 1 },
  slant: { flex: 0.2 },
  row: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: 8, paddingHorizontal: 20 },
  picture: { width: 60, height: 60 },
  texts: { flex: 1, alignItems: 'center' },
  play: { fontSize: 16 },
  mode: { maxWidth: '100%', fontSize: 22, fontWeight: 'bold', textAlign: 'center' },
});
