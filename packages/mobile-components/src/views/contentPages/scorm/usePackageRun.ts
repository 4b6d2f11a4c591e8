import { hidePortal, PORTALS, showPortal } from '@meridane/core/portals/portals';
import { BEFORE_ANY_CALL, takeScormCall } from '@meridane/core/scorm/calls';
import { EMPTY_THE_FRAME } from '@meridane/core/scorm/framePage';
import { readScormMessage, type ScormCall, type ScormMessage } from '@meridane/core/scorm/messages';
import { reportException } from '@meridane/platform/crashReporting';
import type { WebPageHandle } from '@meridane/platform/webPage';
import { useEffect, useRef, useState } from 'react';
import { useAppDispatch } from '../../../components/state/hooks';
import { useSteadyHandler } from '../../../components/state/useSteadyHandler';
import type { PageProps } from '../pageProps';

/** How long a package may take to unload, in milliseconds. */
const UNLOADING_TIME = 500;

/** The learner has chosen to leave, and the package says its last words. */
interface Leaving {
  readonly calls: ScormCall[];
  readonly moveOn: () => void;
  readonly timer: ReturnType<typeof setTimeout>;
}

function read(text: string): ScormMessage {
  try {
    return readScormMessage(text);
  } catch (error) {
    reportException(error);
    return { kind: 'other' };
  }
}

/** Listens to a package from its start until the learner has left it through the close dialog. */
export function usePackageRun({ notion, lessonActive, onNext, triggerLessonFinish }: PageProps) {
  const dispatch = useAppDispatch();
  const pageRef = useRef<WebPageHandle>(null);
  // Calls come faster than the player is drawn.
  const status = useRef(BEFORE_ANY_CALL);
  const leaving = useRef<Leaving>(undefined);
  const [scormCompleted, setCompleted] = useState(false);
  const [timesLeft, setTimesLeft] = useState(0);

  const take = (call: ScormCall) => {
    if (!lessonActive) return;
    status.current = { ...status.current, ...dispatch(takeScormCall(call, { notion, lessonActive })) };
    setCompleted(status.current.scormCompleted);
  };

  const keepLastCalls = useSteadyHandler(() => {
    clearTimeout(leaving.current?.timer);
    leaving.current?.calls.forEach(take);
    leaving.current = undefined;
  });

  const finishLeaving = () => {
    if (!leaving.current) return;
    // First: a completion among the last calls must not turn "Quit" into the end of the lesson.
    leaving.current.moveOn();
    keepLastCalls();
    setTimesLeft((count) => count + 1);
  };

  const leave = (moveOn: () => void) => {
    if (leaving.current) return;
    if (!pageRef.current) return moveOn();
    leaving.current = { calls: [], moveOn, timer: setTimeout(finishLeaving, UNLOADING_TIME) };
    pageRef.current.run(EMPTY_THE_FRAME);
  };

  const onClose = useSteadyHandler(() => dispatch(hidePortal(PORTALS.SCORM_CLOSE_MODAL)));

  const onPressCloseScorm = () => {
    if (leaving.current) return;
    const ways = { onNext: () => leave(onNext), triggerLessonFinish: () => leave(triggerLessonFinish) };
    dispatch(showPortal(PORTALS.SCORM_CLOSE_MODAL, { ...status.current, ...ways, onClose }));
  };

  const onMessage = useSteadyHandler((text: string) => {
    const message = read(text);
    if (message.kind === 'emptied') return finishLeaving();
    if (message.kind !== 'write' && message.kind !== 'end') return;
    if (leaving.current) return void leaving.current.calls.push(message);
    take(message);
    if (message.kind === 'end' && status.current.scormCompleted) onPressCloseScorm();
  });

  useEffect(
    () => () => {
      keepLastCalls();
      onClose();
    },
    [keepLastCalls, onClose],
  );

  return { pageRef, onMessage, onPressCloseScorm, scormCompleted, timesLeft };
}
