import { hidePortal, PORTALS, showPortal } from '@meridane/core/portals/portals';
import { BEFORE_ANY_CALL, takeScormCall } from '@meridane/core/scorm/calls';
import { EMPTY_THE_FRAME } from '@meridane/core/scorm/framePage';
import { readScormMessage, type ScormCall, type ScormMessage } from '@meridane/core/scorm/messages';
import { reportException } from '@meridane/platform/crashReporting';
import { useSteadyHandler } from '@meridane/platform/steadyHandler';
import type { WebPageHandle } from '@meridane/platform/webPage';
import { useEffect, useRef, useState } from 'react';
import { useAppDispatch } from '../../../components/state/hooks';
import { onLeaving } from '../../../navigation/farewell';
import type { PageProps } from '../pageProps';

/** How long a package may take to unload, in milliseconds. One that is done sooner says so; a slow phone needs some of it. */
const UNLOADING_TIME = 2000;

/** The package says its last words; then the learner goes. */
interface Ending {
  readonly calls: ScormCall[];
  readonly steps: (() => void)[];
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

/** Listens to a package from its start to its end. Every way out of its page waits for that. */
export function usePackageRun(props: PageProps) {
  const { notion, lessonActive, onNext, onQuit, triggerLessonFinish } = props;
  const dispatch = useAppDispatch();
  const pageRef = useRef<WebPageHandle>(null);
  // Calls come faster than the player is drawn.
  const status = useRef(BEFORE_ANY_CALL);
  const ending = useRef<Ending>(undefined);
  const isFree = useRef(false);
  const [scormCompleted, setCompleted] = useState(false);
  const [timesLeft, setTimesLeft] = useState(0);

  const take = (call: ScormCall) => {
    if (!lessonActive) return;
    status.current = { ...status.current, ...dispatch(takeScormCall(call, { notion, lessonActive })) };
    setCompleted(status.current.scormCompleted);
  };

  const keepLastCalls = useSteadyHandler(() => {
    clearTimeout(ending.current?.timer);
    ending.current?.calls.forEach(take);
    ending.current = undefined;
  });

  const go = () => {
    if (!ending.current) return;
    const { steps } = ending.current;
    keepLastCalls();
    isFree.current = true;
    for (const step of steps) step();
    isFree.current = false;
    setTimesLeft((count) => count + 1);
  };

  const leave = useSteadyHandler((step: () => void) => {
    if (isFree.current || !pageRef.current) return step();
    if (ending.current) return void ending.current.steps.push(step);
    ending.current = { calls: [], steps: [step], timer: setTimeout(go, UNLOADING_TIME) };
    pageRef.current.run(EMPTY_THE_FRAME);
  });

  const onClose = useSteadyHandler(() => dispatch(hidePortal(PORTALS.SCORM_CLOSE_MODAL)));

  const onPressCloseScorm = () => {
    if (ending.current) return;
    const { scormCompleted, scormTerminated } = status.current;
    const goOn = scormCompleted || scormTerminated ? onNext : onQuit;
    const ways = { onNext: () => leave(goOn), triggerLessonFinish: () => leave(triggerLessonFinish) };
    dispatch(showPortal(PORTALS.SCORM_CLOSE_MODAL, { ...status.current, ...ways, onClose }));
  };

  const onMessage = useSteadyHandler((text: string) => {
    const message = read(text);
    if (message.kind === 'emptied') return go();
    if (message.kind !== 'write' && message.kind !== 'end') return;
    if (ending.current) return void ending.current.calls.push(message);
    take(message);
    if (message.kind === 'end' && status.current.scormCompleted) onPressCloseScorm();
  });

  useEffect(() => {
    const stopWaiting = onLeaving(leave);
    return () => {
      stopWaiting();
      keepLastCalls();
      onClose();
    };
  }, [leave, keepLastCalls, onClose]);

  return { pageRef, onMessage, onPressCloseScorm, scormCompleted, timesLeft };
}
