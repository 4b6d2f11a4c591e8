import type { LiveSession } from './types';

export const liveSessions: LiveSession[] = [];
