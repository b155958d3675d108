import type { ComponentProps } from "react";
import type { Point } from "../layers/placement";
import { Menu } from "./Menu";

type Props = Point &
  Pick<ComponentProps<typeof Menu>, "label" | "width" | "role" | "onClose" | "children">;

/** The menu of a right click, at the pointer's place in the window. At another place it opens anew. */
export function ContextMenu({ x, y, ...menu }: Props) {
  return <Menu key={`${x} ${y}`} at={{ x, y }} {...menu} />;
}
