import type { ComponentType } from 'react';

export interface HoverProps {
  /** Stays unset where nothing hovers: on every phone. */
  readonly isHover?: boolean;
}

/** Takes `disableHover` for callers that also serve editions with a pointer; a phone has nothing to disable. */
export function withHoverEvent<P extends object>(Component: ComponentType<P & HoverProps>) {
  function WithHoverEvent({ disableHover: _, ...props }: P & { readonly disableHover?: boolean }) {
    // Without `disableHover` these are the component's own properties, which the compiler can't subtract.
    return <Component {...(props as unknown as P)} />;
  }
  WithHoverEvent.displayName = `withHoverEvent(${Component.displayName ?? Component.name})`;
  return WithHoverEvent;
}
