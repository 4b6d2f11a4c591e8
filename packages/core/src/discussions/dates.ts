import dayjs from 'dayjs';
import { now } from '../common/clock';
import type { CommentRecord } from './records';

type Dated = Pick<CommentRecord, 'clientCreationDate' | 'creationDate'>;

/** In milliseconds; now, for an entry whose dates can't be read. */
export const timeOf = ({ clientCreationDate, creationDate }: Dated): number =>
  Number(clientCreationDate) || Date.parse(creationDate ?? '') || now();

/** With the local offset from UTC. */
export const discDate = (entry: Dated): string => dayjs(timeOf(entry)).format();

/** By when they were made; their texts would go wrong in the hour that the clock repeats in autumn. */
export const compareDates = (a: Dated, b: Dated): number => timeOf(a) - timeOf(b);

/** For reading: the hour alone when it was made today. */
export function creationDate(entry: Dated): string {
  const moment = dayjs(timeOf(entry));
  return moment.format(moment.isSame(now(), 'day') ? 'HH:mm' : 'DD/MM/YYYY HH:mm');
}
