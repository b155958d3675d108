import type { CSSProperties } from "react";

/** For an item of the dock, and for what stands over it. `id` is that of its constellation or nebula, or its panel's. */
export const atItem = (id: string) => ({ "--at": `--dock-${id}` }) as CSSProperties;
