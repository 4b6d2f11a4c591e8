import { endpoint, path } from '../requests/endpoint';
import type { GroupScoreRecord } from '../users/peopleRecords';

export const scoreUrl = () => endpoint<readonly GroupScoreRecord[]>('GET', path`user/user-groups/scores`);

export const groupScoreUrl = (groupId: string) =>
  endpoint<GroupScoreRecord>('GET', path`user/user-groups/${groupId}/score`);
