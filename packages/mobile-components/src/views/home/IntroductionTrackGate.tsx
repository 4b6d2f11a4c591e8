import type { ReactNode } from 'react';

/** Lets everybody through until there is a screen for the courses that new people begin with. */
export const IntroductionTrackGate = ({ children }: { readonly children: ReactNode }) => children;
