import { once } from 'node:events';
import { createServer } from 'node:http';
import { Server } from 'socket.io';
import { afterEach, expect, it, vi } from 'vitest';
import { openSocket } from './index';

afterEach(() => void vi.useRealTimers());

it('connects over a network on which an answer takes seconds', async () => {
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
  const http = createServer();
  const server = new Server(http, {
    allowRequest: (_request, answer) => {
      vi.advanceTimersByTime(5000);
      answer(null, true);
    },
  });
  await once(http.listen(0, '127.0.0.1'), 'listening');
  const address = http.address();
  if (!address || typeof address === 'string') throw new Error('No port');
  const socket = openSocket(`http://127.0.0.1:${address.port}`);
  const [learner] = await once(server, 'connection');
  expect(learner.connected).toBe(true);
  socket.disconnect();
  await server.close();
});
