import type { ReactNode } from "react";
import type { User } from "../../../bridge/records/User";

/** Where a tile's menu was asked for, and on what. */
export type TileMenuTarget = { x: number; y: number } & (
  | { kind: "person"; person: User; remote: boolean }
  | { kind: "screen" }
);

export interface TileMenuItem {
  label: string;
  icon: ReactNode;
  action: () => void;
}

interface Props {
  target: TileMenuTarget;
  items: readonly TileMenuItem[];
  onClose: () => void;
}

export function TileViewMenu(_props: Props) {
  return null;
}
