import type { Route } from "../http/route";

/** Account and chat tools. */
export const tools: Route[] = [];
