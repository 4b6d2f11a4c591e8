/*
 * Lays out a live session: a title bar, the view for the current status and, for a presenter, the
 * remote on top. It finds the session's lesson in the store and shows nothing until it is there,
 * then a loader until the lesson has chapters. Role and screen height decide the rest: presenters
 * get the remote, participants the comments button, whose place depends on the height.
 */
import { doesLessonHaveChapters } from '@meridane/core/lessons/completion';
import { getLessonInRoom } from '@meridane/core/liveSessions/participation';
import { isPresenterOf, selectLiveSession } from '@meridane/core/liveSessions/selectors';
import { StyleSheet, View } from 'react-native';
import { useDesign } from '../../components/design/useDesign';
import { useLowScreen } from '../../components/layout/useLowScreen';
import { CubeGrid } from '../../components/progress/CubeGrid';
import { useAppSelector } from '../../components/state/hooks';
import { LessonCommentsButton } from '../discussions/LessonCommentsButton';
import { LivePresenterRemote } from './remote/LivePresenterRemote';
import { COLLAPSED_HEIGHT } from './remote/usePanelDrag';
import { LiveStatusRouter } from './room/LiveStatusRouter';
import { LiveTitleBar } from './room/LiveTitleBar';
import { useRoom } from './room/useRoom';

/** A live session, for participants and presenters alike. It stands in place of the lesson's pages. */
export function LiveSessionContainer({ liveSessionId: sessionId }: { readonly liveSessionId: string }) {
  const { mainColor } = useDesign();
  // An unknown session gives an undefined lesson id instead of throwing, so the selector can run
  // before the session has arrived.
  const lesson = useAppSelector((state) =>
    getLessonInRoom(state, selectLiveSession(state, sessionId)?._lessonId, sessionId),
  );
  const isPresenter = useAppSelector((state) => isPresenterOf(state, sessionId));
  const isLow = useLowScreen();
  // Must stay above the early return. It is a hook, and it has to run while the lesson is still
  // missing too.
  useRoom(sessionId);
  if (!lesson) return null;
  // False for a presenter, which renders as nothing. On a low screen the button goes into the
  // title bar, and otherwise below the content. The element is built once, so exactly one of the
  // two places shows it.
  const comments = !isPresenter && (
    <LessonCommentsButton lesson={lesson} style={isLow ? styles.lyingComments : styles.comments} />
  );
  return (
    <View style={styles.screen}>
      <LiveTitleBar sessionId={sessionId} title={lesson.title}>
        {isLow && comments}
      </LiveTitleBar>
      {doesLessonHaveChapters(lesson) ? (
        // The remote's round corners show what lies beneath it.
        <View style={[styles.all, isPresenter && { backgroundColor: mainColor }]}>
          <View style={[styles.all, isPresenter && styles.aboveRemote]}>
            <LiveStatusRouter sessionId={sessionId} lesson={lesson} isPresenter={isPresenter} />
          </View>
          {isPresenter && <LivePresenterRemote sessionId={sessionId} lesson={lesson} />}
          {!isLow && comments}
        </View>
      ) : (
        <View style={styles.loading}>
          <CubeGrid size={40} color={mainColor} />
        </View>
      )}
    </View>
  );
}

/**
 * The bottom margin equals the height of the collapsed remote, so the remote at rest does not
 * cover a presenter's content. Participants have no remote and get the full height.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: 'white' },
  all: { flex: 1 },
  aboveRemote: { marginBottom: COLLAPSED_HEIGHT },
  /** A phone on its side has no room for it beneath the question. */
  lyingComments: { marginRight: 10 },
  comments: { alignSelf: 'flex-end', marginRight: 10, marginVertical: 5 },
  loading: { marginTop: 14, alignItems: 'center' },
});
