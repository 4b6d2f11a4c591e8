import type { Design } from '@meridane/core/design/records';
import { lessonFromSession } from '@meridane/core/lessons/selectors';
import type { LessonSessionRecord } from '@meridane/core/liveSessions/records';
import { getPresenterScreen } from '@meridane/core/liveSessions/sessions';
import { StyleSheet, View } from 'react-native';
import { round } from '../../../components/avatars/round';
import { OpacityTouchable } from '../../../components/buttons/OpacityTouchable';
import { ElevatedCard } from '../../../components/cards/ElevatedCard';
import { MUTED_TEXT_COLOR, TEXT_COLOR } from '../../../components/design/colors';
import { useTranslation } from '../../../components/i18n/useTranslation';
import { LessonPicture } from '../../../components/lessons/LessonPicture';
import { useAppDispatch, useAppSelector } from '../../../components/state/hooks';
import { Text } from '../../../components/text/Text';
import { goToLesson } from '../../../navigation/lessonActions';
import { formatStart, statusLabel } from '../sessionTexts';

interface LiveSessionStatusItemProps {
  readonly session: LessonSessionRecord;
  readonly design: Design;
}

export function LiveSessionStatusItem({ session, design }: LiveSessionStatusItemProps) {
  const t = useTranslation();
  const dispatch = useAppDispatch();
  const lesson = useAppSelector((state) => lessonFromSession(state, session));
  if (!lesson) return null;
  const goToLiveSession = () => dispatch(goToLesson(lesson, { liveSessionId: session._id }));
  return (
    <OpacityTouchable onPress={goToLiveSession} style={styles.item}>
      <ElevatedCard elevation={2} style={styles.card}>
        <LessonPicture lesson={lesson} style={styles.picture} />
        <View style={styles.texts}>
          <Text numberOfLines={2} style={styles.title}>
            {lesson.title}
          </Text>
          <Text
            style={styles.status}
          >{`${t('global-user:live.statusTitle')} : ${statusLabel(t, getPresenterScreen(session))}`}</Text>
        </View>
        <View style={[styles.badge, { backgroundColor: design.mainColor }]}>
          <Text style={[styles.time, { color: design.mainColorText }]}>
            {formatStart(session.startDate, 'HH:mm')}
          </Text>
        </View>
      </ElevatedCard>
    </OpacityTouchable>
  );
}

const styles = StyleSheet.create({
  item: { marginBottom: 10 },
  card: { padding: 12, borderRadius: 10, flexDirection: 'row', alignItems: 'center', gap: 12 },
  picture: { width: 46, height: 46, borderRadius: 6 },
  texts: { flex: 1, gap: 3 },
  title: { fontSize: 15, fontWeight: 'bold', color: TEXT_COLOR },
  status: { fontSize: 13, color: MUTED_TEXT_COLOR },
  badge: { ...round(46), alignItems: 'center', justifyContent: 'center' },
  time: { fontSize: 13, fontWeight: 'bold' },
});
