import type { CallPrefs } from "../../foundation/devices/callPrefs";
import type { CallLayout } from "../tiles/grid";
import { SCREEN } from "../tiles/tileState";

interface Arrangement {
  layout: CallLayout;
  /** Who fills the frame or is pinned, or the shared screen. */
  main: string | null;
}

interface Given {
  /** Whose tiles there are, mine first. */
  ids: readonly string[];
  /** Those of them who are still rung: nobody can make them large. */
  rung: readonly string[];
  /** Somebody shares a screen. */
  shared: boolean;
  /** The call watches a video. */
  watching: boolean;
  /** Whom the full screen is for, or that it is for the shared screen alone. */
  target: string | null;
  /** Who is pinned, or that the shared screen fills the call. */
  focus: string | null;
  duoLayout: CallPrefs["duoLayout"];
}

export const isDuo = (ids: readonly string[]) => ids.length === 2;

/** A video or a call of two has no place for a large tile. */
export const canPin = ({ ids, layout }: { ids: readonly string[]; layout: CallLayout }) =>
  !isDuo(ids) && layout !== "watch";

/** The first that holds counts. */
export function arrange(given: Given): Arrangement {
  const { ids, rung, shared, watching, target, focus, duoLayout } = given;
  const isThere = (main: string | null) =>
    main === SCREEN ? shared : main !== null && ids.includes(main) && !rung.includes(main);
  if (isThere(target)) return { layout: "frame", main: target };
  if (focus === SCREEN && shared) return { layout: "frame", main: SCREEN };
  if (watching) return { layout: "watch", main: null };
  if (!isDuo(ids) && isThere(focus)) return { layout: "pinned", main: focus };
  if (shared) return { layout: "screen", main: null };
  if (!isDuo(ids)) return { layout: "grid", main: null };
  return { layout: duoLayout, main: duoLayout === "frame" ? (ids[1] ?? null) : null };
}
