import type { ReactNode } from "react";
import type { User } from "../../../bridge/records/User";

interface Props {
  person: User;
  x: number;
  y: number;
  /** Menu items that stand above the volume. */
  children?: ReactNode;
  onClose: () => void;
}

/** How loud I hear one person. */
export function PersonVolumeMenu(_props: Props) {
  return null;
}
