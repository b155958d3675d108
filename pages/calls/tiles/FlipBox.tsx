import { Component, type ComponentProps, createRef } from "react";
import { prefersLessMotion } from "../../foundation/motion/lessMotion";
import { type Place, shouldFlip, slideTiles } from "./flip";

interface Props extends Omit<ComponentProps<"div">, "ref"> {
  /** From `flipKey`. */
  flipKey: string;
}

type Places = ReadonlyMap<string, Place>;

/**
 * A box whose tiles, marked with `data-flip`, slide to their new places. A class, since only that can
 * look where they are right before they move: a window or a camera may have changed that meanwhile.
 */
export class FlipBox extends Component<Props> {
  private box = createRef<HTMLDivElement>();

  private tiles = () => [...(this.box.current?.querySelectorAll<HTMLElement>("[data-flip]") ?? [])];

  override getSnapshotBeforeUpdate({ flipKey }: Props): Places | null {
    if (!shouldFlip(flipKey, this.props.flipKey) || prefersLessMotion()) return null;
    return new Map(
      this.tiles().map((tile) => [tile.dataset.flip ?? "", tile.getBoundingClientRect()]),
    );
  }

  override componentDidUpdate(_before: Props, _state: unknown, places: Places | null): void {
    if (places) slideTiles(this.tiles(), places);
  }

  override render() {
    const { flipKey: _, ...box } = this.props;
    return <div ref={this.box} {...box} />;
  }
}
