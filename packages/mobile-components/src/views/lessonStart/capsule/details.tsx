/*
 * Supplies the small parts above a lesson's title: a row with level and duration, and a banner
 * that marks a battle. The level is looked up in LEVELS, which pairs a translation key with an
 * icon of one, two or three lit bars. The main colour of the design tints the badge and the
 * banner.
 */
import type { TranslationKey } from '@meridane/core/i18n/translate';
import { getReadableDuration } from '@meridane/core/lessons/content/duration';
import { StyleSheet, View } from 'react-native';
import { TEXT_COLOR } from '../../../components/design/colors';
import { useDesign } from '../../../components/design/useDesign';
import { useTranslation } from '../../../components/i18n/useTranslation';
import type { IconComponent } from '../../../components/icons/iconProps';
import { BattleIcon } from '../../../components/icons/icons';
import { Text } from '../../../components/text/Text';
import type { LessonProps } from '../card/LessonHeading';
import { levelIcon } from './icons';

/**
 * The key type is `unknown` so that any value of `lesson.level` can be looked up without a cast.
 * The icons are made once, at load; calling `levelIcon` during a render would give React a new
 * component type each time and remount the icon.
 */
const LEVELS = new Map<unknown, { readonly text: TranslationKey; readonly Icon: IconComponent }>([
  ['beginning', { text: 'global-user:lesson.preview.easy', Icon: levelIcon(1) }],
  ['intermediary', { text: 'global-user:lesson.preview.medium', Icon: levelIcon(2) }],
  ['expert', { text: 'global-user:lesson.preview.hard', Icon: levelIcon(3) }],
]);

/**
 * `apart` follows `row`, so its gap of 24 replaces the 6.
 */
export const LessonDetailsRow = ({ lesson }: LessonProps) => (
  <View style={[styles.row, styles.apart]}>
    <LessonLevelBadge lesson={lesson} />
    <Text style={styles.detail}>{getReadableDuration(lesson)}</Text>
  </View>
);

function LessonLevelBadge({ lesson }: LessonProps) {
  const t = useTranslation();
  const { mainColor } = useDesign();
  const level = LEVELS.get(lesson.level);
  // A lesson with no level, or one not in LEVELS, shows its duration alone.
  if (!level) return null;
  return (
    <View style={styles.row}>
      <level.Icon fill={mainColor} style={styles.level} />
      <Text style={[styles.detail, { color: mainColor }]}>{t(level.text)}</Text>
    </View>
  );
}

export function BattleBanner() {
  const { mainColor } = useDesign();
  // The one element is used on both sides. Each copy has `flex: 1`, which shares the free width
  // equally and keeps the icon in the middle.
  const line = <View style={[styles.line, { backgroundColor: mainColor }]} />;
  return (
    <View style={styles.row}>
      {line}
      <BattleIcon fill={mainColor} />
      {line}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 6 },
  apart: { gap: 24 },
  level: { width: 16, height: 16 },
  detail: { fontSize: 14, fontWeight: 'bold', color: TEXT_COLOR },
  line: { flex: 1, height: 1 },
});
