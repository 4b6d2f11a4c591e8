import { describe, expect, it } from 'vitest';
import type { RequestContext, RequestFactory } from '../requests/endpoint';
import { filterTipsDataTableData, formatTipsDataTableData, sortTipsDataTableData } from './consoleTable';
import * as endpoints from './memberEndpoints';
import type { TipRecord } from './records';

const tip = (cid: string, fields: Partial<TipRecord> = {}): TipRecord => ({
  cid,
  _id: cid,
  notion: { name: cid },
  ...fields,
});

describe('the requests of an author', () => {
  const send = (request: RequestFactory, context: RequestContext = {}) => {
    const { method, url, query, headers } = request(() => '', { accessToken: 't', ...context });
    return { call: `${method} ${url}`, query: { ...query }, authorization: headers.authorization };
  };

  it('name the tip, and those for whom the user acts', () => {
    const ids = { actingUserId: 'u', actingAuthorisationId: 'a' };
    const calls = [
      [endpoints.createTipsUrl(tip('a/b')), 'PUT /member/tips/a%2Fb'],
      [endpoints.getFetchTipsByUserIdUrl(), 'GET /member/tips'],
      [endpoints.getPublishTipUrl('a'), 'PUT /member/tips/publish/a'],
      [endpoints.getUnpublishTipUrl('a'), 'PUT /member/tips/unpublish/a'],
      [endpoints.getDeleteTipUrl('a'), 'DELETE /member/tips/delete/a'],
    ] as const;
    for (const [request, call] of calls) {
      expect(send(request, ids)).toEqual({ call, query: ids, authorization: 'Bearer t' });
      expect(send(request).query).toEqual({});
    }
  });

  it('ask where to put a film without naming anybody', () => {
    const request = endpoints.getLargeFileSignedRequestUrl('a b.mp4', 'video/mp4');
    expect(send(request, { actingUserId: 'u' }).query).toEqual({
      fileName: 'a b.mp4',
      mimeType: 'video/mp4',
    });
  });
});

describe('the console’s table of tips', () => {
  const tips = [
    tip('Sell  more', { _creatorId: 'ann', createdAt: '2026-01-02', validationStatus: 'validated' }),
    tip('x', { notion: { name: 'x', mainTitle: 'sell MORE roses' }, createdAt: '2026-03-01' }),
    tip('Água', { createdAt: '2026-02-01', validationStatus: 'pending' }),
  ];
  const cidsOf = (list: readonly TipRecord[]) => list.map(({ cid }) => cid);

  it.each([
    [undefined, 'all', ['Sell  more', 'x', 'Água']],
    ['   ', 'all', ['Sell  more', 'x', 'Água']],
    [' SELL   more', 'all', ['Sell  more', 'x']],
    ['agua', 'all', ['Água']],
    ['sell', 'validated', ['Sell  more']],
  ] as const)('keeps what matches "%s" of status %s', (search, status, expected) => {
    expect(cidsOf(filterTipsDataTableData(tips, search, status))).toEqual(expected);
  });

  it('names creators, and sorts by any column', () => {
    const rows = formatTipsDataTableData(tips, { ann: { firstname: 'Ann' } }, 'Somebody');
    expect(rows[0]).toEqual({
      status: 'validated',
      title: 'Sell  more',
      creator: 'Ann',
      date: '2026-01-02',
      actions: tips[0],
      key: 'Sell  more',
    });
    expect(rows[1]).toMatchObject({ title: 'sell MORE roses', creator: 'Somebody' });
    const keysBy = (column: 'date' | 'status', direction: 1 | -1) =>
      sortTipsDataTableData(rows, column, direction).map(({ key }) => key);
    expect(keysBy('date', -1)).toEqual(['x', 'Água', 'Sell  more']);
    expect(keysBy('status', 1)).toEqual(['x', 'Água', 'Sell  more']);
  });
});
