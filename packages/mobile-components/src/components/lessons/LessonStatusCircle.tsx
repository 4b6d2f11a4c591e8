import { memo as remember } from '@meridane/core/common/memo';
import { alpha } from '@meridane/core/design/colors';
import type { TranslationKey } from '@meridane/core/i18n/translate';
import { doesLessonHaveChapters } from '@meridane/core/lessons/completion';
import { getReadableDuration } from '@meridane/core/lessons/content/duration';
import type { JoinedLesson } from '@meridane/core/lessons/joinedLesson';
import { getLessonFromId } from '@meridane/core/lessons/selectors';
import type { RootState } from '@meridane/core/state/rootState';
import { memo } from 'react';
import { type StyleProp, StyleSheet, type TextStyle, View } from 'react-native';
import { ACHIEVED_COLOR, TEXT_COLOR } from '../design/colors';
import { useTranslation } from '../i18n/useTranslation';
import { CloseIcon } from '../icons/CloseIcon';
import type { IconComponent } from '../icons/iconProps';
import { BattleIcon, CheckIcon, LockIcon } from '../icons/icons';
import { useAppSelector } from '../state/hooks';
import { Text } from '../text/Text';
import { type LearnerStatus, lessonStatus } from './lessonStatus';
import { useLessonChapters } from './useLessonChapters';

interface LessonStatusCircleProps {
  readonly lesson: JoinedLesson;
  readonly mainColor: string;
  /** The diameter. */
  readonly size: number;
  readonly textStyle?: StyleProp<TextStyle>;
}

interface Mark {
  readonly Icon: IconComponent;
  /** As a part of the diameter. */
  readonly iconSize: number;
  readonly labelKey: TranslationKey;
  /** Of icon and border; the main colour unless given. */
  readonly color?: string;
  /** The circle is filled with this colour, and the icon white. */
  readonly ground?: string;
}

const MARKS: Readonly<Record<Exclude<LearnerStatus['kind'], 'progress'>, Mark>> = {
  locked: {
    Icon: LockIcon,
    iconSize: 1 / 2,
    labelKey: 'global-user:scan.lessonNeedActivation',
    ground: TEXT_COLOR,
  },
  passed: {
    Icon: CheckIcon,
    iconSize: 1 / 2,
    labelKey: 'global-user:lesson.chapter.success',
    color: ACHIEVED_COLOR,
  },
  failed: {
    Icon: CloseIcon,
    iconSize: 1 / 3,
    labelKey: 'global-user:lesson.chapter.failed',
    color: '#565656',
  },
  battle: { Icon: BattleIcon, iconSize: 1 / 2, labelKey: 'global-user:lesson.battle.battle' },
};

/** A complete lesson leaves some white above: the full circle stands for nothing here. */
const FULL = 115;

/**
 * The same function at each drawing: React keeps that of an earlier one, and with it the whole state that it saw last.
 */
const selectLesson = remember((lessonId: string) => (state: RootState) => getLessonFromId(state, lessonId));

/** Tells whether a lesson is locked, passed, failed, a battle or how far it has been followed. */
export const LessonStatusCircle = memo(function LessonStatusCircle({
  lesson: listed,
  mainColor,
  size,
  textStyle,
}: LessonStatusCircleProps) {
  const t = useTranslation();
  // Some lists hold their lessons without chapters, on which success and progress are counted.
  const whole = useAppSelector(selectLesson(listed._id));
  const lesson = (listed.lessonActive && !doesLessonHaveChapters(listed) && whole) || listed;
  const status = lessonStatus(lesson);
  useLessonChapters(lesson, status.kind === 'progress' && !!lesson.lessonActive);
  const circle = { width: size, height: size, borderRadius: size / 2 };

  if (status.kind !== 'progress') {
    const { Icon, iconSize, labelKey, ground, color = mainColor } = MARKS[status.kind];
    const look = ground ? { borderColor: ground, backgroundColor: ground } : { borderColor: color };
    const side = size * iconSize;
    return (
      <View accessibilityRole="image" accessibilityLabel={t(labelKey)} style={[styles.circle, circle, look]}>
        <Icon fill={ground ? 'white' : color} style={{ width: side, height: side }} />
      </View>
    );
  }

  const fontSize = Math.max(6, 4 + 0.13 * size);
  const fill = { height: (size * status.progress) / FULL, backgroundColor: alpha(mainColor, 0.6) };
  // The circle cuts off what little of a long word doesn't fit, where a line would cut off half of it.
  const width = size + 4;
  const text = {
    width,
    maxWidth: width,
    fontSize,
    lineHeight: fontSize * 1.1,
    letterSpacing: size < 40 ? -0.4 : 0,
  };
  return (
    <View style={[styles.circle, circle, { borderColor: mainColor }]}>
      <View testID="lesson.progress" style={[styles.fill, fill]} />
      <Text
        numberOfLines={2}
        adjustsFontSizeToFit
        minimumFontScale={0.8}
        style={[styles.duration, text, { color: mainColor }, textStyle]}
      >
        {inTwoLines(getReadableDuration(lesson))}
      </Text>
    </View>
  );
});

/** "15 minutes" fits into the circle with its number above the unit. */
const inTwoLines = (duration: string): string => duration.replace(/ (?=\S+$)/, '\n');

const styles = StyleSheet.create({
  circle: {
    borderWidth: 1,
    overflow: 'hidden',
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'white',
  },
  fill: { position: 'absolute', left: 0, right: 0, bottom: 0 },
  duration: { textAlign: 'center' },
});
