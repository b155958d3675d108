import { type ReactNode, useState } from "react";
import { Popover } from "../../foundation/layers/Popover";

const MARGIN = 8;
const MARGIN_BELOW = 12;
const HEIGHT_MIN = 160;

interface Props {
  /** It opens and closes the card. */
  button: Element;
  label: string;
  className?: string;
  onClose: () => void;
  children: ReactNode;
}

/** Hangs over the lower edge of the panel that its button stands in. What has no room scrolls. */
export function PanelCard({ button, ...card }: Props) {
  const [{ left, bottom, width }] = useState(() =>
    (button.closest("section") ?? button).getBoundingClientRect(),
  );
  const at = { x: left + MARGIN, y: bottom - MARGIN };
  const style = {
    width: width - 2 * MARGIN,
    maxHeight: `max(${HEIGHT_MIN}px, 100vh - ${at.y + MARGIN_BELOW}px)`,
  };
  return <Popover at={at} anchor={button} style={style} {...card} />;
}
