import { type ReactNode, useState } from "react";
import { createPortal } from "react-dom";

/** Draws its content where no screen can clip or move it. In full screen, only that part shows. */
export function OverPage({ children }: { children: ReactNode }) {
  const [place] = useState(() => document.fullscreenElement ?? document.body);
  return createPortal(children, place);
}
