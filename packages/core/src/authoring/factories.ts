import { newClientId } from '../common/clientId';
import type { ContentPageRecord, NotionType } from '../lessons/records';

/** Marks a part that the server has not stored yet. */
const localId = (): string => `local-${newClientId()}`;

export const createDefaultPageContent = (type?: NotionType): ContentPageRecord => ({ type, _id: localId() });
