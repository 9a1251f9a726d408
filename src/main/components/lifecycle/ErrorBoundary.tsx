import { Component, type ReactNode } from 'react';
import { errorMessage } from '../../reporting/errorReporter';

interface Props {
  /** What it is about: another one is tried anew. */
  record?: unknown;
  /** Stands in place of what can't be drawn. */
  fallback: (retry: () => void) => ReactNode;
  children: ReactNode;
}

interface State {
  hasFailed: boolean;
  record?: unknown;
}

/** Keeps what can't be drawn from taking everything around it along. */
export class ErrorBoundary extends Component<Props, State> {
  override state: State = { hasFailed: false };
  static getDerivedStateFromError = () => ({ hasFailed: true });
  static getDerivedStateFromProps = ({ record }: Props, state: State) =>
    record === state.record ? null : { record, hasFailed: false };

  override componentDidCatch(error: unknown) {
    errorMessage(error);
  }

  retry = () => this.setState({ hasFailed: false });

  override render() {
    return this.state.hasFailed ? this.props.fallback(this.retry) : this.props.children;
  }
}
