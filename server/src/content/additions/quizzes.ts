import { firstSaturday } from '../lessons/firstSaturday';
import { openingUp } from '../lessons/openingUp';
import type { Addition } from '../types';

/** Every way of asking a question. */
export const quizzes: Addition = { lessons: [firstSaturday, openingUp] };
