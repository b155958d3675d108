import { Component, type ErrorInfo, type ReactNode } from "react";
import { Button } from "./controls/Button";
import { sendErrorReport } from "./errorReports";
import { StatusScreen } from "./StatusScreen";

const TRACE_LINES = 8;

/** Anything can be thrown, not only an error. */
function failureRecord(thrown: unknown, trace: string) {
  const { name, message, stack = "" }: Partial<Error> = Object(thrown);
  const screens = trace.trim().split("\n").slice(0, TRACE_LINES);
  return {
    name,
    message: message || String(thrown),
    stack: [stack, "--- component", ...screens].join("\n"),
  };
}

export const BrokenScreen = () => (
  <StatusScreen
    announceAs="alert"
    heading="Something went wrong"
    message="Nimbro hit a problem showing this screen. Reloading usually fixes it."
    action={<Button onClick={() => location.reload()}>Reload</Button>}
  />
);

interface Props {
  /** The place word of its reports. */
  where: string;
  fallback?: ReactNode;
  children: ReactNode;
}

/** Stands at the root of a page: reports a screen that fails to draw, and offers a reload. */
export class ErrorBoundary extends Component<Props, { broken: boolean }> {
  state = { broken: false };

  static getDerivedStateFromError = () => ({ broken: true });

  componentDidCatch(thrown: unknown, { componentStack }: ErrorInfo) {
    sendErrorReport(failureRecord(thrown, componentStack ?? ""), this.props.where);
  }

  render() {
    const { children, fallback = <BrokenScreen /> } = this.props;
    return this.state.broken ? fallback : children;
  }
}
