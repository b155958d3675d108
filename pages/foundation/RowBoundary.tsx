import { Component, type ReactNode } from "react";
import { sendErrorReport } from "./errorReports";

interface Props {
  /** The place word of its reports. */
  where: string;
  /** What the row shows. With another record it tries again. */
  record: unknown;
  fallback: ReactNode;
  children: ReactNode;
}

interface State {
  broken: boolean;
  record: unknown;
}

/** Stands around one row of a list: when that fails to draw, the rest of the page goes on. */
export class RowBoundary extends Component<Props, State> {
  state = { broken: false, record: this.props.record };

  static getDerivedStateFromError = () => ({ broken: true });

  static getDerivedStateFromProps = ({ record }: Props, state: State) =>
    record === state.record ? null : { broken: false, record };

  componentDidCatch(thrown: unknown) {
    sendErrorReport(thrown, this.props.where);
  }

  render() {
    return this.state.broken ? this.props.fallback : this.props.children;
  }
}
