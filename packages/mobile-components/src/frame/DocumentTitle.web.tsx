import { type ReactNode, useEffect } from 'react';

interface DocumentTitleProps {
  readonly title: string;
  readonly children: ReactNode;
}

export function DocumentTitle({ title, children }: DocumentTitleProps) {
  useEffect(() => {
    document.title = title;
  }, [title]);
  return children;
}
