/*
 * Drives the presenter's shared socket against a server that is closed and started again, to show
 * that the same connection object recovers from a lost server but stays closed after its own
 * `disconnect`.
 */
import { type LearningServer, startServer } from '@meridane/server/server';
import { afterEach, expect, test, vi } from 'vitest';
import {
  getLearningSessionSocket,
  getMemberLearningSessionSocket,
  getMemberSocketStatus,
  initSocket,
} from './sockets';

let server: LearningServer;
afterEach(() => server.close());

const welcome = () => {
  server.sockets.of('/v1/member/learning-session').on('connection', (socket) => {
    socket.on('step', (step: number) => socket.emit('stepped', step + 1));
  });
  // Named without a handler, because Socket.IO refuses a connection to a namespace that the server
  // does not know.
  server.sockets.of('/v1/learner/learning-session');
};

test('a live session comes back by itself after the server was restarted', async () => {
  server = await startServer();
  welcome();
  initSocket(server.url);
  expect(getMemberSocketStatus()).toBeUndefined();
  const socket = getMemberLearningSessionSocket();
  expect(getMemberLearningSessionSocket()).toBe(socket);
  const steps: unknown[] = [];
  socket.on('stepped', (step) => steps.push(step));
  await expect.poll(getMemberSocketStatus).toBe('connected');
  socket.emit('step', 1);
  await expect.poll(() => steps).toEqual([2]);

  // The socket keeps trying the address it was opened with, so the new server has to take the same
  // port.
  const port = Number(new URL(server.url).port);
  await server.close();
  await expect.poll(getMemberSocketStatus).toBe('disconnected');
  // Another test may hold the port for a moment.
  server = await vi.waitFor(() => startServer({ port }), { timeout: 3000 });
  welcome();
  await expect.poll(getMemberSocketStatus).toBe('connected');
  socket.emit('step', 5);
  await expect.poll(() => steps).toEqual([2, 6]);

  // Leaving is for good, also when it follows the server's own goodbye.
  server.sockets.of('/v1/member/learning-session').disconnectSockets();
  await expect.poll(getMemberSocketStatus).toBe('disconnected');
  socket.disconnect();
  // A second connection that succeeds proves the server reachable, so the first one is closed by
  // choice and not for want of a server.
  const learner = getLearningSessionSocket();
  await expect.poll(() => learner.connected).toBe(true);
  expect(socket.connected).toBe(false);
  learner.disconnect();
});
