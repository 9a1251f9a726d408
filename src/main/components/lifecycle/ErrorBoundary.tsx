import { Component, type ReactNode } from 'react';
import { errorMessage } from '../../reporting/errorReporter';

interface Props {
  /** Stands in place of what can't be drawn. */
  fallback: (retry: () => void) => ReactNode;
  children: ReactNode;
}

/** Keeps what can't be drawn from taking everything around it along. */
export class ErrorBoundary extends Component<Props, { hasFailed: boolean }> {
  override state = { hasFailed: false };
  static getDerivedStateFromError = () => ({ hasFailed: true });

  override componentDidCatch(error: unknown) {
    errorMessage(error);
  }

  retry = () => this.setState({ hasFailed: false });

  override render() {
    return this.state.hasFailed ? this.props.fallback(this.retry) : this.props.children;
  }
}
