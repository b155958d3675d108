import type { CSSProperties } from "react";

/** For an item of the dock, and for what stands over it. */
export const atItem = (id: string) => ({ "--at": `--dock-${id}` }) as CSSProperties;
