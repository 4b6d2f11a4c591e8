import type { JoinedLesson } from '@meridane/core/lessons/joinedLesson';
import { getMissingOwnLessonsStatus } from '@meridane/core/lessons/missing';
import { fetchAll } from '@meridane/core/sync/fetchAll';
import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { SECONDARY_TEXT_COLOR } from '../design/colors';
import { UnlessFailed } from '../errors/UnlessFailed';
import { useTranslation } from '../i18n/useTranslation';
import type { LongListProps } from '../lists/LongList';
import { useAppSelector } from '../state/hooks';
import { Text } from '../text/Text';

/** What the owner of a long list of lessons decides of the list itself. */
export type LessonListOptions = Omit<
  LongListProps<JoinedLesson>,
  'data' | 'renderItem' | 'keyExtractor' | 'rowHeight'
>;

export const lessonKey = ({ _id }: JoinedLesson, index: number): string => _id ?? `${index}`;

/** Ends a list of lessons: some can be there long before the others, which may still be on their way or have failed. */
export const MissingLessons = ({ children }: { readonly children?: ReactNode }) => (
  <UnlessFailed status={useAppSelector(getMissingOwnLessonsStatus)} request={fetchAll}>
    {children}
  </UnlessFailed>
);

/** Ends a list that has no lesson. */
export function NoLessons() {
  const t = useTranslation();
  return (
    <MissingLessons>
      <Text style={styles.text}>{t('global-user:lesson.noLessons')}</Text>
    </MissingLessons>
  );
}

const styles = StyleSheet.create({
  text: { margin: 16, fontSize: 15, textAlign: 'center', color: SECONDARY_TEXT_COLOR },
});
