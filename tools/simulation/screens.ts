import type { ActiveLesson } from '@meridane/core/progress/records';
import type { Subscription } from 'rxjs';

/** What the app holds outside its store. */
export class Screens {
  /** The answers of the memorize session that is open. */
  memorized: unknown[] | undefined;
  /** Of the web page that is open. */
  poll: Subscription | undefined;
  /** Goes on when the editor has closed. */
  uploads: Subscription | undefined;
  private readonly runs = new Map<string | undefined, ActiveLesson>();

  /** The run as it was when its screen opened. */
  hold(record: ActiveLesson): ActiveLesson {
    const held = this.runs.get(record.clientId) ?? record;
    this.runs.set(record.clientId, held);
    return held;
  }

  close(): void {
    this.memorized = undefined;
    this.poll?.unsubscribe();
    this.runs.clear();
  }

  endWithApp(): void {
    this.close();
    this.uploads?.unsubscribe();
  }
}
