import { cancelAddDiscussion } from '@meridane/core/discussions/actions';
import { discussionInCreation, discussionsInCreation } from '@meridane/core/discussions/selectors';
import { getLessonFromId } from '@meridane/core/lessons/selectors';
import type { RootState } from '@meridane/core/state/rootState';
import { useDesign } from '../../components/design/useDesign';
import { DiscussionInCreationEditor } from '../../components/discussions/DiscussionInCreationEditor';
import { DiscussionsInCreationChooser } from '../../components/discussions/DiscussionsInCreationChooser';
import { useAppDispatch, useAppSelector } from '../../components/state/hooks';
import { closeDiscussions } from './closeDiscussions';
import { DiscussionThreadList } from './thread/DiscussionThreadList';
import { DiscussionsHeader } from './window/DiscussionsHeader';
import { DiscussionsWindow } from './window/DiscussionsWindow';

interface LessonProps {
  readonly lessonId: string;
}

const isEditingOn = (state: RootState): boolean =>
  !!(state.appContext.discussionInCreation || state.appContext.chooseEditDiscussion) &&
  discussionsInCreation(state).length > 0;

interface EditingProps extends LessonProps {
  /** The one that is being written. Its window still shows it while it closes. */
  readonly currentId?: string | null;
}

function Editing({ lessonId, currentId }: EditingProps) {
  const { mainColor, mainColorText } = useDesign();
  const unfinished = useAppSelector(discussionsInCreation);
  const current = useAppSelector((state) => discussionInCreation(state, currentId));
  return current ? (
    <DiscussionInCreationEditor discussionInCreation={current} {...{ mainColor, mainColorText }} />
  ) : (
    <DiscussionsInCreationChooser discussionsInCreation={unfinished} {...{ lessonId, mainColor }} />
  );
}

/** The window in which a lesson's discussions are read and written. Only its cross closes it, and the Escape key. */
export function LessonDiscussionsModal({ lessonId }: LessonProps) {
  const dispatch = useAppDispatch();
  const isEditing = useAppSelector(isEditingOn);
  const currentId = useAppSelector(({ appContext }) => appContext.discussionInCreation);
  const isKnown = useAppSelector((state) => !!getLessonFromId(state, lessonId));
  const title = useAppSelector((state) => getLessonFromId(state, lessonId)?.title);
  const stopEditing = () => dispatch(cancelAddDiscussion());
  const leave = () => {
    dispatch(closeDiscussions());
    if (isEditing) stopEditing();
  };
  return (
    <DiscussionsWindow onEscape={leave}>
      {isEditing ? (
        <>
          <DiscussionsHeader headerTitle={title} onClose={stopEditing} />
          <Editing lessonId={lessonId} currentId={currentId} />
        </>
      ) : isKnown ? (
        <DiscussionThreadList lessonId={lessonId} title={title} />
      ) : (
        <DiscussionsHeader />
      )}
    </DiscussionsWindow>
  );
}

/** The window over a lesson, once its comments button was pressed. It outlives a restart, and may be another lesson's. */
export function OpenedComments({ lessonId }: LessonProps) {
  const isOpen = useAppSelector(({ appContext }) => appContext.showComments?._lessonId === lessonId);
  return isOpen && <LessonDiscussionsModal lessonId={lessonId} />;
}

/** The window over all pages, for a discussion that was picked outside its lesson. */
export function OpenedDiscussion() {
  const lessonId = useAppSelector(
    ({ appContextNatif }) => appContextNatif.showDiscussion && appContextNatif.showDiscussionForLesson,
  );
  return lessonId ? <LessonDiscussionsModal lessonId={lessonId} /> : null;
}
