import { memo } from '@meridane/core/common/memo';
import { alpha } from '@meridane/core/design/colors';
import type { LessonSessionRecord } from '@meridane/core/liveSessions/records';
import { getListedLiveSessions, getMissingSessionsStatus } from '@meridane/core/liveSessions/selectors';
import { groupSessionsByDay } from '@meridane/core/liveSessions/sessions';
import type { RootState } from '@meridane/core/state/rootState';
import type { ById } from '@meridane/core/state/status';
import { fetchAll } from '@meridane/core/sync/fetchAll';
import { StyleSheet } from 'react-native';
import { TEXT_COLOR } from '../../../components/design/colors';
import { useDesign } from '../../../components/design/useDesign';
import { UnlessFailed } from '../../../components/errors/UnlessFailed';
import { Page } from '../../../components/frames/Page';
import { useTranslation } from '../../../components/i18n/useTranslation';
import { LongList } from '../../../components/lists/LongList';
import { useAppSelector } from '../../../components/state/hooks';
import { RestWhenCovered } from '../../../components/state/RestWhenCovered';
import { Text } from '../../../components/text/Text';
import { LiveCodeSearchBar } from './LiveCodeSearchBar';
import { LiveSessionStatusItem } from './LiveSessionStatusItem';

/** A session with the headings that stand above it. */
interface Row {
  readonly session: LessonSessionRecord;
  readonly day?: string;
  readonly displayRoom: boolean;
}

const rowsOf = memo((days: ById<readonly LessonSessionRecord[]>): readonly Row[] =>
  Object.entries(days).flatMap(([day, sessions]) =>
    sessions.map((session, index) => ({
      session,
      day: index === 0 ? day : undefined,
      displayRoom: index === 0 || session.location?.room !== sessions[index - 1].location?.room,
    })),
  ),
);

const getRows = (state: RootState) => rowsOf(groupSessionsByDay(getListedLiveSessions(state)));

export function LiveSessionsByDay() {
  const design = useDesign();
  return (
    <Page color={alpha(design.mainColor, 0.05)}>
      <LiveCodeSearchBar design={design} />
      {/* The list stays under the session that it has opened, which changes at every answer. */}
      <RestWhenCovered>
        <LiveSessionSectionList />
      </RestWhenCovered>
    </Page>
  );
}

const NoSessions = () => (
  <UnlessFailed status={useAppSelector(getMissingSessionsStatus)} request={fetchAll} />
);

function LiveSessionSectionList() {
  const rows = useAppSelector(getRows);
  return (
    <LongList
      data={rows}
      ListEmptyComponent={NoSessions}
      keyExtractor={keyOf}
      renderItem={renderRow}
      bounces={false}
      keyboardShouldPersistTaps="handled"
      contentContainerStyle={styles.rows}
    />
  );
}

const keyOf = ({ session }: Row, index: number) => session._id ?? String(index);
const renderRow = ({ item }: { readonly item: Row }) => <SessionRow {...item} />;

function SessionRow({ session, day, displayRoom }: Row) {
  const t = useTranslation();
  const design = useDesign();
  return (
    <>
      {!!day && (
        <Text role="heading" style={styles.day}>
          {day}
        </Text>
      )}
      {displayRoom && (
        <Text style={[styles.room, { color: design.mainColor }]}>
          {session.location?.room || t('global-user:liveRoomNotDefined')}
        </Text>
      )}
      <LiveSessionStatusItem session={session} design={design} />
    </>
  );
}

const styles = StyleSheet.create({
  rows: { paddingHorizontal: '4%', paddingBottom: 24 },
  day: { marginTop: 20, fontSize: 17, fontWeight: 'bold', color: TEXT_COLOR },
  room: { marginTop: 8, marginBottom: 8, fontSize: 14 },
});
