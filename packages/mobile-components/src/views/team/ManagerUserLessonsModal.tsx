/*
 * Lists the lessons with their statistics in a chooser box, each drawn as a managed lesson row.
 * There is no callback for a choice, just one for closing.
 */
import type { LessonStats } from '@meridane/core/team/records';
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { useTranslation } from '../../components/i18n/useTranslation';
import { ChooserBox } from '../../components/modals/ChooserBox';
import { ManagedLessonRow } from './user/ManagedLessonRow';

interface ManagerUserLessonsModalProps {
  readonly data: readonly LessonStats[];
  readonly onClose: () => void;
}

declare module '@meridane/core/portals/portals' {
  interface PortalProps {
    readonly 'manager-user-lessons-modal': ManagerUserLessonsModalProps;
  }
}

export function ManagerUserLessonsModal({ data, onClose }: ManagerUserLessonsModalProps) {
  const t = useTranslation();
  // Keeps the list as it was when the modal opened: a later `data` doesn't change the rows while
  // somebody reads them. Mounting the modal anew takes the new list.
  const [lessons] = useState(data);
  return (
    <ChooserBox
      title={t('global-user:team.lessonModalTitle')}
      entries={lessons}
      keyOf={({ _id }) => _id}
      nameOf={({ title }) => title}
      draw={(item) => <ManagedLessonRow item={item} />}
      maxWidth={600}
      rowsStyle={styles.rows}
      onClose={onClose}
    />
  );
}

const styles = StyleSheet.create({ rows: { paddingHorizontal: 12, paddingBottom: 12 } });
