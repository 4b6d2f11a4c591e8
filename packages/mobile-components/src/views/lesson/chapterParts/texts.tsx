/*
 * Small pieces of text about a chapter, shared by the views that show one. The duration, the
 * number of questions and the result each become a Fact, an icon followed by one line of text, so
 * they line up alike wherever they are put side by side.
 */
import { getReadableChapterDuration } from '@meridane/core/lessons/content/duration';
import type { ChapterRecord } from '@meridane/core/lessons/records';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { TEXT_COLOR } from '../../../components/design/colors';
import { useTranslation } from '../../../components/i18n/useTranslation';
import { CloseIcon } from '../../../components/icons/CloseIcon';
import { DurationIcon, QuestionsIcon, SuccessIcon } from '../../../components/icons/icons';
import { Text } from '../../../components/text/Text';
import { type ChapterResult, RESULTS } from './result';

/**
 * The colour has no default, because it depends on the row: the chapter list passes a different
 * one for the current chapter.
 */
export const ChapterTitle = ({ title, color }: { readonly title: string; readonly color: string }) => (
  <Text numberOfLines={2} style={[styles.title, { color }]}>
    {title}
  </Text>
);

interface FactProps {
  readonly icon: ReactNode;
  readonly text: string;
  readonly color?: string;
}

/**
 * Both the box and its text may shrink, so a long text is cut off on its single line instead of
 * pushing its neighbours out.
 */
const Fact = ({ icon, text, color = TEXT_COLOR }: FactProps) => (
  <View style={styles.fact}>
    {icon}
    <Text numberOfLines={1} style={[styles.factText, { color }]}>
      {text}
    </Text>
  </View>
);

export const ChapterDuration = ({ chapter }: { readonly chapter: ChapterRecord }) => (
  <Fact icon={<DurationIcon style={styles.duration} />} text={getReadableChapterDuration(chapter)} />
);

export function ChapterQuestionCount({ count }: { readonly count: number }) {
  const t = useTranslation();
  // A chapter without questions shows nothing rather than a zero. The return comes after the hook,
  // since hooks must run in the same order on every render.
  if (count === 0) return null;
  // The number is put in front here, and count also goes to the translation, which supplies only
  // the words after it.
  const text = `${count} ${t('global-user:lesson.chapter.quizz.question', { count })}`;
  return <Fact icon={<QuestionsIcon style={styles.questions} />} text={text} />;
}

export function ChapterResultLabel({ result }: { readonly result: ChapterResult }) {
  const t = useTranslation();
  const { color, text } = RESULTS[result];
  // Sign, text and colour all follow the same result, so it can be told without seeing the colour.
  const icon =
    result === 'passed' ? (
      <SuccessIcon fill={color} style={styles.passed} />
    ) : (
      <CloseIcon fill={color} style={styles.failed} />
    );
  return <Fact icon={icon} text={t(text)} color={color} />;
}

/**
 * Each icon carries its own right margin, so Fact needs no gap and an icon of another size can be
 * given another distance.
 */
const styles = StyleSheet.create({
  title: { fontSize: 15, lineHeight: 18, fontWeight: 'bold' },
  fact: { flexDirection: 'row', alignItems: 'center', flexShrink: 1 },
  factText: { fontSize: 12, flexShrink: 1 },
  duration: { width: 16, height: 16, marginRight: 5 },
  questions: { width: 15, height: 15, marginRight: 5 },
  passed: { width: 18, height: 18, marginRight: 3 },
  failed: { width: 13, height: 13, marginRight: 5 },
});
