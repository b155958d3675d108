import type { Route } from "../../http/route";

export const musicRoutes: Route[] = [];
