import { Component, type ReactNode } from "react";
import type { Place } from "./scroller";

interface Props {
  notePlace: () => Place;
  onDrawn: (place: Place) => void;
  children: ReactNode;
}

/** Measures right before its children change and right after. No hook runs at the first moment. */
export class KeepPlace extends Component<Props> {
  componentDidMount() {
    this.props.onDrawn(null);
  }

  getSnapshotBeforeUpdate() {
    return this.props.notePlace();
  }

  componentDidUpdate(_props: Props, _state: unknown, place: Place) {
    this.props.onDrawn(place);
  }

  render() {
    return this.props.children;
  }
}
