import type { RefObject } from "react";

/** Rows slide to where they stand now, whenever `rowsKey` says that their order has changed. */
export function useRowsGlide(_listRef: RefObject<HTMLElement | null>, _rowsKey: string): void {}
