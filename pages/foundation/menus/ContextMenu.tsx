import type { ReactNode } from "react";
import type { Point } from "../layers/placement";
import { Menu } from "./Menu";

interface Props extends Point {
  label: string;
  onClose: () => void;
  children: ReactNode;
}

/** The menu of a right click, at the pointer's place in the window. At another place it opens anew. */
export function ContextMenu({ x, y, ...menu }: Props) {
  return <Menu key={`${x} ${y}`} at={{ x, y }} {...menu} />;
}
