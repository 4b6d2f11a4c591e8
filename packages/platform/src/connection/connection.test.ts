import { expect, test, vi } from 'vitest';
import { onConnection } from './index.ts';

type Report = (state: { readonly isConnected: boolean; readonly type: string }) => void;

const phone = vi.hoisted(() => ({ reports: new Set<Report>() }));
vi.mock('expo-network', () => ({
  addNetworkStateListener: (report: Report) => {
    phone.reports.add(report);
    return { remove: () => phone.reports.delete(report) };
  },
}));

test('who listens anew is called for another connection, not for the one that there is', () => {
  const tell = (type: string, isConnected = true) => {
    for (const report of phone.reports) report({ isConnected, type });
  };
  const ends = [onConnection(() => undefined)];
  tell('WIFI');
  const retry = vi.fn();
  ends.push(onConnection(retry));
  tell('WIFI');
  expect(retry).not.toHaveBeenCalled();
  tell('NONE', false);
  tell('WIFI');
  tell('CELLULAR');
  expect(retry).toHaveBeenCalledTimes(2);
  for (const end of ends) end();
  expect(phone.reports.size).toBe(0);
});
