import { openSocket, type SocketConnection } from '@meridane/platform/sockets';

export type SocketStatus = 'connected' | 'disconnected';

let baseUrl = '';

export function initSocket(url: string): void {
  baseUrl = url;
}

interface SharedSocket {
  readonly get: () => SocketConnection;
  /** Nothing before the first connection. */
  readonly status: () => SocketStatus | undefined;
}

/** One connection for all who ask, opened by the first. */
function sharedSocket(namespace: string): SharedSocket {
  let socket: SocketConnection | undefined;
  let status: SocketStatus | undefined;
  const open = () => {
    const opened = openSocket(baseUrl + namespace);
    opened.on('connect', () => {
      status = 'connected';
    });
    opened.on('disconnect', () => {
      status = 'disconnected';
    });
    return opened;
  };
  return {
    get: () => {
      socket ??= open();
      return socket;
    },
    status: () => status,
  };
}

const learner = sharedSocket('/v1/learner/learning-session');
const member = sharedSocket('/v1/member/learning-session');
const lessonEdition = sharedSocket('/v1/member/lesson-edition');

/** Live sessions as their participants follow them. */
export const getLearningSessionSocket = learner.get;
/** Live sessions as their presenter leads them. */
export const getMemberLearningSessionSocket = member.get;
export const getMemberSocketStatus = member.status;
/** Several authors at work on one lesson. */
export const getLessonEditionSocket = lessonEdition.get;
export const getLessonEditionSocketStatus = lessonEdition.status;
