import type { CategoryRecord } from '@meridane/core/categories/records';
import { getWindowDimensions, smallScreen } from '@meridane/core/context/layout';
import { isLessonSucceeded } from '@meridane/core/progress/score';
import { getLevelInfo } from '@meridane/core/users/badgeLevels';
import { getCategoryBadges } from '@meridane/core/users/badges';
import { StyleSheet, View } from 'react-native';
import { Path, Svg } from 'react-native-svg';
import { CategoryBadgeDrawing } from '../../../components/badges/CategoryBadgeDrawing';
import { TEXT_COLOR } from '../../../components/design/colors';
import { useDesign } from '../../../components/design/useDesign';
import { useTranslation } from '../../../components/i18n/useTranslation';
import { ProgressBar } from '../../../components/progress/ProgressBar';
import { FAILURE_COLOR } from '../../../components/results/ResultBlock';
import type { RunProps } from '../../../components/results/runProps';
import { useAppSelector } from '../../../components/state/hooks';
import { Text } from '../../../components/text/Text';

/** The badge of the lesson's category with the learner's level in it, or why there is none. */
export function BadgeWon({ lesson, lessonActive, size }: RunProps & { readonly size: number }) {
  const t = useTranslation();
  const isSmall = useAppSelector((state) => smallScreen(getWindowDimensions(state)));
  if (isLessonSucceeded(lessonActive, lesson)) {
    return (
      lesson.category && <CategoryBadgeProgress category={lesson.category} size={size} isSmall={isSmall} />
    );
  }
  return (
    <View style={styles.column}>
      <NoBadgeDrawing size={size} />
      <Text style={[styles.text, isSmall && styles.small, styles.failure]}>
        {t('global-user:lesson.finish.fail')}
      </Text>
    </View>
  );
}

interface CategoryBadgeProgressProps {
  readonly category: CategoryRecord;
  readonly size: number;
  readonly isSmall: boolean;
}

function CategoryBadgeProgress({ category, size, isSmall }: CategoryBadgeProgressProps) {
  const t = useTranslation();
  const { mainColor, secondaryColor } = useDesign();
  // The server has not granted this lesson's badge yet.
  const count = useAppSelector((state) => getCategoryBadges(state)[category._id]?.length ?? 0);
  const { level, progress } = getLevelInfo(count + 1);
  const [before, after] = [getLevelInfo(count).progress / 100, progress / 100];
  const beginsLevel = before === 0 || after === 0;
  const text = [styles.text, isSmall && styles.small];
  return (
    <View style={styles.column}>
      <CategoryBadgeDrawing name={category.name} size={size} />
      <Text numberOfLines={1} style={[text, styles.name, { color: mainColor }]}>
        {category.name || '...'}
      </Text>
      <ProgressBar
        label={category.name || undefined}
        progress={beginsLevel ? after : [before, after - before]}
        fill={beginsLevel ? secondaryColor : mainColor}
        fillSecondary={secondaryColor}
        style={[styles.bar, { width: isSmall ? 100 : 150 }]}
      />
      <Text numberOfLines={1} style={text}>
        {t('global-user:menu-bar.badge.level')} {level}
      </Text>
    </View>
  );
}

/** The outline of the badge that was missed. */
const NoBadgeDrawing = ({ size }: { readonly size: number }) => (
  <Svg viewBox="0 0 100 100" width={size} height={size} strokeLinecap="round" strokeLinejoin="round">
    <Path
      d="M50 8 86 29v42L50 92 14 71V29z"
      fill="#f8e9e7"
      stroke={FAILURE_COLOR}
      strokeWidth={3}
      strokeDasharray="7 7"
    />
    <Path d="M38 40v4M62 40v4M36 66q14-14 28 0" fill="none" stroke={FAILURE_COLOR} strokeWidth={5} />
  </Svg>
);

const styles = StyleSheet.create({
  column: { alignSelf: 'stretch', paddingHorizontal: 4, alignItems: 'center', gap: 3 },
  text: { fontSize: 12, textAlign: 'center', color: TEXT_COLOR },
  small: { fontSize: 10 },
  name: { fontWeight: 'bold' },
  failure: { paddingHorizontal: 6, color: FAILURE_COLOR },
  bar: { height: 8, borderRadius: 5, backgroundColor: '#D7D7D7' },
});
