/** What the page in view still has to do. It calls `leave` when that is done, at once if there is nothing. */
type Farewell = (leave: () => void) => void;

let farewell: Farewell | undefined;

/** A navigation guard: every way out of the page in view waits for it, until the returned function is called. */
export function onLeaving(act: Farewell): () => void {
  farewell = act;
  return () => {
    if (farewell === act) farewell = undefined;
  };
}

/** For whatever takes the page in view away, be it another page or the next one of a chapter. */
export const leavePage: Farewell = (leave) => (farewell ? farewell(leave) : leave());
