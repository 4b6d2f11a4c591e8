import { createContext, type ReactNode, use } from 'react';

const ReachContext = createContext(true);

/** Whether a part is within reach: neither it nor anything around it is hidden or covered. */
export const useIsReachable = (): boolean => use(ReachContext);

/** Hands on to all inside that they are out of reach. */
export const Reach = ({ isLost, children }: { readonly isLost: boolean; readonly children: ReactNode }) => (
  <ReachContext value={useIsReachable() && !isLost}>{children}</ReachContext>
);
