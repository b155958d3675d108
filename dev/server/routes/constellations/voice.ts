import type { Route } from "../../http/route";

/** What one sees of a voice nebula without talking there. */
export const voice: Route[] = [];
