import { memo } from "react";
import { added } from "../features/all";
import type { PieceProps } from "../features/feature";
import { Shortcuts, Switcher } from "./byKeyboard";
import { News } from "./News";

const LAYERS = added("layers", { switcher: Switcher, shortcutSheet: Shortcuts, news: News });

/** What lies beside the frame, and stays when that is covered. Each decides when it shows. */
export const Dialogs = memo(function Dialogs(props: PieceProps) {
  return LAYERS.map(([name, Layer]) => <Layer key={name} {...props} />);
});
