import { reportException } from '@meridane/platform/crashReporting';
import { Children, Component, type ReactNode } from 'react';
import { Text } from '../text/Text';

interface ErrorBoundaryProps {
  readonly children?: ReactNode;
  /** Writes the error in the children's place. */
  readonly showError?: boolean;
  /** Draws something else in their place, which can have them tried again. */
  readonly fallback?: (retry: () => void) => ReactNode;
  readonly onError?: (error: unknown) => void;
}

interface ErrorBoundaryState {
  readonly message?: string;
}

/** Leaves an empty place where its children fail to draw, and reports it; the screen around it goes on. */
export class ErrorBoundary extends Component<ErrorBoundaryProps, ErrorBoundaryState> {
  override state: ErrorBoundaryState = {};

  static getDerivedStateFromError(error: unknown): ErrorBoundaryState {
    return { message: error instanceof Error ? error.message : String(error) };
  }

  override componentDidCatch(error: unknown): void {
    reportException(error);
    this.props.onError?.(error);
  }

  private readonly retry = () => this.setState({ message: undefined });

  override render(): ReactNode {
    const { message } = this.state;
    if (message === undefined) return this.props.children;
    if (this.props.fallback) return this.props.fallback(this.retry);
    return this.props.showError ? <Text>{message}</Text> : null;
  }
}

/** A child that fails to draw costs none of the others. */
export const FailApart = ({ children }: { readonly children: ReactNode }) =>
  Children.map(children, (child) => child && <ErrorBoundary>{child}</ErrorBoundary>);
