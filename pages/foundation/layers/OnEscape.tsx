import { use } from "react";
import { Around } from "./around";
import { Covered } from "./Coverable";
import { useLayer } from "./useLayer";

/** Takes Escape for as long as it is drawn and no newer layer is open. */
export function OnEscape({ onEscape }: { onEscape: () => void }) {
  useLayer({ onClose: onEscape, covered: use(Covered), around: use(Around) });
  return null;
}
