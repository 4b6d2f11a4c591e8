// An answer is recorded when its verdict has played. Until then it waits here, where whatever cuts the verdict short
// finds it.

let held: (() => void) | undefined;

export function holdAnswer(record: () => void): void {
  recordHeldAnswer();
  held = record;
}

/** False when none waited. */
export function recordHeldAnswer(): boolean {
  const record = held;
  held = undefined;
  record?.();
  return !!record;
}
