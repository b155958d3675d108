import type { CallPrefs } from "../../foundation/devices/callPrefs";
import type { CallLayout } from "../tiles/grid";

interface Arrangement {
  layout: CallLayout;
  /** Whose tile fills the frame, or is pinned. */
  main: string | null;
}

interface Given {
  /** Whose tiles there are, mine first. */
  ids: readonly string[];
  /** Those of them who are still rung: nobody can make them large. */
  rung: readonly string[];
  /** Whom the full screen is for, if for one person. */
  target: string | null;
  pinned: string | null;
  duoLayout: CallPrefs["duoLayout"];
}

export const isDuo = (ids: readonly string[]) => ids.length === 2;

/** The first that holds counts. */
export function arrange({ ids, rung, target, pinned, duoLayout }: Given): Arrangement {
  const isLive = (id: string | null) => id !== null && ids.includes(id) && !rung.includes(id);
  if (isLive(target)) return { layout: "frame", main: target };
  if (isDuo(ids)) {
    return { layout: duoLayout, main: duoLayout === "frame" ? (ids[1] ?? null) : null };
  }
  if (isLive(pinned)) return { layout: "pinned", main: pinned };
  return { layout: "grid", main: null };
}
