import type { Route } from "../../http/route";

export const handoutsRoutes: Route[] = [];
