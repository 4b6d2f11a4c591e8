import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { createNumberArray } from '../../cards/grid';
import { EMPTY_COLOR, TEXT_COLOR } from '../../design/colors';
import { useTranslation } from '../../i18n/useTranslation';
import { Announcement } from '../../notices/Announcement';
import { useSpoken } from '../../notices/useSpoken';
import { HeartIcon, PinIcon } from '../pictures';

interface ImageMapStatusBarProps {
  readonly goodZones: number;
  readonly zonesLeft: number;
  readonly allowedAttempts: number;
  readonly attemptsLeft: number;
}

const MAX_HEARTS = 4;

/** A pin for each zone that is still to be found, and the attempts as hearts. */
export function ImageMapStatusBar({
  goodZones,
  zonesLeft,
  allowedAttempts,
  attemptsLeft,
}: ImageMapStatusBarProps) {
  const t = useTranslation();
  const hearts = Math.min(MAX_HEARTS, allowedAttempts);
  // No attempt left takes the singular too.
  const lives = t('global-user:lesson.chapter.quizz.imagemap.remainingLives', {
    count: Math.max(1, attemptsLeft),
  });
  const left = t('global-user:lesson.chapter.quizz.imagemap.pointToPlace', { count: zonesLeft });
  // The pins tell it to the eye.
  useSpoken(zonesLeft > 0 ? `${left} (${zonesLeft})` : '', true);
  return (
    <View style={styles.band}>
      <Half text={t('global-user:lesson.chapter.quizz.imagemap.pointToPlace', { count: goodZones })}>
        {createNumberArray(zonesLeft).map((place) => (
          <PinIcon key={place} style={styles.icon} />
        ))}
      </Half>
      <Half text={`${lives} (${attemptsLeft})`}>
        {createNumberArray(hearts).map((place) => (
          <HeartIcon
            key={place}
            fill={place < hearts - attemptsLeft ? '#c8c8c8' : undefined}
            style={styles.icon}
          />
        ))}
      </Half>
    </View>
  );
}

const Half = ({ text, children }: { readonly text: string; readonly children: ReactNode }) => (
  <View style={styles.half}>
    <Announcement isQuiet text={text} style={styles.text} />
    <View style={styles.icons}>{children}</View>
  </View>
);

const styles = StyleSheet.create({
  band: { flexDirection: 'row', paddingVertical: 10, backgroundColor: EMPTY_COLOR },
  half: { flex: 1, alignItems: 'center', gap: 6 },
  text: { fontSize: 13, color: TEXT_COLOR, textAlign: 'center' },
  /** One line whatever their number: the picture below must not move as they go. */
  icons: { height: 25, maxWidth: '95%', flexDirection: 'row', gap: 5 },
  icon: { width: 25, height: 25, flexShrink: 1 },
});
