import type { ReactNode } from 'react';

interface DocumentTitleProps {
  readonly title: string;
  readonly children: ReactNode;
}

/** A phone has no title bar. */
export const DocumentTitle = ({ children }: DocumentTitleProps) => children;
