import { Component, type ReactNode } from 'react';
import { Text } from '../text/Text';

interface ErrorBoundaryProps {
  readonly children?: ReactNode;
  /** Writes the error in the children's place. */
  readonly showError?: boolean;
}

interface ErrorBoundaryState {
  readonly message?: string;
}

/** Leaves an empty place where its children fail to draw, for good; the screen around it goes on. */
export class ErrorBoundary extends Component<ErrorBoundaryProps, ErrorBoundaryState> {
  override state: ErrorBoundaryState = {};

  static getDerivedStateFromError(error: unknown): ErrorBoundaryState {
    return { message: error instanceof Error ? error.message : String(error) };
  }

  override render(): ReactNode {
    const { message } = this.state;
    if (message === undefined) return this.props.children;
    return this.props.showError ? <Text>{message}</Text> : null;
  }
}
