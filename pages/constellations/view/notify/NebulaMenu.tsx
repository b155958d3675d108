import type { Point } from "../../../foundation/layers/placement";

interface Props {
  nebulaId: string;
  /** Where it was asked for. */
  at: Point;
  onClose: () => void;
}

/** How much of a nebula reaches me, from its row. */
export function NebulaMenu(_props: Props) {
  return null;
}
