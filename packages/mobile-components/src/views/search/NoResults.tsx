import { getMissingLessonsStatus } from '@meridane/core/lessons/missing';
import { fetchAll } from '@meridane/core/sync/fetchAll';
import { StyleSheet } from 'react-native';
import { SECONDARY_TEXT_COLOR } from '../../components/design/colors';
import { UnlessFailed } from '../../components/errors/UnlessFailed';
import { useTranslation } from '../../components/i18n/useTranslation';
import { Announcement } from '../../components/notices/Announcement';
import { useAppSelector } from '../../components/state/hooks';

/** Stands in place of a search's results. */
export function NoResults() {
  const t = useTranslation();
  return (
    <UnlessFailed status={useAppSelector(getMissingLessonsStatus)} request={fetchAll}>
      <Announcement text={t('global-user:search.noResults')} style={styles.nothing} />
    </UnlessFailed>
  );
}

const styles = StyleSheet.create({
  nothing: {
    maxWidth: 300,
    alignSelf: 'center',
    marginTop: 40,
    fontSize: 16,
    lineHeight: 22,
    textAlign: 'center',
    color: SECONDARY_TEXT_COLOR,
  },
});
