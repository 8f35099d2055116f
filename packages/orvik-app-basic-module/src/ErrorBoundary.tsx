import { Component, type ErrorInfo, type ReactNode } from 'react';
import { BugsnagHelper } from './BugsnagHelper';
import { ErrorView } from './ErrorView';

interface Props {
  children?: ReactNode;
  /** Leads away from what failed; the children are drawn anew afterwards. */
  pressEvent?: () => void;
}

/** Keeps a failure of its children to itself: reports it and shows the error view in their place. */
export class ErrorBoundary extends Component<Props, { hasError: boolean }> {
  override state = { hasError: false };

  static getDerivedStateFromError() {
    return { hasError: true };
  }

  override componentDidCatch(error: unknown, info: ErrorInfo) {
    if (!error) return;
    const report = error instanceof Error ? error : new Error(String(error));
    report.stack = `${report.stack ?? report.message}\n${info.componentStack ?? ''}`;
    BugsnagHelper.notify(report);
  }

  private readonly leave = () => {
    this.props.pressEvent?.();
    this.setState({ hasError: false });
  };

  override render() {
    return this.state.hasError ? <ErrorView pressEvent={this.leave} /> : this.props.children;
  }
}
