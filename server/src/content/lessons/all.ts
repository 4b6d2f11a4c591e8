/*
 * Gathers eight lessons, each from its own module, into one array. A new lesson needs both an
 * import and an entry.
 */
import type { Lesson } from '../types';
import { chainsaw } from './chainsaw';
import { complaints } from './complaints';
import { compost } from './compost';
import { drills } from './drills';
import { lifting } from './lifting';
import { paint } from './paint';
import { profile } from './profile';
import { roses } from './roses';

export const lessons: Lesson[] = [roses, drills, lifting, complaints, paint, profile, compost, chainsaw];
