import type { ReactNode } from 'react';
import { colors } from '../design/colors';

interface LinkProps {
  readonly to: string;
  readonly isHere: boolean;
  readonly children: ReactNode;
}

/** A plain link of the page: each view of the gallery has its own address. */
export const Link = ({ to, isHere, children }: LinkProps) => (
  <a
    href={to}
    aria-current={isHere ? 'page' : undefined}
    style={{
      padding: '7px 13px',
      borderRadius: 16,
      font: '14px Helvetica, Arial, sans-serif',
      textDecoration: 'none',
      color: isHere ? 'white' : colors.darkText,
      background: isHere ? colors.darkText : colors.calm,
    }}
  >
    {children}
  </a>
);
